using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmoor.Screens;

/// <summary>Names as a reader orders them: numbers of any script by their value, whatever the spaces, the case and the width.</summary>
static partial class NaturalOrder
{
    const CompareOptions Options = CompareOptions.NumericOrdering | CompareOptions.IgnoreCase | CompareOptions.IgnoreWidth;
    const string KanjiDigits = "〇一二三四五六七八九";

    public static int Compare(string x, string y) => CultureInfo.InvariantCulture.CompareInfo.Compare(Plain(x), Plain(y), Options);

    static string Plain(string name) => SpaceOrNumeral.Replace(name, match => match switch
    {
        _ when match.Groups["kanji"].Success => $"{ReadKanji(match.Value)}",
        _ when match.Groups["sign"].Success => $"{char.GetNumericValue(match.Value[0])}",
        _ => "",
    });

    // Both ways of writing occur: 二十三 and 二三.
    static long ReadKanji(string numeral)
    {
        long sum = 0;
        long digits = 0;
        foreach (char sign in numeral)
        {
            int unit = sign switch { '十' => 10, '百' => 100, '千' => 1000, _ => 0 };
            if (unit == 0) digits = digits * 10 + KanjiDigits.IndexOf(sign);
            else (sum, digits) = (sum + Math.Max(digits, 1) * unit, 0);
        }

        return sum + digits;
    }

    [GeneratedRegex($@"\s+|(?<kanji>[{KanjiDigits}十百千]+)|(?<sign>[Ⅰ-ⅿ①-⑳])")]
    private static partial Regex SpaceOrNumeral { get; }
}
