namespace Quillmoor.Shell;

/// <summary>
/// One step of a scene: it does its work when entered, and asks its owner for the next. What it runs and shows ends when it is left,
/// so a late answer never opens a page over the next.
/// </summary>
public abstract class StateBase<TOwner>(TOwner owner) where TOwner : IStateOwner
{
    readonly List<Context> windows = [];
    readonly PeriodWatch hours = PeriodWatch.FromNow(TimeSpan.FromHours(1));
    Coroutine? renewal;
    RoutineHost? host;
    int loads;
    bool isOverdue;

    public TOwner Owner { get; } = owner;

    /// <summary>True from the start of <see cref="OnEnter"/> to the end of <see cref="OnExit"/>.</summary>
    public bool IsCurrent { get; private set; }

    /// <summary>How often what the player owns had been fetched again when <see cref="OnRefetched"/> last ran. Null before the first entry.</summary>
    internal int? ShownRefetches { get; set; }

    /// <summary>For the views and routines that outlast this state.</summary>
    protected SceneBase Scene => Owner.Scene;

    /// <summary>To hand to a view model or helper that starts routines of its own: they end as those of <see cref="Run"/> do.</summary>
    protected Component Host => host ??= Scene.Object.Add(new RoutineHost());

    public void Enter(object? argument)
    {
        IsCurrent = true;
        ShownRefetches ??= CacheEvents.Instance.Refetches;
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
        if (hours.HasTurned() || (isOverdue && CanRenew)) Renew();

        // What it showed may be over, and the player led away.
        if (!IsCurrent) return;
        if (ShownRefetches != CacheEvents.Instance.Refetches && !Hub.Connecting.IsActive)
        {
            ShownRefetches = CacheEvents.Instance.Refetches;
            OnRefetched();
        }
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
    /// Asks the server for what the page shows, and shows it. It runs for <see cref="Load"/>, and by itself on each full hour, perhaps
    /// one that has begun behind another state: events, seasons and days turn only then. Whoever reads a list stays where they are if it
    /// is given by <c>Renew</c>; to go to its top, <c>Clear</c> it before the load.
    /// </summary>
    protected virtual IEnumerator Fetch(PageCalls calls)
    {
        yield break;
    }

    /// <summary>Whether the page may be fetched behind the player's back just now. If not, that is done as soon as it may.</summary>
    protected virtual bool CanRenew => true;

    /// <summary>
    /// Another device may have changed what the player owns: it has been fetched again, perhaps behind another state. A page that shows
    /// any of it shows it anew. This waits for the answer to what the player has asked for: that may be the change, and tells of it better.
    /// </summary>
    protected virtual void OnRefetched() => Renew();

    /// <summary>Fetches the page for a player who waits for it: one that opens, or turns to another list.</summary>
    protected IEnumerator Load()
    {
        StopRenewal();
        hours.Restart();
        isOverdue = false;
        loads++;
        try
        {
            using (new ConnectingScope()) yield return Fetch(new PageCalls(hours, isSilent: false));
        }
        finally
        {
            loads--;
        }
    }

    /// <summary>Fetches the page behind the player's back. What stands there stays in use meanwhile.</summary>
    protected void Renew()
    {
        isOverdue = !CanRenew;
        if (isOverdue) return;
        if (renewal is null or { IsDone: true }) renewal = Run(FetchAgain());
        else hours.TryAgain();
    }

    // What a load that is under way brings may be out of date already.
    IEnumerator FetchAgain()
    {
        yield return new WaitWhile(() => loads > 0);
        yield return Fetch(new PageCalls(hours, isSilent: true));
    }

    /// <summary>For a player who turns the page or leaves it for a while: what was on its way to it must not come late.</summary>
    protected void StopRenewal() => renewal?.Stop();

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
