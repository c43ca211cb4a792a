using System.Runtime;
using Quillmoor.Engine;
using Quillmoor.Screens;

namespace Quillmoor.Desktop;

/// <summary>
/// An evening of auto-play, every frame drawn: whether the process swells or slows. The server is in it too. That takes minutes, so the
/// figures come on the way.
/// </summary>
sealed class AutoPlayMeasure : IMeasure
{
    const int QuestId = 1, Early = 10;

    static readonly int[] Stops = [50, 100, 150, 200];

    public string Name => "repeat";

    public IEnumerable<Figure> Take()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.Server.Player.Set($"Item:1 {Stops[^1]}");
        game.GoHome();
        Renderer.Current.AttachOwnPixels();
        game.RepeatQuest(QuestId);

        var first = Win(game, Early);
        long before = ResidentBytes(), after = before;
        yield return new Figure($"resident memory after {Early} battles", before / 1e6, "MB");

        List<double> rest = [];
        foreach (int stop in Stops)
        {
            rest.AddRange(Win(game, stop - Early - rest.Count));
            after = ResidentBytes();
            yield return new Figure($"after {stop}", after / 1e6, "MB");
        }
        yield return new Figure($"that against the first {Early}", (double)after / before, AtMost: 1.1);

        double last = Median(rest[^Early..]), start = Median(first);
        yield return new Figure($"processor time of a battle and its results: the last {Early} against the first", last / start, AtMost: 1);
        yield return new Figure($"against the second {Early}, when the compiler has settled", last / Median(rest[..Early]));
    }

    /// <summary>The processor's seconds from win to win: over minutes, a clock would measure the machine's other work.</summary>
    static List<double> Win(TestGame game, int battles)
    {
        List<double> seconds = [];
        while (seconds.Count < battles)
        {
            int wins = AutoPlayController.TotalWinCount;
            var before = Environment.CpuUsage.TotalTime;
            game.WaitUntil($"win {wins + 1}", () => AutoPlayController.TotalWinCount > wins);
            seconds.Add((Environment.CpuUsage.TotalTime - before).TotalSeconds);
        }
        return seconds;
    }

    static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);

    // Garbage is not counted, nor the native pictures that only wait for their finalizers.
    static long ResidentBytes()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return Environment.WorkingSet;
    }
}
