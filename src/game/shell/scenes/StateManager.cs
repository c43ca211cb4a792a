namespace Quillmoor.Shell;

public interface IStateContext<in TKey>
{
    void ChangeState(TKey type, object? argument = null);
}

/// <summary>What every state needs of its owner.</summary>
public interface IStateOwner
{
    /// <summary>For the views and routines that outlast a state. They end with the scene.</summary>
    SceneBase Scene { get; }
}

/// <summary>A scene's state machine: its states by key, exactly one of them current, and updated, once it is initialised.</summary>
public abstract class StateManager<TOwner, TKey>(SceneBase scene) : IStateContext<TKey>, IStateOwner
    where TOwner : IStateOwner
    where TKey : struct, Enum
{
    readonly OrderedDictionary<TKey, StateBase<TOwner>> states = [];

    public SceneBase Scene => scene;

    /// <summary>The state that the latest change has left.</summary>
    public TKey PrevState { get; set; }

    [UnusedByGame] public Action? OnFinish { get; set; }

    public StateBase<TOwner>? CurrentState { get; private set; }

    public void Register(TKey type, StateBase<TOwner> state) => states.Add(type, state);

    [UnusedByGame] public void Unregister(TKey type) => states.Remove(type);

    public void Init(TKey first, object? argument = null)
    {
        if (CurrentState is not null) return;
        Create();
        scene.Object.Add(new Driver(this));
        Enter(first, argument);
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

    /// <summary>A routine that changes the state when that one has ended.</summary>
    public IEnumerator ChangeAfter(IEnumerator work, TKey next) => work.Then(() => ChangeState(next));

    /// <summary>A routine that fades the scene in when its page has its pictures, and changes the state when it is uncovered.</summary>
    public IEnumerator ChangeAfterFadeIn(TKey next)
    {
        yield return SceneLoader.AwaitPage();
        yield return Hub.FadeController.FadeIn();
        ChangeState(next);
    }

    /// <summary>
    /// A routine for the scene, as it outlasts the state that starts it: changes the state behind the cover, and fades the scene in when
    /// the new page has its content and its pictures.
    /// </summary>
    public IEnumerator ChangeBehindCover(TKey next)
    {
        ChangeState(next);
        yield return SceneLoader.AwaitPage();
        yield return Hub.FadeController.FadeIn();
    }

    [UnusedByGame] public void Finish() => OnFinish.SafeInvoke();

    /// <summary>Registers the states.</summary>
    protected virtual void Create() { }

    void Enter(TKey type, object? argument)
    {
        // What the last page hasn't shown yet, as it waited for an answer, the next one may not know either.
        states[type].ShownRefetches ??= CurrentState?.ShownRefetches;
        CurrentState = states[type];
        CurrentState.Enter(argument);
    }

    /// <summary>Hands the scene's frames, and its end, to the current state.</summary>
    sealed class Driver(StateManager<TOwner, TKey> manager) : Component, IUpdate
    {
        public void Update() => manager.CurrentState?.Update();

        protected override void OnDestroy() => manager.CurrentState?.Release();
    }
}
