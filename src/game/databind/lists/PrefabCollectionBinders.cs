namespace Quillmoor.DataBind;

/// <summary>A list with one template for all items.</summary>
public class CollectionPrefabCollectionBinder : CopyingCollectionBinder
{
    public ViewTemplate? Prefab { get; set; }

    protected override ViewTemplate? TemplateFor(IContext item) => Prefab;
}

/// <summary>A list with a template for each class of item. An item without one is not shown.</summary>
public class CollectionMultiplePrefabCollectionBinder : CopyingCollectionBinder
{
    public List<ViewTemplate> Prefab { get; set; } = [];

    protected override ViewTemplate? TemplateFor(IContext item) => ViewTemplate.ForClass(Prefab, item.GetType());
}

/// <summary>A list whose copies stand in fixed places: the children of its element. Copies beyond the last share the first.</summary>
public class ContextPrefabAnchoredCollectionBinder : CollectionPrefabCollectionBinder
{
    protected IReadOnlyList<SceneObject> Anchors { get; private set; } = [];

    protected override void OnAwake() => Anchors = [.. Object.Children];

    protected override SceneObject? ParentFor(int index) => Anchors.Count == 0 ? null : Anchors[Count < Anchors.Count ? index : 0];
}
