namespace Quillmoor.DataBind;

/// <summary>A view that has been read once and can be built any number of times.</summary>
public abstract class ViewTemplate(string name, Type? model)
{
    public string Name => name;

    /// <summary>The class of view model that it shows, if any.</summary>
    public Type? Model => model;

    /// <summary>Builds a copy as the parent's last child. Its components are awake when this returns, if the parent is active.</summary>
    public abstract SceneObject Build(SceneObject? parent);

    /// <summary>Builds a copy and gives its holder, to which nothing is bound yet.</summary>
    public ContextBehaviour Instantiate(SceneObject? parent) =>
        Build(parent).Get<ContextBehaviour>() ?? throw new InvalidOperationException($"The view '{Name}' names no model: use Build.");

    /// <summary>Of several templates, the first for the item's own class, else for its nearest base class.</summary>
    public static ViewTemplate? ForClass(IReadOnlyList<ViewTemplate> templates, Type itemClass)
    {
        for (var type = itemClass; type is not null; type = type.BaseType)
            for (int i = 0; i < templates.Count; i++)
                if (templates[i].Model == type) return templates[i];
        return null;
    }
}
