namespace Quillmoor.Core;

/// <summary>For work in the frame loop that is due only once in each second, or each hour, of the clock.</summary>
public sealed class PeriodWatch(TimeSpan period)
{
    long last;

    /// <summary>True for the first to ask in each period.</summary>
    public bool HasTurned()
    {
        long now = Time.UtcNow.Ticks / period.Ticks;
        if (now == last) return false;

        last = now;
        return true;
    }
}
