namespace Quillmoor.DataBind;

/// <summary>Reacts when the view model raises an event, from the moment it wakes.</summary>
public abstract class DataTrigger : Component
{
    [PathTo(ModelMember.ViewEvent)]
    public string Path { get; set; } = "";

    public IContext? Context { get; private set; }

    /// <summary>The event's name where the trigger has registered.</summary>
    protected string EventName { get; private set; } = "";

    /// <summary>What the event calls; its parameters are the event's arguments.</summary>
    protected virtual Delegate Callback => (Action)OnInvoke;

    /// <summary>Listens anew, after the trigger has been moved.</summary>
    public void Init()
    {
        Clear();
        Bind();
    }

    protected override void Awake()
    {
        Init();
        OnAwake();
    }

    protected override void OnDestroy() => Clear();

    protected virtual void Bind()
    {
        var path = ModelPath.Parse(Path);
        Context = path.HolderFrom(Object);
        EventName = path.Name;
        if (Context is not null) OnRegister();
    }

    protected virtual void Clear()
    {
        if (Context is not null) OnUnregister();
    }

    protected virtual void OnRegister() => Context?.RegisterEvent(EventName, Callback);
    protected virtual void OnUnregister() => Context?.UnregisterEvent(EventName, Callback);
    protected virtual void OnAwake() { }
    protected abstract void OnInvoke();
}

/// <summary>A trigger for an event with one argument.</summary>
public abstract class DataTrigger<T> : DataTrigger
{
    protected sealed override Delegate Callback => (Action<T>)OnInvoke;

    protected sealed override void OnInvoke() =>
        throw new NotSupportedException("OnInvoke() is not supportd. Override OnInvoke(T1 arg1) instead of this.");

    protected abstract void OnInvoke(T argument);
}

/// <summary>A trigger for an event with two arguments.</summary>
public abstract class DataTrigger<T1, T2> : DataTrigger
{
    protected sealed override Delegate Callback => (Action<T1, T2>)OnInvoke;

    protected sealed override void OnInvoke() =>
        throw new NotSupportedException("OnInvoke() is not supportd. Override OnInvoke(T1 arg1, T2 arg2) instead of this.");

    protected abstract void OnInvoke(T1 first, T2 second);
}
