namespace Quillmoor.DataBind;

/// <summary>Raises its event, with the view model that its element shows, when the pointer comes over it.</summary>
public sealed class PointerEnterEventContextCommand : Command, IPointerEnter
{
    public void OnPointerEnter(PointerEvent pointer) => RaiseWithContext(Path);
}

/// <summary>Raises its event, with the view model that its element shows, when the pointer leaves it.</summary>
public sealed class PointerExitEventContextCommand : Command, IPointerExit
{
    public void OnPointerExit(PointerEvent pointer) => RaiseWithContext(Path);
}

/// <summary>Raises its event when a drag begins. Its element follows the pointer above all others, and glides home when let go.</summary>
public sealed class DragEventContextCommand : Command, IDrag
{
    const float HomeSeconds = 0.2f;

    Tween? goingHome;

    public void OnBeginDrag(PointerEvent pointer)
    {
        goingHome?.Kill();
        Object.IsLifted = true;
        RaiseWithContext(Path);
    }

    public void OnDrag(PointerEvent pointer)
    {
        var center = Object.CanvasRect.Center;
        var way = Object.Parent is { } parent ? parent.FromCanvas(pointer.Position) - parent.FromCanvas(center) : pointer.Position - center;
        Object.Shift += way;
    }

    public void OnEndDrag(PointerEvent pointer) =>
        goingHome = Object.TweenShift(Vector2.Zero, HomeSeconds).OnComplete(() => Object.IsLifted = false);
}

/// <summary>
/// Raises its event when something is dropped on its element: with the view model that it shows, and the dropped element.
/// </summary>
public sealed class DropEventContextCommand : Command, IDrop
{
    public void OnDrop(PointerEvent pointer)
    {
        if (Shown is { } model) Execute(model, pointer.Dragged);
    }
}
