namespace Quillmoor.DataBind;

/// <summary>Hands something of the view to each view model that is bound.</summary>
public interface ISetter
{
    void OnChangeContext(IContext model);
}

/// <summary>Writes a part of its own element into a value of the view model.</summary>
public abstract class Setter<T> : Component, ISetter where T : class
{
    ContextBehaviour? holder;

    [PathTo(ModelMember.Value)]
    public string Path { get; set; } = "";

    /// <summary>Looks for the holder from the parent on, not from its own element.</summary>
    public bool InParent { get; set; }

    protected abstract T? Target { get; }

    public void OnChangeContext(IContext model) => model.Propertys[ModelPath.Parse(Path).Name]?.Value = Target;

    protected override void Awake() => Connect();
    protected override void Start() => Connect();
    protected override void OnDestroy() => holder?.OnChangeContext -= OnChangeContext;

    void Connect()
    {
        if (holder is null)
        {
            holder = ModelPath.Parse(Path).HolderFrom(InParent ? Object.Parent : Object);
            holder?.OnChangeContext += OnChangeContext;
        }
        if (holder?.BindContext is { } model) OnChangeContext(model);
    }
}

/// <summary>Hands its element to the view model, as a place to put things.</summary>
public sealed class RectTransformSetter : Setter<SceneObject>
{
    protected override SceneObject Target => Object;
}

/// <summary>Hands its element's picture to the view model.</summary>
public sealed class RawImageSetter : Setter<Image>
{
    protected override Image? Target => Object.Get<Image>();
}

/// <summary>Hands its element's component of the given type to the view model.</summary>
sealed class ComponentSetter(Type type) : Setter<Component>
{
    protected override Component? Target => Object.Components.FirstOrDefault(type.IsInstanceOfType);
}
