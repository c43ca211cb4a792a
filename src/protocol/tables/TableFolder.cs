using System.Reflection;

namespace Quillmoor.Protocol;

/// <summary>The fields of this field's own type are columns of the table, as if the row had them itself.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InlineAttribute : Attribute;

/// <summary>
/// Takes a cell of a column whose name ends in "At", and writes the date that it means into the row, now and when it changes.
/// </summary>
/// <exception cref="FormatException">The cell means no date.</exception>
public delegate void DateReader(string cell, Action<string> write);

/// <summary>Something that a table's rows can say, and whether any does.</summary>
public sealed record TableField(string File, FieldInfo Field, bool IsFilled, bool HasRows);

/// <summary>
/// Reads NAME.csv into rows. The first line names public fields of the row; a column whose name begins with # is a note.
/// A missing column or an empty cell leaves the field as a new row has it; a text is never left null. Where that is no member of the
/// column's enumeration, the cell must be filled.
/// </summary>
/// <param name="readDate">Without it, dates are texts like any other.</param>
public sealed class TableFolder(string folder, DateReader? readDate = null)
{
    sealed record Column(FieldInfo Field, FieldInfo? Within)
    {
        public Func<string, object> Parse => field ??= CellReader.For(Field.FieldType);

        public object? Read(object row) => Field.GetValue(Owner(row));

        public void Write(object row, object value) => Field.SetValue(Owner(row), value);

        public bool IsDate => Field.FieldType == typeof(string) && Field.Name.EndsWith("At", StringComparison.Ordinal);

        object Owner(object row) => Within?.GetValue(row) ?? row;
    }

    readonly List<TableField> fields = [];

    /// <summary>For sheets that are kept by hand, with columns of their keeper's own. Otherwise such a column is a mistake.</summary>
    public bool IgnoresUnknownColumns { get; init; }

    /// <summary>What the rows could say, of all tables that have been read.</summary>
    public IReadOnlyList<TableField> Fields => fields;

    public Table<TRow> Read<TRow>(string name) where TRow : class, new()
    {
        string file = name + ".csv";
        if (Csv.Parse(TextOf(file), file) is not [var header, .. var records])
            throw new TableException(file, 1, "the first line must name the columns.");

        var known = ColumnsOf(typeof(TRow));
        var columns = header.Cells.Select(title => FindColumn(title, known, file, header)).ToArray();
        var unwritten = new TRow();
        var missingTexts = known.Where(column => column.Field.FieldType == typeof(string) && column.Read(unwritten) is null).ToArray();
        var rows = records.ConvertAll(record => ReadRow<TRow>(record, columns, missingTexts, file));
        fields.AddRange(known.Select(column => new TableField(file, column.Field, IsFilled(column), HasRows: records.Count > 0)));
        return new Table<TRow>(file, rows, records.ConvertAll(record => record.Line));

        bool IsFilled(Column column) =>
            Array.IndexOf(columns, column) is >= 0 and var index && records.Exists(record => record.Cells[index] != "");
    }

    string TextOf(string file)
    {
        string path = Path.Combine(folder, file);
        if (!File.Exists(path)) throw new TableException(file, 1, "the file is missing.");
        try
        {
            return File.ReadAllText(path);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            // As it stands, it would pass for trouble with what the player has saved.
            throw new TableException(file, 1, trouble.Message);
        }
    }

    static Column[] ColumnsOf(Type row, FieldInfo? within = null) =>
    [
        .. row.GetFields(BindingFlags.Public | BindingFlags.Instance).SelectMany(field =>
            field.IsDefined(typeof(InlineAttribute)) ? ColumnsOf(field.FieldType, field) : [new Column(field, within)]),
    ];

    Column? FindColumn(string title, Column[] known, string file, CsvRecord header)
    {
        if (title.StartsWith('#') || (IgnoresUnknownColumns && !known.Any(column => column.Field.Name == title))) return null;
        if (header.Cells.Count(other => other == title) > 1)
            throw new TableException(file, header.Line, $"two columns are named '{title}'.");
        return Array.Find(known, column => column.Field.Name == title) ?? throw new TableException(
            file, header.Line, $"there is no column '{title}'. There are: {string.Join(", ", known.Select(column => column.Field.Name))}");
    }

    TRow ReadRow<TRow>(CsvRecord record, Column?[] columns, Column[] missingTexts, string file) where TRow : class, new()
    {
        if (record.Cells.Count != columns.Length)
            throw new TableException(
                file, record.Line, $"{record.Cells.Count} cells under {columns.Length} columns. Quote a text with commas.");

        var row = new TRow();
        foreach (var text in missingTexts) text.Write(row, "");
        for (int i = 0; i < columns.Length; i++)
        {
            if (columns[i] is not { } column) continue;
            string cell = record.Cells[i];
            try
            {
                if (cell.Length == 0) InsistOnMember(column, row);
                else if (column.IsDate && readDate is not null) WriteDate(column, row, cell, readDate);
                else column.Write(row, column.Parse(cell));
            }
            catch (Exception mistake) when (mistake is FormatException or OverflowException)
            {
                throw new TableException(file, record.Line, $"{column.Field.Name}: {mistake.Message}");
            }
        }

        return row;
    }

    static void WriteDate(Column column, object row, string cell, DateReader read) => read(cell, date => column.Write(row, date));

    static void InsistOnMember(Column column, object row)
    {
        if (column.Field.FieldType is { IsEnum: true } kind && column.Read(row) is { } member && !Enum.IsDefined(kind, member))
            throw new FormatException($"the cell is empty. It must be one of {string.Join(", ", Enum.GetNames(kind))}.");
    }
}
