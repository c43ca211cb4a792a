using System.Text.RegularExpressions;
using Quillmoor.DataBind;
using Quillmoor.Engine;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>All that views, code, tables and recipes name. A name may also be put together, of a beginning and known words.</summary>
sealed partial class NamedThings
{
    readonly HashSet<string> names = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> beginnings = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> words = new(StringComparer.OrdinalIgnoreCase);

    public NamedThings(ViewCheck views, ProgramCode code, string contentFolder)
    {
        foreach (string name in code.Texts.Concat(views.NamedContent).Concat(CodeContentCheck.Named.Select(named => named.Name)))
        {
            names.Add(name);
            beginnings.Add(name);
            AddWords(name);
        }

        foreach (string line in Directory.GetFiles(Path.Combine(contentFolder, "tables")).SelectMany(File.ReadLines))
            foreach (string cell in line.Split(',', '|', '"')) AddWords(cell.Trim());

        // The first cell of a recipe is its own name.
        foreach (string line in Directory.GetFiles(Path.Combine(contentFolder, "recipes")).SelectMany(File.ReadLines))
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
        // STATUS_ goes on with words, ERROR_MESSAGE with a number, and MONSTERBOX_TEXT3 not at all.
        var (last, next, rest) = (name[length - 1], name[length], name[length..]);
        if (char.IsLetterOrDigit(last) && (char.IsDigit(last) || char.IsLetter(next)) || !beginnings.Contains(name[..length])) return false;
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
