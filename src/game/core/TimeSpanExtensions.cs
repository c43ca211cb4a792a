namespace Quillmoor.Core;

/// <summary>How durations are written for the player.</summary>
public static class TimeSpanExtensions
{
    /// <summary>26:03:04, with the days counted into the hours.</summary>
    public static string ToDisplayTime(this TimeSpan span) => $"{span.Days * 24 + span.Hours:D2}:{span.Minutes:D2}:{span.Seconds:D2}";

    /// <summary>For countdowns in minutes: what still runs has at least one left, and what is over has none.</summary>
    public static TimeSpan AtLeastAMinute(this TimeSpan left) =>
        left <= TimeSpan.Zero ? TimeSpan.Zero
        : left < TimeSpan.FromMinutes(1) ? TimeSpan.FromMinutes(1)
        : left;
}
