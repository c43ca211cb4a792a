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
        "spaced" => text => NumberAtAWord.Replace(text, " "),
        "odds" => text => MinorDigits.Replace(LastZeros.Replace(text, ""), "<size=75%><alpha=#66>$0<alpha=#FF></size>"),
        _ => null,
    };

    [GeneratedRegex(@"(\d{4})[-/](\d\d)[-/](\d\d) +(\d\d:\d\d):\d\d")] private static partial Regex Moment { get; }
    [GeneratedRegex(@"(?<=[A-Za-z]):?(?=\d)")] private static partial Regex NumberAtAWord { get; }

    [GeneratedRegex(@"\.0+(?!\d)|(?<=\.\d+)0+(?!\d)")] private static partial Regex LastZeros { get; }

    /// <summary>What follows the first three of a fraction's decimals that count.</summary>
    [GeneratedRegex(@"(?<=\.0*[1-9]\d\d)\d+")] private static partial Regex MinorDigits { get; }
}
