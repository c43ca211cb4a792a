namespace Quillmoor.Engine;

/// <summary>Mouse and finger as one. The window or a play feeds it; components hear of it at the start of the next step.</summary>
public sealed partial class Pointer
{
    /// <summary>How far a press may wander, in canvas units, and still be a tap.</summary>
    public const float DragThreshold = 14;

    readonly InputQueue queue = Stage.Service<InputQueue>();
    readonly PointerEvent current = new();
    List<SceneObject> hovered = [];
    (SceneObject? Hit, bool IsInteractable, Rect Place) passedOver;

    // What the press hit and all around it, innermost first. Kept, because a cell may go while its list is still to be dragged.
    List<(SceneObject Object, int TimesHidden)> touched = [];
    int downFrame = -1, upFrame = -1;

    public Vector2 Position => current.Position;

    /// <summary>Where the latest press began.</summary>
    public Vector2 PressPosition => current.PressPosition;

    /// <summary>Where something has last answered a tap, and when, in <see cref="Time.UnscaledElapsed"/>.</summary>
    public (Vector2 Place, double Time) LastTap { get; private set; } = (default, double.NegativeInfinity);

    public bool IsHeld { get; private set; }
    public bool WentDown => downFrame == Time.FrameCount;
    public bool WentUp => upFrame == Time.FrameCount;

    /// <summary>The thing that answers the pointer now; none while it is held.</summary>
    public SceneObject? PointedAt { get; private set; }

    public void Move(Vector2 point) => queue.Add(() => MoveTo(point));
    public void Press(Vector2 point) => queue.Add(() => GoDown(point));
    public void Release(Vector2 point) => queue.Add(() => GoUp(point));

    /// <summary>For a pointer that rests: it counts as moved if what lies under it has changed.</summary>
    public void LookAgain()
    {
        if (StateOf(HitAt(Position)) != passedOver) Move(Position);
    }

    /// <summary>The pointer is over nothing any more: the mouse left the window, or the finger the glass.</summary>
    public void Leave() => queue.Add(() => PassOver(null));

    /// <summary>Ends a press without a click or a drop, as when the window loses the focus.</summary>
    public void Cancel() => queue.Add(CancelPress);

    /// <param name="notches">Positive towards the right and the bottom.</param>
    public void Wheel(Vector2 point, Vector2 notches) => queue.Add(() => TurnWheel(point, notches));

    /// <summary>The topmost object at this point that takes hits, whether it listens or only covers.</summary>
    public SceneObject? HitAt(Vector2 point) => HitTest.TopmostAt(point);

    /// <summary>The object that a tap at this point would reach; null if it is covered, disabled or too new.</summary>
    public SceneObject? TargetAt(Vector2 point) =>
        Listening<IPressHandler>(HitAt(point)) is { } found && !IsUnread(found, point) ? found : null;

    /// <summary>Whether a tap at this point would reach the given object, or the button that it is a part of.</summary>
    public bool Reaches(SceneObject target, Vector2 point) =>
        TargetAt(point) is { } found && found == HitTest.Nearest<IPressHandler>(target);

    /// <summary>A cell or a dialog that has been hidden meanwhile may be back with another meaning.</summary>
    IEnumerable<SceneObject> StillTouched =>
        touched.Where(then => then.Object.IsActive && then.Object.TimesHidden == then.TimesHidden).Select(then => then.Object);

    void MoveTo(Vector2 point)
    {
        if (current.Dragged != null && !StillTouched.Contains(current.Dragged)) CancelPress();
        current.Delta = point - current.Position;
        current.Position = point;
        PassOver(HitTest.TopmostAt(point, current.Dragged));
        if (!IsHeld || current.Delta == Vector2.Zero) return;

        if (!current.WasDragged && Vector2.Distance(point, current.PressPosition) > DragThreshold) BeginDrag();
        if (current.Dragged is { IsActive: true }) Tell<IDrag>(current.Dragged, handler => handler.OnDrag(current));
    }

    void GoDown(Vector2 point)
    {
        CancelPress();
        MoveTo(point);
        var hit = HitAt(point);
        IsHeld = true;
        downFrame = Time.FrameCount;
        PassOver(hit);
        current.PressPosition = point;
        current.WasDragged = false;
        current.WasCancelled = false;
        touched = [.. Outwards(hit).Select(each => (each, each.TimesHidden))];
        var pressed = Listening<IPressHandler>(hit);
        // The end of an edit may take away what was pressed.
        Stage.Service<Keyboard>().KeepFocusOnlyOn(pressed);
        current.Pressed = !CatchMovingScroll() && StillTouched.Contains(pressed) && !IsUnread(pressed, point) ? pressed : null;
        if (current.Pressed == null) vainPress = Time.UnscaledElapsed;
        Tell<IPointerDown>(current.Pressed, handler => handler.OnPointerDown(current));
    }

