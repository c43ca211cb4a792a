namespace Quillmoor.Engine;

/// <summary>A component that works in every frame while it is enabled and its object active.</summary>
public interface IUpdate
{
    void Update();
}

/// <summary>
/// One ability of a scene object. It wakes when it is added, hidden or not; it is enabled whenever its object becomes active;
/// it starts once, before its first active frame. Its routines end when its object is hidden or destroyed.
/// </summary>
public abstract class Component
{
    SceneObject? owner;
    List<Coroutine>? routines;
    bool isAwake;
    bool hasEnded;

    public SceneObject Object => owner ?? throw new InvalidOperationException($"This {GetType().Name} has not been added to an object.");

    public bool Enabled
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>True between <see cref="OnEnable"/> and <see cref="OnDisable"/>.</summary>
    public bool IsActiveAndEnabled { get; private set; }

    public bool IsDestroyed => hasEnded || owner is { IsDestroyed: true };

    internal bool HasStarted { get; private set; }

    /// <summary>Whether it stands in the list of those to update, from which it leaves only between updates.</summary>
    internal bool IsListed { get; set; }

    /// <summary>Starts a routine, whose first step runs inside this call.</summary>
    public Coroutine StartCoroutine(IEnumerator routine)
    {
        var coroutine = new Coroutine(routine);
        if (hasEnded || !Object.IsActive)
        {
            Log.Warning($"{GetType().Name} on '{Object}' can't start a routine while its object is not active.");
            coroutine.Stop();
            return coroutine;
        }

        routines ??= [];
        // Clearing out only when the list would have to grow keeps a start cheap among a thousand others.
        if (routines.Count == routines.Capacity) routines.RemoveAll(static old => old.IsDone);
        routines.Add(coroutine);
        Stage.Service<Routines>().Start(coroutine);
        return coroutine;
    }

    public void StopCoroutine(Coroutine? coroutine) => coroutine?.Stop();

    public void StopCoroutine(IEnumerator? routine) => routines?.FindLast(started => started.Routine == routine)?.Stop();

    public void StopAllCoroutines()
    {
        if (routines is not { } stopping) return;
        routines = null;
        foreach (var coroutine in stopping) coroutine.Stop();
    }

    /// <summary>Takes this component, and it alone, off its object.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        Enabled = false;
        End();
        Object.Remove(this);
    }

    protected virtual void Awake() { }

    protected virtual void OnEnable() { }

    protected virtual void Start() { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    internal void Attach(SceneObject target) =>
        owner = owner is null ? target : throw new InvalidOperationException($"This {GetType().Name} already belongs to '{owner}'.");

    internal void Wake()
    {
        if (isAwake || IsDestroyed) return;
        isAwake = true;
        Awake();
    }

    internal void Refresh()
    {
        bool shouldRun = isAwake && Enabled && !hasEnded && Object.IsActive;
        if (shouldRun == IsActiveAndEnabled) return;
        IsActiveAndEnabled = shouldRun;
        if (!shouldRun)
        {
            OnDisable();
            return;
        }

        if (HasStarted) Stage.Service<Updates>().Add(this);
        else Stage.Service<Starts>().Add(this);
        OnEnable();
    }

    internal void StartOnce()
    {
        if (HasStarted || !IsActiveAndEnabled) return;
        HasStarted = true;
        Stage.Service<Updates>().Add(this);
        Start();
    }

    internal void Deactivate()
    {
        StopAllCoroutines();
        Log.Guard(this, static component => component.Refresh());
    }

    internal void End()
    {
        if (hasEnded) return;
        hasEnded = true;
        StopAllCoroutines();
        if (isAwake) Log.Guard(this, static component => component.OnDestroy());
    }
}
