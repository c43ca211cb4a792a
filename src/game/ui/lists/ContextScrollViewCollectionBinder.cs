namespace Quillmoor.UI;

/// <summary>An item that picks its cell's template by number instead of by its class.</summary>
public interface IScrollContentContext
{
    int Index { get; }
}

/// <summary>Shows a long list in a column inside a scroll view, with cells only for the rows in sight.</summary>
public sealed class ContextScrollViewCollectionBinder : CollectionBinder<IContext>, IRecyclingSource
{
    readonly List<IContext> items = [];
    RecyclingList? list;

    public List<ViewTemplate> Prefabs { get; set; } = [];

    /// <summary>The value that holds an item's template number; none goes by <see cref="IScrollContentContext"/> or by class.</summary>
    public string? Pick { get; set; }

    public int GetNumberOfCells() => items.Count;

    public object GetCellTemplate(int index)
    {
        var item = items[index];
        int? picked = Pick is null ? (item as IScrollContentContext)?.Index : item.Propertys[Pick]?.Value as int?;
        return picked is { } number ? Prefabs[number] : ViewTemplate.ForClass(Prefabs, item.GetType()) ?? Prefabs[0];
    }

    public SceneObject BuildCell(object template, SceneObject parent) => ((ViewTemplate)template).Instantiate(parent).Object;

    public void ShowInCell(SceneObject cell, int index) => cell.Get<ContextBehaviour>()?.Bind(items[index]);

    protected override void OnAwake() => list = Object.Add(new RecyclingList { Source = this });

    protected override void OnAddItem(IContext item) => Changing().Add(item);
    protected override void OnInsertItem(int index, IContext item) => Changing().Insert(index, item);
    protected override void OnRemoveItem(IContext item) => Changing().Remove(item);
    protected override void OnSetItem(int index, IContext item) => Changing()[index] = item;
    protected override void OnClear() => Changing().Clear();

    List<IContext> Changing()
    {
        list?.Reload();
        return items;
    }
}
