namespace Quillmoor.DataBind;

/// <summary>Turns something that happens on its element into an event of the view model.</summary>
public abstract class Command : Component
{
    [PathTo(ModelMember.Event)]
    public string Path { get; set; } = "";

    /// <summary>Raises the event on every holder further out as well, whether or not a nearer one knew it.</summary>
    public bool IsPropagateToParent { get; set; }

    /// <summary>For a handler that takes fewer arguments than the command has to give: only so many are passed.</summary>
    internal int ArgumentLimit { get; init; } = int.MaxValue;

    /// <summary>The nearest holder, as found at waking.</summary>
    protected ContextBehaviour? Holder { get; private set; }

    /// <summary>The view model that this element shows: what the context forms pass on.</summary>
    protected IContext? Shown => Holder?.BindContext;

    public void Init() => Holder = Object.GetInParents<ContextBehaviour>();

    /// <summary>For a command that code has added to an element.</summary>
    [UnusedByGame]
    public void InitPath(string path)
    {
        if (Holder is null) Init();
        Path = path;
    }

    public void Execute(params object?[] arguments) => Raise(Path, arguments);

    protected override void Awake()
    {
        Init();
        OnAwake();
    }

    protected virtual void OnAwake() { }

    /// <summary>Raises one of the command's events; one that has no path is not wanted.</summary>
    protected void Raise(string path, params object?[] arguments)
    {
        if (path == "") return;
        var target = ModelPath.Parse(path);
        if (arguments.Length > ArgumentLimit) arguments = arguments[..ArgumentLimit];
        bool known = false;
        for (IContext? holder = target.HolderFrom(Holder); holder is not null; holder = IsPropagateToParent ? holder.Parent : null)
            known |= holder.Invoke(target.Name, arguments);
        if (!known) Log.Warning($"Command Path {path} is NotFound");
    }

    /// <summary>Raises an event with the view model that this element shows. Without one, the gesture is dropped.</summary>
    protected void RaiseWithContext(string path)
    {
        if (Shown is { } model) Raise(path, model);
    }
}
