using System.Collections;

namespace Quillmoor.Protocol;

/// <summary>The rows of one content file, each of which remembers where it was written.</summary>
public sealed class Table<TRow>(string file, IReadOnlyList<TRow> rows, IReadOnlyList<int> lines) : IReadOnlyList<TRow> where TRow : class
{
    public int Count => rows.Count;

    public TRow this[int index] => rows[index];

    /// <summary>The mistake to report, or throw, about a row of this table.</summary>
    public TableException Mistake(TRow row, string problem) =>
        new(file, lines[rows.Index().First(entry => ReferenceEquals(entry.Item, row)).Index], problem);

    /// <summary>The mistake to report about the table as a whole.</summary>
    public TableException Mistake(string problem) => new(file, 1, problem);

    /// <summary>The rows under a key that no two of them may share.</summary>
    public Dictionary<TKey, TRow> By<TKey>(Func<TRow, TKey> key) where TKey : notnull
    {
        Dictionary<TKey, TRow> index = [];
        foreach (var row in rows)
            if (!index.TryAdd(key(row), row)) throw Mistake(row, $"{key(row)} stands in an earlier row too.");
        return index;
    }

    public IEnumerator<TRow> GetEnumerator() => rows.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
