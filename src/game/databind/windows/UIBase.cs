namespace Quillmoor.DataBind;

/// <summary>A window: a panel, dialog or overlay that opens and closes with an animation, and says when.</summary>
public class UIBase : Component
{
    protected const float FadeSeconds = 0.2f;

    Coroutine? process;

    public enum State { Idle, Open, Opened, Close, Closed }

    /// <summary>The window starts hidden, unless it is opened before its start.</summary>
    public bool DefaultClose { get; set; }

    public State CurrentState { get; protected set; }

    /// <summary>Opening or opened.</summary>
    public bool IsOpen => CurrentState is State.Open or State.Opened;

    public Action? OpenEvent { get; set; }
    public Action? OpenedEvent { get; set; }
    public Action? CloseEvent { get; set; }
    public Action? ClosedEvent { get; set; }

    public void Open()
    {
        if (IsOpen || IsDestroyed) return;
        StopCoroutine(process);
        CurrentState = State.Open;
        Object.OpenedAt = Time.UnscaledElapsed;
        Object.SetActive(true);
        Transition(TransitionMode.In)?.Enter();
        // Inside a hidden parent no animation can run. Without this, the window would ignore taps once the parent shows again.
        if (Object.IsActive) process = StartCoroutine(Opening());
        else OpenUnseen();
        OpenEvent.SafeInvoke();
    }

    /// <summary>A window that doesn't show is hidden without an animation, and no <see cref="ClosedEvent"/> follows.</summary>
    public void Close()
    {
        if (CurrentState == State.Close || IsDestroyed) return;
        bool shows = Object.IsActive && !(CurrentState == State.Idle && DefaultClose);
        StopCoroutine(process);
        if (!shows) Object.SetActive(false);
        CurrentState = State.Close;
        Object.Interactable = false;
        Transition(TransitionMode.Out)?.Enter();
        if (shows) process = StartCoroutine(Closing());
        CloseEvent.SafeInvoke();
    }

    protected sealed override void Awake() => OnAwake();

    protected sealed override void Start()
    {
        OnStart();
        if (CurrentState != State.Idle) return;
        if (DefaultClose) SettleClosed();
        else SettleOpened();
    }

    /// <summary>Hidden from outside in the middle of an animation, it is at once what it was about to become.</summary>
    protected override void OnDisable()
    {
        if (IsDestroyed) return;
        if (CurrentState == State.Open) OpenUnseen();
        else if (CurrentState == State.Close) SettleClosed();
    }

    protected virtual void OnAwake() { }

    protected virtual void OnStart() { }

    protected virtual IEnumerator OnOpen()
    {
        if (Transition(TransitionMode.In) is null) Object.Alpha = 0;
        yield return Animate(TransitionMode.In, alpha: 1);
        CurrentState = State.Opened;
        OpenedEvent.SafeInvoke();
    }

    protected virtual IEnumerator OnClose()
    {
        yield return Animate(TransitionMode.Out, alpha: 0);
        CurrentState = State.Closed;
        ClosedEvent.SafeInvoke();
    }

    IEnumerator Animate(TransitionMode mode, float alpha)
    {
        var transition = Transition(mode);
        yield return transition is null ? Object.TweenAlpha(alpha, FadeSeconds).UntilStopped() : transition.Execute();
        transition?.Exit();
    }

    // A handler of the opened event may have closed the window again, and one of the closed event opened it.
    IEnumerator Opening()
    {
        yield return OnOpen();
        if (IsOpen) SettleOpened();
    }

    IEnumerator Closing()
    {
        yield return OnClose();
        if (!IsOpen) SettleClosed();
    }

    /// <summary>Stands as the animation would have left it.</summary>
    void OpenUnseen()
    {
        Object.Alpha = 1;
        Transition(TransitionMode.In)?.Exit();
        SettleOpened();
    }

    void SettleOpened()
    {
        CurrentState = State.Opened;
        Object.Interactable = true;
    }

    void SettleClosed()
    {
        CurrentState = State.Closed;
        Object.Interactable = false;
        Object.Alpha = 1;
        Object.SetActive(false);
    }

    TransitionBase? Transition(TransitionMode mode) =>
        Object.Components.OfType<TransitionBase>().FirstOrDefault(transition => transition.Mode == mode);
}
