using System.Globalization;

namespace Quillmoor.Protocol;

/// <summary>The date-times of rows: texts in UTC, where an empty one means "not set".</summary>
public static class WireTime
{
    const DateTimeStyles AsUtc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;

    const string FormWithZone = "yyyy-MM-dd'T'HH:mm:ss'Z'";

    static readonly string[] OwnForms = ["yyyy-MM-dd HH:mm:ss", "yyyy-MM-dd HH:mm", "yyyy-MM-dd", FormWithZone];

    /// <summary>The time in UTC; null when it is not set or cannot be read.</summary>
    public static DateTime? Parse(string? text) =>
        // The second way reads any other form, but first loads the words of a calendar, for which a start has no time.
        DateTime.TryParseExact(text, OwnForms, CultureInfo.InvariantCulture, AsUtc, out var time)
        || DateTime.TryParse(text, CultureInfo.InvariantCulture, AsUtc, out time) ? time : null;

    /// <summary>For dates that people write. The year comes first: 03/01 is a day in January to some, and in March to others.</summary>
    public static DateTime? ParseWritten(string text) => text is [_, _, _, _, '-' or '/', ..] ? Parse(text) : null;

    public static string Format(DateTime utc) => utc.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>For a token's expiry, which clients read as local time unless it names its zone.</summary>
    public static string FormatWithZone(DateTime utc) => utc.ToString(FormWithZone, CultureInfo.InvariantCulture);

    /// <summary>The last second before that time, to tell players until when something lasts; empty when it is not set.</summary>
    public static string LastSecondBefore(string end) => Parse(end) is { } time ? Format(time.AddSeconds(-1)) : "";

    /// <summary>How long it is until then: negative when it has passed, zero when it is not set.</summary>
    public static TimeSpan Until(string text, DateTime now) => Parse(text) - now ?? TimeSpan.Zero;
}
