namespace Quillmoor.DataBind;

/// <summary>A list that has one copy of a template for each item, in the items' order.</summary>
public abstract class CopyingCollectionBinder : CollectionBinder<IContext>
{
    // One entry for each item, also for one that got no copy: so the list's indices hold here too.
    readonly List<Entry> entries = [];

    /// <summary>The copies, in the order of their items.</summary>
    public IEnumerable<ContextBehaviour> Copies => entries.Select(entry => entry.Copy).OfType<ContextBehaviour>();

    protected int Count => entries.Count;

    protected abstract ViewTemplate? TemplateFor(IContext item);

    /// <summary>Where the copy for the given position goes; null leaves the item without a view.</summary>
    protected virtual SceneObject? ParentFor(int index) => Object;

    /// <summary>A copy has come or gone.</summary>
    protected virtual void OnCopiesChanged() { }

    protected override void OnAddItem(IContext item) => Place(Count, item, ParentFor(Count));

    protected override void OnAddRangeItem(IReadOnlyList<IContext> items)
    {
        foreach (var item in items) Place(Count, item, ParentFor(Count));
    }

    protected override void OnInsertItem(int index, IContext item) => OnInsertRangeItem([(index, item)]);

    protected override void OnInsertRangeItem(IReadOnlyList<(int Index, IContext Item)> pairs)
    {
        foreach (var (index, item) in pairs) Place(index, item, ParentFor(index));
        Sort();
    }

    protected override void OnRemoveItem(IContext item)
    {
        int index = entries.FindIndex(entry => entry.Item == item);
        if (index >= 0) RemoveAt(index);
    }

    protected override void OnSetItem(int index, IContext item)
    {
        var entry = entries[index];
        if (entry.Copy is { IsDestroyed: false } copy && entry.Template == TemplateFor(item))
        {
            entries[index] = entry with { Item = item };
            copy.Bind(item);
            return;
        }
        RemoveAt(index);
        OnInsertItem(index, item);
    }

    protected override void OnClear()
    {
        while (Count > 0) RemoveAt(Count - 1);
        base.OnClear();
    }

    /// <summary>Enters an item at its position and gives it a copy under the given parent.</summary>
    protected ContextBehaviour? Place(int index, IContext item, SceneObject? parent)
    {
        var template = TemplateFor(item);
        var copy = parent is null ? null : template?.Instantiate(parent);
        entries.Insert(index, new Entry(item, template, copy));
        copy?.Bind(item);
        OnCopiesChanged();
        return copy;
    }

    void RemoveAt(int index)
    {
        var copy = entries[index].Copy;
        entries.RemoveAt(index);
        copy?.Object.Destroy();
        OnCopiesChanged();
    }

    void Sort()
    {
        int position = 0;
        foreach (var copy in Copies) copy.Object.SiblingIndex = position++;
    }

    readonly record struct Entry(IContext Item, ViewTemplate? Template, ContextBehaviour? Copy);
}
