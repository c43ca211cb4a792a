using System.Text;

namespace Quillmoor.Protocol;

/// <summary>A mistake in a content table; the message begins with its file and line.</summary>
public sealed class TableException(string file, int line, string problem) : Exception($"{file}({line}): {problem}");

/// <summary>The cells of one record, and the line on which it begins.</summary>
public sealed record CsvRecord(int Line, IReadOnlyList<string> Cells);

/// <summary>
/// Comma-separated values as spreadsheets write them. Empty lines and notes, which begin with #, are left out. So are the empty cells
/// by which a spreadsheet makes all lines as long as the longest, which may be a note.
/// </summary>
public sealed class Csv
{
    readonly string text;
    readonly string file;
    int at;
    int line = 1;

    Csv(string text, string file)
    {
        this.text = text.ReplaceLineEndings("\n") + "\n";
        this.file = file;
    }

    public static List<CsvRecord> Parse(string text, string file) => new Csv(text, file).ReadRecords();

    List<CsvRecord> ReadRecords()
    {
        List<CsvRecord> records = [];
        for (; at < text.Length; line++)
        {
            if (text[at] is '#' or '\n') at = text.IndexOf('\n', at) + 1;
            else if (ReadRecord(columns: records is [var header, ..] ? header.Cells.Count : 0) is { } record) records.Add(record);
        }
        return records;
    }

    /// <summary>Null if all of its cells are empty, or for a note that a spreadsheet has quoted.</summary>
    CsvRecord? ReadRecord(int columns)
    {
        int firstLine = line;
        List<string> cells = [];
        do cells.Add(text[at] == '"' ? ReadQuotedCell() : ReadPlainCell());
        while (text[at++] == ',');
        if (cells[0].StartsWith('#') || cells.TrueForAll(cell => cell == "")) return null;
        while (cells.Count > columns && cells[^1] == "") cells.RemoveAt(cells.Count - 1);
        return new CsvRecord(firstLine, cells);
    }

    string ReadPlainCell()
    {
        int start = at;
        while (text[at] is not (',' or '\n')) at++;
        return text[start..at].Trim(' ', '\t');
    }

    string ReadQuotedCell()
    {
        var cell = new StringBuilder();
        while (text[at] == '"')
        {
            int close = text.IndexOf('"', at + 1);
            if (close < 0) throw new TableException(file, line, "a quote is opened and never closed.");
            cell.Append(text, at + 1, close - at - 1);
            at = close + 1;
            if (text[at] == '"') cell.Append('"');
        }
        if (text[at] is not (',' or '\n')) throw new TableException(file, line, "text follows a closing quote. Write a quote as \"\".");

        string result = cell.ToString();
        line += result.Count('\n');
        return result;
    }
}
