namespace Quillmoor.DataBind;

/// <summary>Calls a public method of another component of its element, with the arguments of a view model's event.</summary>
public sealed class EngineEventTrigger : DataTrigger
{
    EventProvider.MethodEvent? entry;

    /// <summary>The name of the component's class.</summary>
    public string ComponentType { get; set; } = "";

    public string MethodName { get; set; } = "";

    protected override void OnRegister()
    {
        var component = Object.Components.FirstOrDefault(component => component.GetType().Name == ComponentType);
        if (component?.GetType().GetMethods().FirstOrDefault(method => method.Name == MethodName) is not { } method)
        {
            Log.Error($"'{Object}' has no {ComponentType} with a public method '{MethodName}'.");
            return;
        }
        entry = new EventProvider.MethodEvent(method.IsStatic ? null : component, method);
        Context?.RegisterMethodEvent(EventName, entry);
    }

    protected override void OnUnregister()
    {
        if (entry is not null) Context?.UnregisterMethodEvent(EventName, entry);
    }

    protected override void OnInvoke() { }
}

/// <summary>Passes the value of a view model's event on to all who listen.</summary>
public abstract class EngineEventTrigger<T, TEvent> : DataTrigger<T> where TEvent : EngineEvent<T>, new()
{
    public TEvent InvokeEvent { get; } = new();

    /// <summary>One listener more. A view names it as in <c>listener="Gauge.Jump"</c>.</summary>
    public Action<T>? Listener
    {
        get;
        set
        {
            field = value;
            InvokeEvent.Listeners += value;
        }
    }

    protected override void OnInvoke(T argument) => InvokeEvent.Invoke(argument);
}

[UnusedByGame]
public sealed class EngineEventTriggerDateTime : EngineEventTrigger<DateTime, DateTimeEngineEvent>;
[UnusedByGame]
public sealed class EngineEventTriggerDouble : EngineEventTrigger<double, DoubleEngineEvent>;
public sealed class EngineEventTriggerFloat : EngineEventTrigger<float, FloatEngineEvent>;
[UnusedByGame]
public sealed class EngineEventTriggerGameObject : EngineEventTrigger<SceneObject, GameObjectEngineEvent>;
[UnusedByGame]
public sealed class EngineEventTriggerInt : EngineEventTrigger<int, IntEngineEvent>;
[UnusedByGame]
public sealed class EngineEventTriggerLong : EngineEventTrigger<long, LongEngineEvent>;
[UnusedByGame]
public sealed class EngineEventTriggerString : EngineEventTrigger<string, StringEngineEvent>;
