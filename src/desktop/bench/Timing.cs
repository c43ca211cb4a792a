using System.Diagnostics;

namespace Quillmoor.Desktop;

/// <summary>
/// The stopwatch of the measures: warm first, then the best of several rounds, which other work on the machine spoils least.
/// </summary>
static class Timing
{
    const int Rounds = 9;
    static readonly TimeSpan Warming = TimeSpan.FromSeconds(0.7);
    static readonly TimeSpan Round = TimeSpan.FromSeconds(0.08);

    /// <summary>How long one call takes.</summary>
    public static double Seconds(Action work)
    {
        Repeat(work, Warming);
        return Enumerable.Range(0, Rounds).Min(_ => Repeat(work, Round));
    }

    public static double Ratio(Action ours, Action bare) => Seconds(ours) / Seconds(bare);

    /// <summary>For short work on all cores, which any other program disturbs: single calls in turn, and the best of each.</summary>
    public static double RatioInTurn(Action ours, Action bare, int calls = 10_000)
    {
        var pairs = Enumerable.Range(0, calls).Select(_ => (Ours: Repeat(ours, TimeSpan.Zero), Bare: Repeat(bare, TimeSpan.Zero))).ToList();
        return pairs.Min(pair => pair.Ours) / pairs.Min(pair => pair.Bare);
    }

    public static double Once(Action work) => Repeat(work, TimeSpan.Zero);

    /// <summary>Plays one frame, and says how many seconds it took.</summary>
    public static double TimedStep(this TestGame game) => Once(() => game.Steps());

    /// <summary>What one call allocates on this thread.</summary>
    public static double Bytes(Action work)
    {
        const int Calls = 100;
        Repeat(work, Warming);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Calls; i++) work();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Calls;
    }

    static double Repeat(Action work, TimeSpan duration)
    {
        var watch = Stopwatch.StartNew();
        int calls = 0;
        for (; calls == 0 || watch.Elapsed < duration; calls++) work();
        return watch.Elapsed.TotalSeconds / calls;
    }
}
