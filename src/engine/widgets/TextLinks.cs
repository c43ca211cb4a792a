namespace Quillmoor.Engine;

/// <summary>Makes the links in its object's text things to point at and to tap. The words around them are not.</summary>
public abstract class TextLinks : Component, IPointerMove, IPointerClick
{
    public Hover HoverAt(Vector2 point) => LinkAt(point) is null ? Hover.None : Hover.Lit;

    public void OnPointerMove(PointerEvent pointer) => Object.Get<Label>()?.PointedLink = LinkAt(pointer.Position);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (LinkAt(pointer.Position) is { } link) Follow(link);
    }

    protected abstract void Follow(string link);

    string? LinkAt(Vector2 point) => Object.Get<Label>()?.LinkAt(Object.FromCanvas(point));
}
