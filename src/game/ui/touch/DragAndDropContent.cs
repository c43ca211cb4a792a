namespace Quillmoor.UI;

/// <summary>Where a tap ends and a long press or a drag begins, for every <see cref="DragAndDropContent"/>.</summary>
public sealed class DragLimits : Singleton<DragLimits>
{
    public int FrameCountForLongPress { get; set; } = 5;

    /// <summary>The distance from its place from which a cell counts as moved.</summary>
    public int DragThreshold { get; set; } = 50;
}

/// <summary>
/// Lets a cell that takes taps and long presses be dragged as well. It drives the cell's long-press command itself.
/// A cell that is let go far enough away says where; it always jumps back, and the listener rearranges the data.
/// </summary>
public sealed class DragAndDropContent : Component, IPointerDown, IPointerUp, IDrag, IUpdate
{
    readonly DragLimits limits = DragLimits.Instance;
    ButtonLongPressContextEventCommand? command;
    Vector2 home;
    int homeIndex, framesDown;
    bool isCounting, isDragged, wasLongPress;

    /// <summary>The cell's id, and its anchored position at the drop.</summary>
    public delegate void DraggedEvent(int id, Vector2 position);

    public event DraggedEvent? OnDragged;

    public int Id { get; private set; }

    bool IsAway => DistanceFrom(Object.AnchoredPosition) >= limits.DragThreshold;

    public static void SetDebugFrameCountForLongPress(int count) => DragLimits.Instance.FrameCountForLongPress = count;

    public static void SetDebugDragThreshold(int threshold) => DragLimits.Instance.DragThreshold = threshold;

    /// <summary>Takes where the cell stands now for its place.</summary>
    public void InitPosition() => (home, homeIndex) = (Object.AnchoredPosition, Object.SiblingIndex);

    public void SetId(int id, ButtonLongPressContextEventCommand longPress)
    {
        Id = id;
        command = longPress;
        command.SetEnabled(false);
        command.SetLongPressExecutedEvent(OnLongPressSucceeded);
    }

    /// <summary>From the cell's place, wherever it has been dragged.</summary>
    public float DistanceFrom(Vector2 target) => Vector2.Distance(home, target);

    public void OnPointerDown(PointerEvent pointer)
    {
        isCounting = true;
        isDragged = false;
        wasLongPress = false;
        framesDown = 0;
    }

    public void Update()
    {
        if (!isCounting || ++framesDown < limits.FrameCountForLongPress) return;
        isCounting = false;
        if (!IsAway) command?.StartLongPressProcess();
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        isDragged = true;
        Object.SetAsLastSibling();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (wasLongPress) return;
        Object.WorldPosition = Canvas.Current.FlipY(pointer.Position);
        if (IsAway) command?.ResetLongPress();
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        var (droppedAt, wasAway) = (Object.AnchoredPosition, IsAway);
        command?.ResetLongPress();
        // Home first: the listener may give the cell a new place, or destroy it.
        GoHome();
        if (pointer.WasCancelled) return;
        if (wasAway) OnDragged?.Invoke(Id, droppedAt);
        else if (!wasLongPress) command?.InvokeShortPress();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        isCounting = false;
        if (isDragged || wasLongPress) return;
        command?.ResetLongPress();
        if (!pointer.WasDragged) command?.InvokeShortPress();
    }

    protected override void Awake() => InitPosition();

    void OnLongPressSucceeded()
    {
        wasLongPress = true;
        GoHome();
    }

    void GoHome() => (Object.AnchoredPosition, Object.SiblingIndex) = (home, homeIndex);
}
