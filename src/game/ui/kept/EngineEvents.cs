namespace Quillmoor.DataBind;

/// <summary>Something that happens with one value, and may have any number of listeners.</summary>
public abstract class EngineEvent<T>
{
    public event Action<T>? Listeners;

    public void Invoke(T value) => Listeners.SafeInvoke(value);
}

public sealed class DateTimeEngineEvent : EngineEvent<DateTime>;
public sealed class DoubleEngineEvent : EngineEvent<double>;
public sealed class FloatEngineEvent : EngineEvent<float>;
public sealed class GameObjectEngineEvent : EngineEvent<SceneObject>;
public sealed class IntEngineEvent : EngineEvent<int>;
public sealed class LongEngineEvent : EngineEvent<long>;
public sealed class StringEngineEvent : EngineEvent<string>;
