using System.Collections;

namespace Quillmoor.Server;

/// <summary>A table whose rows are looked up by a number that each has alone.</summary>
public sealed class Catalog<TRow>(Table<TRow> table, Func<TRow, int> idOf) : IEnumerable<TRow> where TRow : class
{
    readonly Dictionary<int, TRow> rows = table.By(idOf);

    public Table<TRow> Table => table;

    /// <summary>For ids that come from other content, where a missing row is a mistake that the check would have found.</summary>
    public TRow this[int id] => Find(id) ?? throw table.Mistake($"there is no row {id}.");

    public TRow? Find(int id) => rows.GetValueOrDefault(id);

    public bool Has(int id) => rows.ContainsKey(id);

    public IEnumerator<TRow> GetEnumerator() => table.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>Reads a table as a catalog.</summary>
static class CatalogReading
{
    public static Catalog<TRow> Read<TRow>(this TableFolder folder, string name, Func<TRow, int> idOf) where TRow : class, new() =>
        new(folder.Read<TRow>(name), idOf);
}
