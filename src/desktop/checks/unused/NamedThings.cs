using System.Text.RegularExpressions;
using Quillmoor.DataBind;
using Quillmoor.Engine;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>All that views, code, tables and recipes name. A name may also be put together, of a beginning and known words.</summary>
sealed partial class NamedThings
{
    readonly HashSet<string> names = [];
    readonly HashSet<string> beginnings = [];
    readonly HashSet<string> words = new(StringComparer.OrdinalIgnoreCase);

    public NamedThings(ViewCheck views, ProgramCode code, string contentFolder)
    {
        foreach (string name in code.Texts.Concat(views.NamedContent).Concat(CodeContentCheck.Named.Select(named => named.Name)))
        {
            names.Add(name);
            beginnings.Add(name.Split('{')[0]);
            AddWords(name);
        }

        foreach (string line in WrittenFiles.In(Path.Combine(contentFolder, "tables"), ".csv").SelectMany(File.ReadLines))
            foreach (string cell in line.Split([',', '|', '"'], StringSplitOptions.TrimEntries))
            {
                names.Add(cell);
                AddWords(cell);
            }

        // The first cell of a recipe is its own name.
        foreach (string line in WrittenFiles.In(Path.Combine(contentFolder, "recipes"), ".csv").SelectMany(File.ReadLines))
            foreach (string word in line[(line.IndexOf(',') + 1)..].Split(' ', ',')) AddWords(word);
        foreach (var type in new[] { typeof(Stage), typeof(ElementType), typeof(ViewCheck) }.SelectMany(type => type.Assembly.GetTypes()))
            foreach (string member in type.IsEnum ? type.GetEnumNames() : [])
            {
                AddWords(member);
                words.Add(member.Replace("_", ""));
            }
    }

    [GeneratedRegex(@"[\p{L}\d]+")]
    private static partial Regex Word { get; }

    public bool Has(string name) =>
        names.Contains(name) || Enumerable.Range(1, name.Length - 1).Any(length => IsPutTogether(name, length));

    bool IsPutTogether(string name, int length)
    {
        var (last, rest) = (name[length - 1], name[length..]);
        bool cutsWord = char.IsLetter(last) && char.IsLetter(rest[0]) || char.IsDigit(last) && char.IsDigit(rest[0]);
        if (cutsWord || !beginnings.Contains(name[..length])) return false;

        // STATUS_ goes on with any known words, but ERROR_MESSAGE only with a number or with what is named as it stands.
        if (char.IsLetterOrDigit(last)) return rest.All(char.IsDigit) || names.Contains(rest);
        return words.Contains(rest.Replace("_", "")) || Word.Matches(rest).All(IsKnown);

        bool IsKnown(Match word) => words.Contains(word.Value) || word.Value.All(char.IsDigit);
    }

    void AddWords(string text)
    {
        // A sentence names nothing.
        if (text.Contains(' ')) return;
        foreach (Match word in Word.Matches(text)) words.Add(word.Value);
    }
}
