namespace Quillmoor.Api;

/// <summary>A table that battles ask for rows too often to search it: a list, with an index by id.</summary>
sealed class IndexedTable<T>(Func<T, int> idOf) where T : class, IUpdatable<T>
{
    readonly Dictionary<int, T> byId = [];

    public List<T> Rows { get; } = [];

    public T? Find(int id) => byId.GetValueOrDefault(id);

    public void Refill(T[] received)
    {
        Rows.Clear();
        byId.Clear();
        Merge(received);
    }

    /// <summary>Of two rows with one id, the first stays, with the values of the later.</summary>
    public void Merge(T[] received)
    {
        foreach (var row in received)
        {
            if (byId.TryAdd(idOf(row), row)) Rows.Add(row);
            else byId[idOf(row)].Update(row);
        }
    }
}
