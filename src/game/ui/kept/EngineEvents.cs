/*
 * Gives value types a non-generic event class whose Invoke hands one value to its listeners;
 * EngineEventTrigger creates one with new() and raises it from a view model's event.
 */
namespace Quillmoor.DataBind;

/// <summary>Something that happens with one value, and may have any number of listeners.</summary>
public abstract class EngineEvent<T>
{
    public event Action<T>? Listeners;

    /// <summary>
    /// Listeners is null until one is added, hence SafeInvoke.
    /// </summary>
    public void Invoke(T value) => Listeners.SafeInvoke(value);
}

[UnusedByGame]
public sealed class DateTimeEngineEvent : EngineEvent<DateTime>;
[UnusedByGame]
public sealed class DoubleEngineEvent : EngineEvent<double>;
public sealed class FloatEngineEvent : EngineEvent<float>;
[UnusedByGame]
public sealed class GameObjectEngineEvent : EngineEvent<SceneObject>;
[UnusedByGame]
public sealed class IntEngineEvent : EngineEvent<int>;
[UnusedByGame]
public sealed class LongEngineEvent : EngineEvent<long>;
[UnusedByGame]
public sealed class StringEngineEvent : EngineEvent<string>;
