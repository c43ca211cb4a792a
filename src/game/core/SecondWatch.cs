namespace Quillmoor.Core;

/// <summary>For work in the frame loop that is due only once in each second of the clock.</summary>
public sealed class SecondWatch
{
    long lastSecond;

    /// <summary>True for the first to ask in each second.</summary>
    public bool HasTurned()
    {
        long second = Time.UtcNow.Ticks / TimeSpan.TicksPerSecond;
        if (second == lastSecond) return false;

        lastSecond = second;
        return true;
    }
}
