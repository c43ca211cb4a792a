using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmoor.DataBind;

/// <summary>
/// Formats for what a view model has already put into words, more exactly or more tightly than a player likes to read it.
/// </summary>
static partial class TextFormats
{
    const int DigitsThatCount = 3;

    public static Func<string, string>? Find(string format) => format switch
    {
        "rounded" => text => Fraction.Replace(text, Round),
        "minutes" => text => Moment.Replace(text, "$1/$2/$3 $4"),
        "spaced" => text => NumberAtAWord.Replace(text, " "),
        _ => null,
    };

    [GeneratedRegex(@"[0-9]+\.(0*)[0-9]+")] private static partial Regex Fraction { get; }
    [GeneratedRegex(@"(\d{4})[-/](\d\d)[-/](\d\d) (\d\d:\d\d):\d\d")] private static partial Regex Moment { get; }
    [GeneratedRegex(@"(?<=[A-Za-z]):?(?=\d)")] private static partial Regex NumberAtAWord { get; }

    // Zeros behind the point don't count, so that a tiny chance never reads as none.
    static string Round(Match fraction)
    {
        string decimals = new('#', fraction.Groups[1].Length + DigitsThatCount);
        return double.Parse(fraction.Value, CultureInfo.InvariantCulture).ToString($"0.{decimals}", CultureInfo.InvariantCulture);
    }
}
