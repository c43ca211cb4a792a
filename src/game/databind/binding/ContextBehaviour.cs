namespace Quillmoor.DataBind;

/// <summary>
/// The holder at the root of a view. Everything below registers here, once, and the holder carries those registrations over to
/// whichever view model is bound: so one view can show many view models in turn.
/// </summary>
public class ContextBehaviour : Component, IContext
{
    readonly Registrations<Action<object?>> values = new(
        static (model, path, listener) => model.RegisterPropertyEvent(path, listener),
        static (model, path, listener) => model.UnregisterPropertyEvent(path, listener));

    readonly Registrations<CollectionEvent> lists = new(
        static (model, path, bundle) => model.RegisterCollectionEvent(path, bundle),
        static (model, path, bundle) => model.UnregisterCollectionEvent(path, bundle));

    readonly Registrations<Delegate> callbacks = new(
        static (model, path, callback) => model.RegisterEvent(path, callback),
        static (model, path, callback) => model.UnregisterEvent(path, callback));

    readonly Registrations<EventProvider.MethodEvent> methods = new(
        static (model, path, entry) => model.RegisterMethodEvent(path, entry),
        static (model, path, entry) => model.UnregisterMethodEvent(path, entry));

    /// <summary>Whenever a view raises an event, in any game of this process: on which view model, and its name.</summary>
    public static event Action<IContext, string>? Raised;

    public IContext? BindContext { get; private set; }
    public bool HasContext => BindContext is not null;

    /// <summary>Called at the end of every <see cref="Bind"/>.</summary>
    public Action<IContext>? OnChangeContext { get; set; }

    [UnusedByGame] public BindingMap<EventProvider> EventProviders => Bound.EventProviders;
    public BindingMap<Property> Propertys => Bound.Propertys;
    [UnusedByGame] public BindingMap<Collection> Collections => Bound.Collections;

    /// <summary>The next holder above this one, looked up anew each time: views are moved. At the top, the last one it had.</summary>
    public IContext? Parent
    {
        get => Object.Parent is { } parent ? field = parent.GetInParents<ContextBehaviour>() : field;
        set;
    }

    IContext Bound => BindContext ?? throw new InvalidOperationException($"No view model is bound to '{Object.Name}'.");

    public void Bind(IContext model)
    {
        ArgumentNullException.ThrowIfNull(model);
        Unbind();
        BindContext = model;
        (model as Context)?.Holder = this;
        values.MoveTo(model);
        lists.MoveTo(model);
        callbacks.MoveTo(model);
        methods.MoveTo(model);
        OnChangeContext.SafeInvoke(model);
    }

    /// <summary>Lets go of the view model. The registrations stay, for the next one.</summary>
    public void Unbind()
    {
        values.Withdraw();
        lists.Withdraw();
        callbacks.Withdraw();
        methods.Withdraw();
        if (BindContext is Context model && model.Holder == this) model.Holder = null;
        BindContext = null;
    }

    public void RegisterPropertyEvent(string path, Action<object?> listener) => values.Add(path, listener);
    public void UnregisterPropertyEvent(string path, Action<object?> listener) => values.Remove(path, listener);
    public void RegisterCollectionEvent(string path, CollectionEvent bundle) => lists.Add(path, bundle);
    public void UnregisterCollectionEvent(string path, CollectionEvent bundle) => lists.Remove(path, bundle);
    public void RegisterEvent(string path, Delegate callback) => callbacks.Add(path, callback);
    public void UnregisterEvent(string path, Delegate callback) => callbacks.Remove(path, callback);
    public void RegisterMethodEvent(string path, EventProvider.MethodEvent entry) => methods.Add(path, entry);

    public void UnregisterMethodEvent(string path, EventProvider.MethodEvent entry)
    {
        while (methods.Remove(path, entry)) { }
    }

    /// <summary>Without a view model nothing happens, and the answer is yes: a tap on an unbound view is no mistake.</summary>
    public virtual bool Invoke(string path, params object?[] arguments)
    {
        if (BindContext is null) return true;
        Raised?.Invoke(BindContext, path);
        return BindContext.Invoke(path, arguments);
    }

    protected override void OnDestroy() => Unbind();
}
