using System.Reflection;

namespace Quillmoor.DataBind;

/// <summary>A callback that takes an event's arguments as they come.</summary>
public delegate void UntypedCallback(object?[] arguments);

/// <summary>Everything that listens to one event of a view model.</summary>
public sealed class EventProvider
{
    // Replaced, never changed: whoever comes or goes during an invocation doesn't disturb it.
    Delegate[] callbacks = [];
    MethodEvent[] methods = [];

    [UnusedByGame] public IReadOnlyList<Delegate> ProvideEvents => callbacks;
    [UnusedByGame] public IReadOnlyList<MethodEvent> ProvideMethodEvents => methods;
    public bool IsEmpty => callbacks.Length == 0 && methods.Length == 0;

    public void RegistEvent(Delegate callback) => callbacks = [.. callbacks, callback];
    public void RegistEvent(MethodEvent entry) => methods = [.. methods, entry];

    /// <summary>Removes the first equal callback.</summary>
    public void UnregistEvent(Delegate callback)
    {
        int at = Array.IndexOf(callbacks, callback);
        if (at >= 0) callbacks = [.. callbacks.AsSpan(0, at), .. callbacks.AsSpan(at + 1)];
    }

    /// <summary>Removes every equal entry.</summary>
    public void UnregistEvent(MethodEvent entry) => methods = Array.FindAll(methods, other => other != entry);

    public void Init() => (callbacks, methods) = ([], []);

    internal void InvokeCallbacks(object?[] arguments)
    {
        foreach (var callback in callbacks)
        {
            if (callback is UntypedCallback untyped) untyped(arguments);
            else if (callback is Action plain && arguments.Length == 0) plain();
            else new MethodEvent(callback, callback.GetType().GetMethod(nameof(Action.Invoke))!).Invoke(arguments); // every delegate has it
        }
    }

    internal void InvokeMethods(object?[] arguments)
    {
        foreach (var entry in methods) entry.Invoke(arguments);
    }

    /// <summary>A method and the object it runs on; null for a static method.</summary>
    public sealed record MethodEvent(object? ComponentObject, MethodInfo MethodInfo)
    {
        public object? Invoke(object?[] arguments) =>
            MethodInfo.Invoke(ComponentObject, BindingFlags.DoNotWrapExceptions, binder: null, arguments, culture: null);
    }
}
