namespace Quillmoor.Core;

/// <summary>How dates are written for the player. A time that is still in UTC is refused: it may be hours off.</summary>
public static class DateTimeExtensions
{
    /// <summary>2024/03/05 07:08:09</summary>
    public static string ToDisplayTime(this DateTime time) => Write(time, "yyyy/MM/dd HH:mm:ss");

    /// <summary>2024/03/05 07:08</summary>
    public static string ToDisplayMinute(this DateTime time) => Write(time, "yyyy/MM/dd HH:mm");

    /// <summary>2024/03/05</summary>
    public static string ToDisplayDate(this DateTime time) => Write(time, "yyyy/MM/dd");

    /// <summary>03/05 07:08</summary>
    public static string ToDisplayShortTime(this DateTime time) => Write(time, "MM/dd HH:mm");

    static string Write(DateTime time, string format) => time.Kind != DateTimeKind.Utc
        ? time.ToString(format)
        : throw new ArgumentException("This time is in UTC. ToLanguageTime() gives the one to show.", nameof(time));
}