    /// <summary>A finger that stops a flying list does not mean the cell that happened to pass under it.</summary>
    bool CatchMovingScroll()
    {
        bool wasFlying = false;
        foreach (var each in StillTouched) wasFlying |= each.Get<ScrollView>()?.Catch() == true;
        return wasFlying;
    }

    void BeginDrag()
    {
        current.WasDragged = true;
        current.Dragged = StillTouched.FirstOrDefault(
            candidate => candidate.IsInteractable && HitTest.Handlers<IDrag>(candidate).Any(handler => handler.TakesDrag(current)));
        if (current.Dragged == null) return;

        if (current.Dragged != current.Pressed) EndPress();
        Tell<IDrag>(current.Dragged, handler => handler.OnBeginDrag(current));
    }

    void GoUp(Vector2 point)
    {
        MoveTo(point);
        if (!IsHeld) return;

        IsHeld = false;
        upFrame = Time.FrameCount;
        var hit = HitTest.TopmostAt(point, current.Dragged);
        bool isTap = current.Dragged == null && Listening<IPressHandler>(hit) == current.Pressed && StillTouched.Contains(current.Pressed);
        var clicked = isTap ? current.Pressed : null;
        // What was covered, disabled, hidden or left under the finger must not take the release for a tap.
        current.WasDragged |= clicked == null;
        EndPress();
        if (clicked != null) LastTap = (current.PressPosition, Time.UnscaledElapsed);
        Tell<IPointerClick>(clicked, handler => handler.OnPointerClick(current));
        if (current.Dragged != null && current.Dragged.Get<ScrollView>() == null)
            Tell<IDrop>(Listening<IDrop>(hit), handler => handler.OnDrop(current));
        EndDrag();
    }

    void CancelPress()
    {
        if (!IsHeld) return;
        IsHeld = false;
        upFrame = Time.FrameCount;
        current.WasDragged = true;
        current.WasCancelled = true;
        EndPress();
        EndDrag();
    }

    void EndPress()
    {
        Tell<IPointerUp>(current.Pressed, handler => handler.OnPointerUp(current));
        current.Pressed = null;
    }

    void EndDrag()
    {
        Tell<IDrag>(current.Dragged, handler => handler.OnEndDrag(current));
        current.Dragged = null;
        // It would keep a whole scene in memory until the next press.
        touched = [];
    }

    void PassOver(SceneObject? hit)
    {
        var before = hovered;
        passedOver = IsHeld ? default : StateOf(hit);
        hovered = [.. Outwards(hit).Where(candidate => candidate.IsInteractable)];
        foreach (var left in before.Except(hovered)) Tell<IPointerExit>(left, handler => handler.OnPointerExit(current));
        foreach (var entered in hovered.Except(before)) Tell<IPointerEnter>(entered, handler => handler.OnPointerEnter(current));
        foreach (var under in hovered) Tell<IPointerMove>(under, handler => handler.OnPointerMove(current));
        PointAt(IsHeld ? null : Listening<IPressHandler>(hit));
    }

    static (SceneObject?, bool, Rect) StateOf(SceneObject? hit) => hit is null ? default : (hit, hit.IsInteractable, hit.CanvasRect);

    void PointAt(SceneObject? target)
    {
        var hover = target is null or { IsDestroyed: true }
            ? Hover.None
            : HitTest.Handlers<IPressHandler>(target).Min(handler => handler.HoverAt(Position));
        if (PointedAt != target) PointedAt?.Hover = Hover.None;
        target?.Hover = hover;
        PointedAt = hover == Hover.None ? null : target;
    }

    void TurnWheel(Vector2 point, Vector2 notches)
    {
        foreach (var candidate in Outwards(HitAt(point)))
            if (candidate.IsInteractable && HitTest.Handlers<IWheel>(candidate).Any(handler => handler.OnWheel(notches))) return;
    }

    /// <summary>A disabled button keeps the tap to itself: the cell around it does not get it instead.</summary>
    static SceneObject? Listening<T>(SceneObject? hit) where T : class =>
        HitTest.Nearest<T>(hit) is { IsInteractable: true } found ? found : null;

    static IEnumerable<SceneObject> Outwards(SceneObject? start)
    {
        for (var next = start; next is { IsDestroyed: false }; next = next.Parent) yield return next;
    }

    static void Tell<T>(SceneObject? target, Action<T> tell) where T : class
    {
        foreach (var handler in HitTest.Handlers<T>(target)) Log.Guard(handler, tell);
    }
}
