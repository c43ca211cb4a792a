namespace Quillmoor.Api;

/// <summary>The ways in which received rows get into a cache's lists. Screens hold both rows and lists, so neither is replaced.</summary>
static class HeldRows
{
    public static void Refill<T>(this List<T> held, IEnumerable<T>? received)
    {
        // Copied first: what was received may be a view of the list itself.
        T[] rows = [.. received ?? []];
        held.Clear();
        held.AddRange(rows);
    }

    /// <summary>A whole list as it was received, but with the held rows where there are any: those are updated.</summary>
    public static IEnumerable<T> Renewed<T>(this List<T> held, IEnumerable<T>? received, Func<T, ulong> idOf, Action<T, T> update)
    {
        var known = held.Where(row => idOf(row) != 0).ToDictionary(idOf);
        foreach (var row in received ?? [])
        {
            if (known.TryGetValue(idOf(row), out var same)) update(same, row);
            yield return same ?? row;
        }
    }

    /// <summary>Updates the held row that has the same key, or else adds the received one.</summary>
    public static void Merge<T, TKey>(this List<T> held, T? received, Func<T, TKey> keyOf) where T : class, IUpdatable<T>
    {
        if (received is null) return;
        var key = keyOf(received);
        if (held.Find(row => EqualityComparer<TKey>.Default.Equals(keyOf(row), key)) is { } known) known.Update(received);
        else held.Add(received);
    }

    public static void MergeAll<T, TKey>(this List<T> held, T[]? received, Func<T, TKey> keyOf) where T : class, IUpdatable<T>
    {
        foreach (var row in received ?? []) held.Merge(row, keyOf);
    }
}
