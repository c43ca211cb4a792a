namespace Quillmoor.DataBind;

/// <summary>Tells a short press from a long one, and how far the long one has come. A drag is neither.</summary>
public class ButtonLongPressEventCommand : Command, IPointerDown, IPointerUp
{
    Coroutine? pressCorutine;
    PointerEvent? finger;
    bool takesPresses = true;
    bool isPressDown;

    [PathTo(ModelMember.Event)] public string ShortPressPath { get; set; } = "";

    /// <summary>Raised in each frame of a press with a number that rises to 1, and with 0 when it begins and ends.</summary>
    /// <remarks>The view model need not know this event: a <see cref="UILongPressRing"/> may be all that listens.</remarks>
    public string LongPressProgressPath { get; set; } = "";

    [PathTo(ModelMember.Event)] public string LongPressPath { get; set; } = "";

    /// <summary>In seconds of game time.</summary>
    public float PressTime { get; set; } = 0.5f;

    /// <summary>The latest press has become a long one.</summary>
    public bool HasFired { get; private set; }

    /// <summary>Off, it leaves the pointer to a component that drives the press itself.</summary>
    public void SetEnabled(bool enabled) => takesPresses = enabled;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (takesPresses) Begin(pointer);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!takesPresses) return;
        if (isPressDown && !pointer.WasDragged) InvokeShortPress();
        ResetLongPress();
    }

    public void InvokeShortPress() => RaisePress(ShortPressPath);

    public void StartLongPressProcess() => Begin(null);

    public void ResetLongPress()
    {
        isPressDown = false;
        StopCoroutine(pressCorutine);
        RaiseProgress(0);
    }

    /// <summary>The press stops counting with its element hidden, and the ring would stay half filled until the release.</summary>
    protected override void OnDisable()
    {
        if (isPressDown && !IsDestroyed) ResetLongPress();
    }

    protected virtual void RaisePress(string path) => Raise(path);

    protected virtual void OnLongPress() => RaisePress(LongPressPath);

    // Not by Raise: the number is never cut off, and it is no mistake if nobody listens.
    void RaiseProgress(float progress)
    {
        if (LongPressProgressPath == "") return;
        var target = ModelPath.Parse(LongPressProgressPath);
        target.HolderFrom(Holder)?.Invoke(target.Name, progress);
    }

    void Begin(PointerEvent? pointer)
    {
        finger = pointer;
        HasFired = false;
        isPressDown = true;
        StopCoroutine(pressCorutine);
        pressCorutine = StartCoroutine(Press());
    }

    IEnumerator Press()
    {
        double start = Time.Elapsed;
        for (var held = new WaitForSeconds(PressTime); held.KeepWaiting;)
        {
            RaiseProgress(finger is { WasDragged: true } ? 0 : (float)((Time.Elapsed - start) / PressTime));
            yield return null;
        }
        RaiseProgress(0);
        HasFired = isPressDown && finger is not { WasDragged: true };
        isPressDown = false;
        if (HasFired) OnLongPress();
    }
}

/// <summary>A short or long press that passes on the view model that its element shows.</summary>
public sealed class ButtonLongPressContextEventCommand : ButtonLongPressEventCommand
{
    public event Action? OnLongPressExecuted;

    public void SetLongPressExecutedEvent(Action? callback) => OnLongPressExecuted = callback;

    protected override void RaisePress(string path) => RaiseWithContext(path);

    protected override void OnLongPress()
    {
        base.OnLongPress();
        OnLongPressExecuted.SafeInvoke();
    }
}
