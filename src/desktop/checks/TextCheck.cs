/*
 * Goes through the text table row by row and yields at most one message for each, in the order of
 * the file. Mistakes reads the file and hands its text to MistakesIn, which looks for repeated
 * keys and leaves the rest to ProblemOf. That tries its rules in order and returns the first that
 * fails.
 */
using System.Text.RegularExpressions;
using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>content/texts.csv: one row for each key, both languages, and the same things to fill in on both sides.</summary>
sealed partial class TextCheck : IContentCheck
{
    const string FileName = TextTableFile.SourceName;

    public string Name => "texts";

    /// <summary>
    /// Both halves capture into the same group: {0:N0} gives 0 and &lt;Message&gt; gives itself.
    /// What follows the colon is not compared between the languages.
    /// </summary>
    [GeneratedRegex(@"\{(?<name>\d+)(:[^{}]+)?\}|(?<name><Message>)")]
    private static partial Regex Placeholder { get; }

    public IEnumerable<string> Mistakes() => MistakesIn(File.ReadAllText(Path.Combine(ContentSource.Folder, FileName)));

    public static IEnumerable<string> MistakesIn(string source)
    {
        HashSet<string> keys = [];
        foreach (var row in TextTableFile.ReadSource(source))
        {
            string key = row.Cells[0];
            // A repeated key is reported at its later row, whose texts are then not looked at.
            // Null means that the row is fine.
            if ((keys.Add(key) ? ProblemOf(row) : "it has a row already.") is { } problem)
                yield return $"{FileName}({row.Line}): {key}: {problem}";
        }
    }

    static string? ProblemOf(CsvRecord row)
    {
        // The rules below need exactly these three cells, so this one comes first.
        if (row.Cells is not [_, var japanese, var english]) return $"{row.Cells.Count} cells under 3 columns. Quote a text with commas.";
        if (!TextTableFile.CanCarry(row)) return "the served table can't carry its straight quotes. Write “ and ”.";
        if (japanese == "" || english == "") return "a text is missing in one language.";
        if (LanguageCheck.Kana.IsMatch(english)) return "there is Japanese in its English.";
        if (HasStrayBrace(japanese) || HasStrayBrace(english)) return "a brace belongs to no placeholder. Write them like {0}.";

        var (inJapanese, inEnglish) = (PlaceholdersOf(japanese), PlaceholdersOf(english));
        return inJapanese == inEnglish ? null : $"its Japanese fills in [{inJapanese}], its English [{inEnglish}].";
    }

    /// <summary>
    /// Whatever brace is left once the placeholders are gone is stray: "{0} {x}" leaves " {x}".
    /// </summary>
    static bool HasStrayBrace(string text) => Placeholder.Replace(text, "").AsSpan().ContainsAny('{', '}');

    /// <summary>
    /// Sorted and without repeats, so each language may use its own word order: "{1} {0} {1}" gives
    /// "0 1".
    /// </summary>
    static string PlaceholdersOf(string text) =>
        string.Join(' ', Placeholder.Matches(text).Select(match => match.Groups["name"].Value).Distinct().Order(StringComparer.Ordinal));
}
