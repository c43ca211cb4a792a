namespace Quillmoor.Protocol;

/// <summary>One text in both languages, and the oldest app that may show it (null: any).</summary>
public sealed record TextData(string Tag, string Ja, string En, Version? Version);

/// <summary>
/// The text table as the file store serves it: two header lines, then tag, Japanese, English and app version on each line.
/// Not quite CSV: a text with a comma stands in quotes, quotes inside it stay as they are, and a line break is written &lt;NewLine&gt;.
/// </summary>
public static class TextTableFile
{
    public const string FolderName = "languageText";
    public const string SourceName = "texts.csv";

    const int HeaderLines = 2;

    /// <summary>The rows of content/texts.csv, which is plain CSV with one header line and no version column.</summary>
    public static IEnumerable<CsvRecord> ReadSource(string source) => Csv.Parse(source, SourceName).Skip(1);

    /// <summary>What <see cref="Read"/> finds in the served form of that file.</summary>
    public static IEnumerable<TextData> ReadTexts(string source) =>
        from row in ReadSource(source)
        where row.Cells.Count >= 3
        select new TextData(row.Cells[0], WithLineBreaks(row.Cells[1]), WithLineBreaks(row.Cells[2]), Version: null);

    /// <summary>The served form of that file.</summary>
    public static string FromSource(string source) =>
        "tag,ja,en,version\nstring,string,string,string\n" + string.Concat(ReadSource(source).Select(row => LineOf(row) + "\n"));

    /// <summary>Whether the row would be read back as it is: a lone quote, or a comma between quotes, would split it elsewhere.</summary>
    public static bool CanCarry(CsvRecord row) =>
        SplitColumns(LineOf(row)).SkipLast(1).Select(ReadText).SequenceEqual(row.Cells.Select(WithLineBreaks));

    /// <summary>A line with fewer than four columns is no row.</summary>
    public static IEnumerable<TextData> Read(string table) =>
        from line in table.Split('\n').Skip(HeaderLines)
        let columns = SplitColumns(line)
        where columns.Count >= 4
        select new TextData(columns[0], ReadText(columns[1]), ReadText(columns[2]), ReadVersion(columns[3]));

    public static string WithLineBreaks(string text) => text.Replace("<NewLine>", "\n");

    static string LineOf(CsvRecord row) => string.Concat(row.Cells.Select(cell => WriteText(cell) + ","));

    /// <summary>A comma separates when an even number of quotes follows it.</summary>
    static List<string> SplitColumns(string line)
    {
        var columns = new List<string>();
        int quotesAhead = line.AsSpan().Count('"'), start = 0;
        for (int i = 0; i < line.Length; i++)
        {
            if (line[i] == '"') quotesAhead--;
            if (line[i] != ',' || quotesAhead % 2 != 0) continue;
            columns.Add(line[start..i]);
            start = i + 1;
        }
        columns.Add(line[start..]);
        return columns;
    }

    static string WriteText(string text) => (text.AsSpan().ContainsAny(',', '"') ? $"\"{text}\"" : text).Replace("\n", "<NewLine>");

    static string ReadText(string column) => WithLineBreaks(column.Trim() is ['"', .. var quoted, '"'] ? quoted : column);

    static Version? ReadVersion(string column) => Version.TryParse(column, out var version) ? version : null;
}
