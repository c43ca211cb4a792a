namespace Quillmoor.Engine;

/// <summary>A component that listens to the pointer, and so makes its object take hits.</summary>
public interface IPointerHandler;

/// <summary>A press goes to the nearest object with any of these, at or above the one that was hit.</summary>
public interface IPressHandler : IPointerHandler
{
    /// <summary>What its object shows while the pointer is at this point. Of several handlers, the quietest has its way.</summary>
    Hover HoverAt(Vector2 point) => Hover.Raised;
}

/// <summary>Hears the pointer go down on its object.</summary>
public interface IPointerDown : IPressHandler
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>Hears a press end: on release, wherever that is, or as soon as another object takes it over as a drag.</summary>
public interface IPointerUp : IPressHandler
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Hears a press that is released on its object and dragged nothing.</summary>
public interface IPointerClick : IPressHandler
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Hears the pointer come over its object or a child of it.</summary>
public interface IPointerEnter : IPointerHandler
{
    void OnPointerEnter(PointerEvent pointer);
}

/// <summary>Hears where the pointer is, while it is over its object or a child of it.</summary>
public interface IPointerMove : IPointerHandler
{
    void OnPointerMove(PointerEvent pointer);
}

/// <summary>Hears the pointer leave its object and all children of it.</summary>
public interface IPointerExit : IPointerHandler
{
    void OnPointerExit(PointerEvent pointer);
}

/// <summary>Follows a drag that starts on its object or on a child that takes none.</summary>
public interface IDrag : IPointerHandler
{
    /// <summary>No leaves the drag to the objects around this one.</summary>
    bool TakesDrag(PointerEvent pointer) => true;

    void OnBeginDrag(PointerEvent pointer);
    void OnDrag(PointerEvent pointer);
    void OnEndDrag(PointerEvent pointer);
}

/// <summary>Hears a drag end over its object.</summary>
public interface IDrop : IPointerHandler
{
    void OnDrop(PointerEvent pointer);
}

/// <summary>Hears the wheel turn over its object.</summary>
public interface IWheel : IPointerHandler
{
    /// <param name="notches">Positive towards the right and the bottom.</param>
    /// <returns>No leaves the turn to the objects around this one.</returns>
    bool OnWheel(Vector2 notches);
}
