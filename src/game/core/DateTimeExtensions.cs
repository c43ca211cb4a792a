namespace Quillmoor.Core;

/// <summary>How dates are written for the player.</summary>
public static class DateTimeExtensions
{
    /// <summary>2024/03/05 07:08:09</summary>
    public static string ToDisplayTime(this DateTime time) => time.ToString("yyyy/MM/dd HH:mm:ss");

    /// <summary>2024/03/05 07:08</summary>
    public static string ToDisplayMinute(this DateTime time) => time.ToString("yyyy/MM/dd HH:mm");

    /// <summary>2024/03/05</summary>
    public static string ToDisplayDate(this DateTime time) => time.ToString("yyyy/MM/dd");

    /// <summary>03/05 07:08</summary>
    public static string ToDisplayShortTime(this DateTime time) => time.ToString("MM/dd HH:mm");
}
