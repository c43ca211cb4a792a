namespace Quillmoor.DataBind;

/// <summary>A list of a view model, as views know it: untyped, and reporting every change after it is made.</summary>
public abstract class Collection
{
    public CollectionEvent CollectionEvent { get; set; } = CollectionEvent.None;
    public abstract int Count { get; }

    /// <summary>Drops items and listeners, and tells nobody.</summary>
    public abstract void Init();

    /// <summary>Brings a new listener up to date: one clear, then one add for each item.</summary>
    internal abstract void Replay(CollectionEvent bundle);
}

/// <summary>A list of a view model. Its items are mostly view models themselves: rows, cells, lines.</summary>
public sealed class Collection<T> : Collection, IReadOnlyList<T>
{
    readonly List<T> items = [];

    public override int Count => items.Count;

    public T this[int index]
    {
        get => GetItem(index);
        set => SetItem(index, value);
    }

    public T GetItem(int index) => items[index];
    public int IndexOf(T item) => items.IndexOf(item);

    public void Add(T item)
    {
        items.Add(item);
        CollectionEvent.OnAddItem.SafeInvoke(item);
    }

    public void AddRange(IEnumerable<T> range)
    {
        T[] added = [.. range];
        items.AddRange(added);
        CollectionEvent.OnAddRangeItem?.Invoke(Array.ConvertAll(added, item => (object?)item));
    }

    public void Insert(int index, T item)
    {
        items.Insert(index, item);
        CollectionEvent.OnInsertItem.SafeInvoke(index, item);
    }

    /// <summary>Each index counts in the list as the earlier pairs have left it.</summary>
    public void InsertRange(IEnumerable<(int Index, T Item)> pairs)
    {
        (int Index, T Item)[] inserted = [.. pairs];
        foreach (var (index, item) in inserted) items.Insert(index, item);
        CollectionEvent.OnInsertRangeItem?.Invoke(Array.ConvertAll(inserted, pair => (pair.Index, (object?)pair.Item)));
    }

    /// <summary>Removes the first equal item. Listeners are told even when there was none.</summary>
    public void Remove(T item)
    {
        items.Remove(item);
        CollectionEvent.OnRemoveItem.SafeInvoke(item);
    }

    public void SetItem(int index, T item)
    {
        items[index] = item;
        CollectionEvent.OnSetItem.SafeInvoke(index, item);
    }

    public void Clear()
    {
        items.Clear();
        CollectionEvent.OnClearItem.SafeInvoke();
    }

    /// <summary>Clears the list and adds the given items, which may be a query over the list itself.</summary>
    public void Refill(IEnumerable<T> range)
    {
        T[] fresh = [.. range];
        Clear();
        AddRange(fresh);
    }

    /// <summary>Gives the same list as it is now. Unlike after <see cref="Refill"/>, whoever reads it stays where they are.</summary>
    public void Renew(IEnumerable<T> range)
    {
        T[] fresh = [.. range];
        while (Count > fresh.Length) Remove(items[^1]);
        for (int i = 0; i < Count; i++) SetItem(i, fresh[i]);
        AddRange(fresh[Count..]);
    }

    public override void Init()
    {
        items.Clear();
        CollectionEvent = CollectionEvent.None;
    }

    public List<T>.Enumerator GetEnumerator() => items.GetEnumerator();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal override void Replay(CollectionEvent bundle)
    {
        bundle.OnClearItem.SafeInvoke();
        foreach (var item in items.ToArray()) bundle.OnAddItem.SafeInvoke(item);
    }
}
