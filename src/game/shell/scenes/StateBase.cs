namespace Quillmoor.Shell;

/// <summary>
/// One step of a scene: it does its work when entered, and asks its owner for the next. What it runs and shows ends when it is left,
/// so a late answer never opens a page over the next.
/// </summary>
public abstract class StateBase<TOwner>(TOwner owner) where TOwner : IStateOwner
{
    readonly List<Context> windows = [];
    RoutineHost? host;
    int? refetches;

    public TOwner Owner { get; } = owner;

    /// <summary>True from the start of <see cref="OnEnter"/> to the end of <see cref="OnExit"/>.</summary>
    public bool IsCurrent { get; private set; }

    /// <summary>
    /// Calls <see cref="OnHour"/>. A state whose page is fetched anew when it is entered says <c>Restart</c> then, and
    /// <c>TryAgain</c> if that was refused.
    /// </summary>
    protected PeriodWatch Hours { get; } = PeriodWatch.FromNow(TimeSpan.FromHours(1));

    /// <summary>For the views and routines that outlast this state.</summary>
    protected SceneBase Scene => Owner.Scene;

    /// <summary>To hand to a view model or helper that starts routines of its own: they end as those of <see cref="Run"/> do.</summary>
    protected Component Host => host ??= Scene.Object.Add(new RoutineHost());

    public void Enter(object? argument)
    {
        IsCurrent = true;
        refetches ??= CacheEvents.Instance.Refetches;
        OnEnter(argument);
    }

    public void Exit()
    {
        host?.StopAllCoroutines();
        OnExit();
        Release();
    }

    public void Update()
    {
        if (Hours.HasTurned()) OnHour();
        if (refetches != CacheEvents.Instance.Refetches) OnRefetched();
        refetches = CacheEvents.Instance.Refetches;
        OnUpdate();
    }

    /// <summary>Ends what the state still holds. A scene that goes calls only this, and no <see cref="OnExit"/>.</summary>
    internal void Release()
    {
        IsCurrent = false;
        host?.StopAllCoroutines();
        Context[] shown = [.. windows];
        windows.Clear();
        foreach (var window in shown.Where(window => window.IsOnScreen)) window.Close();
    }

    protected virtual void OnEnter(object? argument) { }

    protected virtual void OnExit() { }

    protected virtual void OnUpdate() { }

    /// <summary>
    /// A full hour has begun since the page came, perhaps behind another state. Events, seasons and days turn only then: a page that
    /// shows anything of them asks for it again.
    /// </summary>
    protected virtual void OnHour() { }

    /// <summary>
    /// Another device may have changed what the player owns: it has been fetched again, perhaps behind another state. A page that shows
    /// any of it shows it anew.
    /// </summary>
    protected virtual void OnRefetched() => OnHour();

    /// <summary>The argument of a state that can't be entered without one.</summary>
    protected T Expect<T>(object? argument) where T : class =>
        argument as T ?? throw new ArgumentException($"{GetType().Name} is entered with a {typeof(T).Name}.", nameof(argument));

    /// <summary>Starts a routine that ends with this state. One that changes the state goes on up to its next <c>yield</c>.</summary>
    protected Coroutine Run(IEnumerator routine) => Host.StartCoroutine(IsCurrent ? routine : TooLate(routine));

    /// <summary>Opens a page in the scene, under the header. It closes with this state.</summary>
    protected T Show<T>(T page) where T : Context => Own(Scene.Object.OpenWindow(page));

    /// <summary>Opens a window over the header. It closes with this state.</summary>
    protected T ShowOver<T>(T window, string? view = null) where T : Context => Own(Hub.OverContentParent.OpenWindow(window, view));

    T Own<T>(T window) where T : Context
    {
        windows.RemoveAll(static old => !old.IsOnScreen);
        if (IsCurrent) windows.Add(window);
        else window.Close();
        return window;
    }

    IEnumerator TooLate(IEnumerator routine)
    {
        Log.Warning($"{GetType().Name} has been left, and doesn't start {routine}.");
        yield break;
    }

    sealed class RoutineHost : Component;
}
