/*
 * Reads the .csv files of a folder as plain text and yields a message for each text that lacks one
 * of its languages or has kana in its English. TextsIn pairs the columns by their titles once per
 * table, and the query in MistakesIn then looks at those pairs in each record. The results are
 * lazy: files are read while the caller enumerates.
 */
using System.Text.RegularExpressions;

namespace Quillmoor.Server;

/// <summary>Whatever a table tells players, it tells them in both languages: in nameJP and nameEN, say.</summary>
public static partial class LanguageCheck
{
    /// <summary>
    /// The order counts, as the first ending that finds a column wins. The empty one comes last, so
    /// a plain name column is paired with nameEN where no nameJP, nameJp or nameJa exists.
    /// </summary>
    static readonly string[] EndingsOfJapanese = ["JP", "Jp", "Ja", ""];
    static readonly string[] EndingsOfEnglish = ["EN", "En", "Tag"];

    /// <summary>Most gachas come without a gift.</summary>
    const string Optional = "gachaBonusName";

    /// <summary>Kana, which stand in every Japanese sentence and in no English one.</summary>
    [GeneratedRegex(@"[\p{IsHiragana}\p{IsKatakana}]")]
    public static partial Regex Kana { get; }

    internal static IEnumerable<string> MistakesIn(string tableFolder) =>
        WrittenFiles.In(tableFolder, ".csv").SelectMany(path => MistakesIn(Path.GetFileName(path), File.ReadAllText(path)));

    static IEnumerable<string> MistakesIn(string file, string table)
    {
        // The first record holds the titles, whose positions serve as indexes into the cells of
        // the others.
        var records = Csv.Parse(table, file);
        string[] titles = [.. records[0].Cells];
        return from record in records.Skip(1)
               from text in TextsIn(titles)
               let problem = (record.Cells[text.Japanese], record.Cells[text.English]) switch
               {
                   ("", "") when text.Name == Optional => null,
                   ("", _) => $"{titles[text.Japanese]} is missing.",
                   (_, "") => $"{titles[text.English]} is missing.",
                   var (_, english) => Kana.IsMatch(english) ? $"there is Japanese in {titles[text.English]}." : null,
               }
               where problem is not null
               select new TableException(file, record.Line, problem).Message;
    }

    /// <summary>
    /// From nameEN the ending is cut off, and name is tried with each Japanese ending. Without a
    /// partner the column becomes -1 and the pair is dropped; the default can't be 0, which is the
    /// first column.
    /// </summary>
    static IEnumerable<(string Name, int Japanese, int English)> TextsIn(string[] titles) =>
        from title in titles.Index()
        let ending = Array.Find(EndingsOfEnglish, title.Item.EndsWith)
        where ending is not null
        let name = title.Item[..^ending.Length]
        let japanese = EndingsOfJapanese.Select(other => Array.IndexOf(titles, name + other)).FirstOrDefault(column => column >= 0, -1)
        where japanese >= 0
        select (name, japanese, title.Index);
}
