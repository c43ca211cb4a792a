using System.Text.RegularExpressions;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>content/texts.csv: one row for each key, both languages, and the same things to fill in on both sides.</summary>
sealed partial class TextCheck : IContentCheck
{
    const string FileName = "texts.csv";

    public string Name => "texts";

    [GeneratedRegex(@"\{(?<name>\d+)(:[^{}]+)?\}|(?<name><Message>)")]
    private static partial Regex Placeholder { get; }

    [GeneratedRegex(@"[\p{IsHiragana}\p{IsKatakana}]")]
    private static partial Regex Kana { get; }

    public IEnumerable<string> Mistakes() => MistakesIn(File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "content", FileName)));

    public static IEnumerable<string> MistakesIn(IEnumerable<string> lines)
    {
        HashSet<string> keys = [];
        foreach (var (index, line) in lines.Index().Skip(1).Where(each => each.Item.Length > 0))
        {
            var cells = TextTableFile.SplitColumns(line);
            if ((keys.Add(cells[0]) ? ProblemOf(cells) : "it has a row already.") is { } problem)
                yield return $"{FileName}({index + 1}): {cells[0]}: {problem}";
        }
    }

    static string? ProblemOf(List<string> cells)
    {
        if (cells is not [_, var japanese, var english]) return $"{cells.Count} cells under 3 columns. Quote a text with commas.";
        if (japanese == "" || english == "") return "a text is missing in one language.";
        if (Kana.IsMatch(english)) return "there is Japanese in its English.";
        if (HasStrayBrace(japanese) || HasStrayBrace(english)) return "a brace belongs to no placeholder. Write them like {0}.";

        var (inJapanese, inEnglish) = (PlaceholdersOf(japanese), PlaceholdersOf(english));
        return inJapanese == inEnglish ? null : $"its Japanese fills in [{inJapanese}], its English [{inEnglish}].";
    }

    static bool HasStrayBrace(string text) => Placeholder.Replace(text, "").AsSpan().ContainsAny('{', '}');

    static string PlaceholdersOf(string text) =>
        string.Join(' ', Placeholder.Matches(text).Select(match => match.Groups["name"].Value).Distinct().Order(StringComparer.Ordinal));
}
