namespace Quillmoor.Engine;

/// <summary>Places each child freely, where its own <see cref="SceneObject.At"/> says.</summary>
public sealed class BoxLayout : Layout
{
    protected internal override float MeasureWidth()
    {
        float width = 0;
        foreach (var child in Members())
            width = Math.Max(width, Inwards(child.At.Anchor.X, child.At.Offset.X) + child.MeasureWidth() + child.Width.Spare);
        return width;
    }

    protected internal override float MeasureHeight(float width)
    {
        float height = 0;
        foreach (var child in Members())
        {
            float own = child.MeasureHeight(FreeWidth(child, width));
            height = Math.Max(height, Inwards(child.At.Anchor.Y, child.At.Offset.Y) + own + child.Height.Spare);
        }
        return height;
    }

    protected internal override void Arrange(Vector2 size)
    {
        foreach (var child in Members()) PlaceFreely(child, size);
    }

    internal static void PlaceFreely(SceneObject child, Vector2 room)
    {
        var (anchor, offset) = child.At;
        float width = FreeWidth(child, room.X);
        var size = new Vector2(width, HeightIn(child, room.Y - Inwards(anchor.Y, offset.Y), width));
        child.PlaceAt(new Rect(anchor * room + offset - (child.Pivot ?? anchor) * size, size));
    }

    static float FreeWidth(SceneObject child, float room) => child.Width.IsRest
        ? Math.Max(0, room - Inwards(child.At.Anchor.X, child.At.Offset.X) - child.Width.Spare)
        : child.MeasureWidth();

    /// <summary>The distance from the edge that a child counts from; from the middle it has all the room.</summary>
    static float Inwards(float anchor, float offset) => anchor switch { 0 => offset, 1 => -offset, _ => 0 };
}
