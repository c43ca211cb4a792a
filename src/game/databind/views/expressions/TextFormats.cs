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
        "minutes" => text => Moment.Replace(text, "$1/$2/$3 $4"),
        "months" => text => PlayerLanguage.Pick(text, DayOfAYear.Replace(text, NameMonth)),
        "spaced" => text => NumberAtAWord.Replace(text, " "),
        "odds" => text => MinorDigits.Replace(LastZeros.Replace(text, ""), "<size=75%><alpha=#66>$0<alpha=#FF></size>"),
        _ => null,
    };

    // Half of those who read English take 01/02 for the first of February.
    static string NameMonth(Match day)
    {
        int month = int.Parse(day.Groups[1].Value, CultureInfo.InvariantCulture);
        return $"{day.Groups[2].Value.TrimStart('0')} {CultureInfo.InvariantCulture.DateTimeFormat.GetAbbreviatedMonthName(month)}";
    }

    [GeneratedRegex(@"(\d{4})[-/](\d\d)[-/](\d\d) +(\d\d:\d\d):\d\d")] private static partial Regex Moment { get; }
    [GeneratedRegex(@"(?<![\d/])(0?[1-9]|1[0-2])/(\d\d?)(?= \d\d?:\d\d)")] private static partial Regex DayOfAYear { get; }
    [GeneratedRegex(@"(?<=[A-Za-z]):?(?=\d)")] private static partial Regex NumberAtAWord { get; }

    [GeneratedRegex(@"\.0+(?!\d)|(?<=\.\d+)0+(?!\d)")] private static partial Regex LastZeros { get; }

    /// <summary>What follows the first three of a fraction's decimals that count.</summary>
    [GeneratedRegex(@"(?<=\.0*[1-9]\d\d)\d+")] private static partial Regex MinorDigits { get; }
}
