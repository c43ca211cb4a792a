namespace Quillmoor.DataBind;

/// <summary>What a view can ask of a view model, all of it by name. A view's holder answers in its view model's place.</summary>
public interface IContext
{
    BindingMap<EventProvider> EventProviders { get; }
    BindingMap<Property> Propertys { get; }
    BindingMap<Collection> Collections { get; }

    /// <summary>The view model or holder around this one.</summary>
    IContext? Parent { get; set; }

    /// <summary>The listener hears the present value at once, then every change. An unknown path is ignored.</summary>
    void RegisterPropertyEvent(string path, Action<object?> listener);
    void UnregisterPropertyEvent(string path, Action<object?> listener);

    /// <summary>The bundle hears a clear and an add for each present item at once, then every change.</summary>
    void RegisterCollectionEvent(string path, CollectionEvent bundle);
    void UnregisterCollectionEvent(string path, CollectionEvent bundle);

    /// <summary>The callback's parameters must fit the event's arguments, unless it is an <see cref="UntypedCallback"/>.</summary>
    void RegisterEvent(string path, Delegate callback);
    void UnregisterEvent(string path, Delegate callback);

    void RegisterMethodEvent(string path, EventProvider.MethodEvent entry);
    void UnregisterMethodEvent(string path, EventProvider.MethodEvent entry);

    /// <summary>Raises an event. False when nobody has ever known that path.</summary>
    bool Invoke(string path, params object?[] arguments);
}

/// <summary>One kind of a view model's members by name: null for a name that it doesn't publish.</summary>
public readonly struct BindingMap<T>(Context model, Func<Context, string, T?> find) where T : class
{
    public T? this[string name] => find(model, name);
}
