namespace Quillmoor.UI;

/// <summary>An item that picks its cell's template by number instead of by its class.</summary>
public interface IScrollContentContext
{
    int Index { get; }
}

/// <summary>A cell of such a list, which shows one item after another.</summary>
public sealed class ContextScrollViewCell : Component
{
    public ContextBehaviour CachedContextBehaviour => field ??= Object.GetOrAdd<ContextBehaviour>();

    public void Bind(IContext item) => CachedContextBehaviour.Bind(item);
}

/// <summary>Shows a long list in a column inside a scroll view, with cells only for the rows in sight.</summary>
public sealed class ContextScrollViewCollectionBinder : CollectionBinder<IContext>, IRecyclingSource
{
    readonly List<IContext> items = [];
    RecyclingList? list;

    public List<ViewTemplate> Prefabs { get; set; } = [];

    /// <summary>Chooses each item's template; without it that goes by <see cref="IScrollContentContext"/> or by class.</summary>
    internal Func<IContext, ViewTemplate?>? Choose { get; init; }

    public int GetNumberOfCells() => items.Count;

    public object GetCellTemplate(int index)
    {
        var item = items[index];
        if (Choose?.Invoke(item) is { } chosen) return chosen;
        return item is IScrollContentContext picking
            ? Prefabs[picking.Index]
            : ViewTemplate.ForClass(Prefabs, item.GetType()) ?? Prefabs[0];
    }

    public SceneObject BuildCell(object template, SceneObject parent)
    {
        var cell = ((ViewTemplate)template).Build(parent);
        cell.GetOrAdd<ContextScrollViewCell>();
        return cell;
    }

    public void ShowInCell(SceneObject cell, int index) => cell.Get<ContextScrollViewCell>()?.Bind(items[index]);

    protected override void OnAwake() => list = Object.Add(new RecyclingList { Source = this });

    protected override void OnAddItem(IContext item) => Changing().Add(item);
    protected override void OnInsertItem(int index, IContext item) => Changing().Insert(index, item);
    protected override void OnRemoveItem(IContext item) => Changing().Remove(item);
    protected override void OnSetItem(int index, IContext item) => Changing()[index] = item;

    protected override void OnClear()
    {
        Changing().Clear();
        base.OnClear();
    }

    List<IContext> Changing()
    {
        list?.Reload();
        return items;
    }
}
