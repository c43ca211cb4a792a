namespace Quillmoor.Core;

/// <summary>For work in the frame loop that is due only once in each second, or each hour, of the clock.</summary>
public sealed class PeriodWatch(TimeSpan period)
{
    /// <summary>After this pause, what a refused call was to bring is asked for again.</summary>
    public const float SecondsToNextTry = 60;

    long last;
    DateTime nextTry = DateTime.MaxValue;

    long Present => Time.UtcNow.Ticks / period.Ticks;

    /// <summary>One that first turns when the present period has ended.</summary>
    public static PeriodWatch FromNow(TimeSpan period)
    {
        var watch = new PeriodWatch(period);
        watch.Restart();
        return watch;
    }

    /// <summary>True for the first to ask in each period.</summary>
    public bool HasTurned()
    {
        if (Present == last && Time.UtcNow < nextTry) return false;
        Restart();
        return true;
    }

    /// <summary>What is due is being done now: there is nothing left to do in this period.</summary>
    public void Restart()
    {
        last = Present;
        nextTry = DateTime.MaxValue;
    }

    /// <summary>What was due has failed, as a call does that is refused: it is due again soon.</summary>
    public void TryAgain() => nextTry = Time.UtcNow.AddSeconds(SecondsToNextTry);
}
