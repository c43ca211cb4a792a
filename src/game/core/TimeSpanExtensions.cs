namespace Quillmoor.Core;

/// <summary>How durations are written for the player.</summary>
public static class TimeSpanExtensions
{
    /// <summary>26:03:04, with the days counted into the hours.</summary>
    public static string ToDisplayTime(this TimeSpan span) => $"{span.Days * 24 + span.Hours:D2}:{span.Minutes:D2}:{span.Seconds:D2}";
}
