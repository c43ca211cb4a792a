/*
 * Turns each gesture event into a short text and a running count, both written by Hear. Drags take
 * another way: they come from the cell itself, which TakeCell hooks up once the Cell property
 * changes.
 */
namespace Quillmoor.Screens;

/// <summary>Says which event it has heard last, and counts them.</summary>
public sealed partial class GalleryGesturesContext : Context
{
    public GalleryGesturesContext() => CellProperty.OnValueChangedEvent += _ => TakeCell();

    [PropertyName] public partial string Heard { get; private set; } = "…";
    [PropertyName] public partial int Count { get; private set; }
    [PropertyName] public partial DragAndDropContent? Cell { get; }

    [EventMethod] void Tap() => Hear("Tap");
    [EventMethod] void Hold() => Hear("Hold");
    [EventMethod] void Repeat() => Hear("Repeat");
    [EventMethod] void Turn(int page) => Hear($"Turn {page}");
    [EventMethod] void Pick(Context shown) => Hear("Pick");
    [EventMethod] void Enter(Context shown) => Hear("Enter");
    [EventMethod] void Leave(Context shown) => Hear("Leave");
    [EventMethod] void Drop(Context shown, SceneObject dropped) => Hear($"Drop {dropped.Name}");

    void TakeCell()
    {
        // Does nothing if there is no cell or its element lacks the long press command, as SetId
        // needs that command.
        if (Cell?.Object.Get<ButtonLongPressContextEventCommand>() is not { } longPress) return;
        Cell.SetId(1, longPress);
        // The casts cut off fractions: 12.9 is shown as 12.
        Cell.OnDragged += (_, position) => Hear($"Dragged {(int)position.X} {(int)position.Y}");
    }

    void Hear(string what) => (Heard, Count) = (what, Count + 1);
}
