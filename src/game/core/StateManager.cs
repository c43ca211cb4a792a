namespace Quillmoor.Core;

public interface IStateContext<in TKey>
{
    void ChangeState(TKey type, object? argument = null);
}

/// <summary>One step of a scene: it does its work when entered, and asks its owner for the next.</summary>
public abstract class StateBase<TOwner>(TOwner owner)
{
    public TOwner Owner { get; } = owner;

    public void Enter(object? argument) => OnEnter(argument);

    public void Exit() => OnExit();

    public void Update() => OnUpdate();

    protected virtual void OnEnter(object? argument) { }

    protected virtual void OnExit() { }

    protected virtual void OnUpdate() { }
}

/// <summary>A scene's state machine: its states by key, exactly one of them current once it is initialised.</summary>
public abstract class StateManager<TOwner, TKey> : IStateContext<TKey> where TKey : struct, Enum
{
    readonly OrderedDictionary<TKey, StateBase<TOwner>> states = [];

    /// <summary>The state that the latest change has left.</summary>
    public TKey PrevState { get; set; }

    public Action? OnFinish { get; set; }

    public StateBase<TOwner>? CurrentState { get; private set; }

    public void Register(TKey type, StateBase<TOwner> state) => states.Add(type, state);

    public void Unregister(TKey type) => states.Remove(type);

    public void Init(TKey first)
    {
        if (CurrentState is not null) return;
        Create();
        Enter(first, null);
    }

    /// <summary>Changes at once: a state that calls this from its own entry is left inside that call.</summary>
    public virtual void ChangeState(TKey type, object? argument = null)
    {
        if (CurrentState is not null)
        {
            CurrentState.Exit();
            PrevState = states.FirstOrDefault(entry => entry.Value == CurrentState).Key;
        }

        Enter(type, argument);
    }

    public void Update() => CurrentState?.Update();

    public void Finish() => OnFinish.SafeInvoke();

    /// <summary>Registers the states.</summary>
    protected virtual void Create() { }

    void Enter(TKey type, object? argument)
    {
        CurrentState = states[type];
        CurrentState.Enter(argument);
    }
}
