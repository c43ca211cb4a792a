namespace Quillmoor.DataBind;

/// <summary>
/// A view model: what a screen shows and what the player can do there. Subclasses are partial and mark their members with
/// <see cref="PropertyNameAttribute"/>, <see cref="EventMethodAttribute"/> and <see cref="ViewEventAttribute"/>; the generator
/// writes the storage and the three look-ups by name.
/// </summary>
public class Context : IContext
{
    Dictionary<string, EventProvider>? providers;
    bool handlersDropped;

    public virtual IContext? Parent { get; set; }
    [UnusedByGame] public BindingMap<EventProvider> EventProviders => new(this, static (model, path) => model.GetEventProvider(path));
    public BindingMap<Property> Propertys => new(this, static (model, path) => model.GetProperty(path));
    [UnusedByGame] public BindingMap<Collection> Collections => new(this, static (model, path) => model.GetCollection(path));

    /// <summary>The holder of the view that was last bound to this view model, until that lets go of it.</summary>
    internal ContextBehaviour? Holder { get; set; }

    /// <summary>The names of all published values and lists.</summary>
    protected virtual IEnumerable<string> BindingNames => [];

    public virtual Property? GetProperty(string path) => null;
    public virtual Collection? GetCollection(string path) => null;
    public EventProvider? GetEventProvider(string path) => providers?.GetValueOrDefault(path);
    protected virtual EventHandlerMethod? FindHandler(string path) => null;

    /// <summary>Opens the window that shows this view model.</summary>
    public virtual void Open() => Invoke(nameof(Open));

    /// <summary>Closes the window that shows this view model.</summary>
    public virtual void Close() => Invoke(nameof(Close));

    /// <summary>Drops every listener and handler, its own included, and silently empties the lists. Values stay.</summary>
    public virtual void Init()
    {
        handlersDropped = true;
        if (providers is not null)
            foreach (var provider in providers.Values) provider.Init();
        foreach (string name in BindingNames)
        {
            GetProperty(name)?.Init();
            GetCollection(name)?.Init();
        }
    }

    public void RegisterPropertyEvent(string path, Action<object?> listener)
    {
        if (GetProperty(path) is not { } property) return;
        property.OnValueChangedEvent = listener + property.OnValueChangedEvent;
        listener(property.Value);
    }

    public void UnregisterPropertyEvent(string path, Action<object?> listener) => GetProperty(path)?.OnValueChangedEvent -= listener;

    public void RegisterCollectionEvent(string path, CollectionEvent bundle)
    {
        if (GetCollection(path) is not { } collection) return;
        collection.CollectionEvent += bundle;
        collection.Replay(bundle);
    }

    public void UnregisterCollectionEvent(string path, CollectionEvent bundle) => GetCollection(path)?.CollectionEvent -= bundle;

    public void RegisterEvent(string path, Delegate callback) => ProviderOf(path).RegistEvent(callback);
    public void UnregisterEvent(string path, Delegate callback) => GetEventProvider(path)?.UnregistEvent(callback);
    public void RegisterMethodEvent(string path, EventProvider.MethodEvent entry) => ProviderOf(path).RegistEvent(entry);
    public void UnregisterMethodEvent(string path, EventProvider.MethodEvent entry) => GetEventProvider(path)?.UnregistEvent(entry);

    /// <summary>Runs the view's callbacks, then this view model's own handler, then the view's method entries.</summary>
    public virtual bool Invoke(string path, params object?[] arguments)
    {
        var provider = GetEventProvider(path);
        var handler = FindHandler(path);
        provider?.InvokeCallbacks(arguments);
        if (!handlersDropped) handler?.Invoke(this, path, arguments);
        provider?.InvokeMethods(arguments);
        return provider is not null || handler is not null;
    }

    /// <summary>Raises an event that ends with a completion, and sees to it that this is called once, also without a view.</summary>
    protected void InvokeUntilDone(string path, object?[] arguments, Action? done)
    {
        if (GetEventProvider(path) is { IsEmpty: false }) Invoke(path, [.. arguments, (Action)Finish]);
        else Finish();

        void Finish()
        {
            var waiting = done;
            done = null;
            waiting.SafeInvoke();
        }
    }

    EventProvider ProviderOf(string path)
    {
        providers ??= [];
        if (!providers.TryGetValue(path, out var provider)) providers[path] = provider = new EventProvider();
        return provider;
    }
}
