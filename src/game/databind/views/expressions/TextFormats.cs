using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmoor.DataBind;

/// <summary>
/// Formats for what a view model has already put into words, more exactly or more tightly than a player likes to read it.
/// </summary>
static partial class TextFormats
{
    public static Func<string, string>? Find(string format) => format switch
    {
        "minutes" => WriteDates,
        "months" => text => PlayerLanguage.Pick(text, DayOfAYear.Replace(text, day => NameDay(day.Groups[1], day.Groups[2]))),
        "spaced" => text => NumberAtAWord.Replace(text, " "),
        "odds" => text => MinorDigits.Replace(LastZeros.Replace(text, ""), "<size=75%><alpha=#66>$0<alpha=#FF></size>"),
        _ => null,
    };

    /// <summary>Without seconds, and in English with the month's name.</summary>
    public static string WriteDates(string text) => Moment.Replace(text, moment => WriteDay(moment) + moment.Groups[4].Value);

    static string WriteDay(Match date) => PlayerLanguage.Pick(
        $"{date.Groups[1]}/{date.Groups[2]}/{date.Groups[3]}", $"{NameDay(date.Groups[2], date.Groups[3])} {date.Groups[1]}");

    // Half of those who read English take 01/02 for the first of February.
    static string NameDay(Group month, Group day)
    {
        int number = int.Parse(month.Value, CultureInfo.InvariantCulture);
        return $"{day.Value.TrimStart('0')} {CultureInfo.InvariantCulture.DateTimeFormat.GetAbbreviatedMonthName(number)}";
    }

    /// <summary>A date, with or without a time, which may have seconds.</summary>
    [GeneratedRegex(@"(\d{4})[-/](0[1-9]|1[0-2])[-/](\d\d)(?: *( \d\d:\d\d)(?::\d\d)?)?")] private static partial Regex Moment { get; }

    [GeneratedRegex(@"(?<![\d/])(0?[1-9]|1[0-2])/(\d\d?)(?= \d\d?:\d\d)")] private static partial Regex DayOfAYear { get; }
    [GeneratedRegex(@"(?<=[A-Za-z]):?(?=\d)")] private static partial Regex NumberAtAWord { get; }

    [GeneratedRegex(@"\.0+(?!\d)|(?<=\.\d+)0+(?!\d)")] private static partial Regex LastZeros { get; }

    /// <summary>What follows the first three of a fraction's decimals that count.</summary>
    [GeneratedRegex(@"(?<=\.0*[1-9]\d\d)\d+")] private static partial Regex MinorDigits { get; }
}
