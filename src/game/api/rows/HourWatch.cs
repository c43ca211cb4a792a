namespace Quillmoor.Api;

/// <summary>For what changes with the hour, such as a price. It may be asked in every frame.</summary>
public sealed class HourWatch
{
    long hour;

    /// <summary>True once in every hour, and the first time.</summary>
    public bool HasTurned()
    {
        long now = Time.UtcNow.Ticks / TimeSpan.TicksPerHour;
        if (now == hour) return false;
        hour = now;
        return true;
    }
}
