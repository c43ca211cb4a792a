using System.Globalization;

namespace Quillmoor.Protocol;

/// <summary>The date-times of rows: texts in UTC, where an empty one means "not set".</summary>
public static class WireTime
{
    const DateTimeStyles AsUtc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;

    /// <summary>The time in UTC; null when it is not set or cannot be read.</summary>
    public static DateTime? Parse(string? text) =>
        // The second way reads any other form, but first loads the words of a calendar, for which a start has no time.
        ReadOwnForm(text) ?? (DateTime.TryParse(text, CultureInfo.InvariantCulture, AsUtc, out var time) ? time : null);

    /// <summary>"2030-01-31 15:00:00", also without the seconds or the time, and "2030-01-31T15:00:00Z".</summary>
    static DateTime? ReadOwnForm(ReadOnlySpan<char> text)
    {
        const string Form = "0000-00-00 00:00:00";
        text = text.TrimEnd('Z');
        if (text.Length is not (10 or 16 or 19)) return null;

        Span<int> parts = stackalloc int[6];
        for (int i = 0, part = 0; i < text.Length; i++)
            if (Form[i] == '0' && char.IsAsciiDigit(text[i])) parts[part] = parts[part] * 10 + text[i] - '0';
            else if (text[i] == Form[i] || (Form[i] == ' ' && text[i] == 'T')) part++;
            else return null;
        return parts is [>= 1, >= 1 and <= 12, >= 1, <= 23, <= 59, <= 59] && parts[2] <= DateTime.DaysInMonth(parts[0], parts[1])
            ? new DateTime(parts[0], parts[1], parts[2], parts[3], parts[4], parts[5], DateTimeKind.Utc)
            : null;
    }

    /// <summary>For dates that people write. The year comes first: 03/01 is a day in January to some, and in March to others.</summary>
    public static DateTime? ParseWritten(string text) => text is [_, _, _, _, '-' or '/', ..] ? Parse(text) : null;

    public static string Format(DateTime utc) => utc.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>For a token's expiry, which clients read as local time unless it names its zone.</summary>
    public static string FormatWithZone(DateTime utc) => utc.ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);

    /// <summary>The last second before that time, to tell players until when something lasts; empty when it is not set.</summary>
    public static string LastSecondBefore(string end) => Parse(end) is { } time ? Format(time.AddSeconds(-1)) : "";

    /// <summary>How long it is until then: negative when it has passed, zero when it is not set.</summary>
    public static TimeSpan Until(string text, DateTime now) => Parse(text) - now ?? TimeSpan.Zero;
}
