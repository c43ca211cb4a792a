namespace Quillmoor.DataBind;

/// <summary>Shows one list of the view model, from the moment it wakes.</summary>
public abstract class CollectionBinder : Component
{
    (IContext Holder, string Name, CollectionEvent Bundle)? registration;

    [PathTo(ModelMember.List)]
    public string Path { get; set; } = "";

    /// <summary>Goes back to its start whenever the list is cleared.</summary>
    public ScrollView? ScrollRect { get; set; }

    /// <summary>Listens anew, after the path or the place has changed.</summary>
    public void Reset()
    {
        Clear();
        Bind();
    }

    protected sealed override void Awake()
    {
        OnAwake();
        Reset();
    }

    /// <summary>Set-up that must come before the first item.</summary>
    protected virtual void OnAwake() { }

    /// <summary>The list has been emptied. An override drops its views, then calls this.</summary>
    protected virtual void OnClear() => ScrollRect?.Rewind();

    protected virtual void Bind()
    {
        var path = ModelPath.Parse(Path);
        if (path.HolderFrom(Object) is not { } holder) return;
        var bundle = Listen();
        registration = (holder, path.Name, bundle);
        holder.RegisterCollectionEvent(path.Name, bundle);
    }

    protected virtual void Clear()
    {
        if (registration is var (holder, name, bundle)) holder.UnregisterCollectionEvent(name, bundle);
        registration = null;
    }

    protected override void OnDestroy() => Clear();

    private protected abstract CollectionEvent Listen();
}

/// <summary>A list binder for items of one type. Ranges arrive one by one unless a subclass knows better.</summary>
public abstract class CollectionBinder<T> : CollectionBinder
{
    protected abstract void OnAddItem(T item);
    protected abstract void OnInsertItem(int index, T item);
    protected abstract void OnRemoveItem(T item);
    protected abstract void OnSetItem(int index, T item);

    protected virtual void OnAddRangeItem(IReadOnlyList<T> items)
    {
        foreach (var item in items) OnAddItem(item);
    }

    protected virtual void OnInsertRangeItem(IReadOnlyList<(int Index, T Item)> pairs)
    {
        foreach (var (index, item) in pairs) OnInsertItem(index, item);
    }

    private protected sealed override CollectionEvent Listen() => new()
    {
        OnAddItem = item => OnAddItem(Typed(item)),
        OnAddRangeItem = items => OnAddRangeItem([.. items.Select(Typed)]),
        OnInsertItem = (index, item) => OnInsertItem(index, Typed(item)),
        OnInsertRangeItem = pairs => OnInsertRangeItem([.. pairs.Select(pair => (pair.Index, Typed(pair.Item)))]),
        OnRemoveItem = item => OnRemoveItem(Typed(item)),
        OnSetItem = (index, item) => OnSetItem(index, Typed(item)),
        OnClearItem = OnClear,
    };

    T Typed(object? item) => item is T typed
        ? typed
        : throw new InvalidCastException($"{GetType().Name} shows {typeof(T).Name}s, but '{Path}' holds {item?.GetType().Name ?? "null"}.");
}
