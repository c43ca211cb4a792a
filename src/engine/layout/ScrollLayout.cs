namespace Quillmoor.Engine;

/// <summary>Lets its child be larger than itself. <see cref="SceneObject.ScrollOffset"/> says which part shows.</summary>
public sealed class ScrollLayout : Layout
{
    Vector2 contentSize;

    /// <summary>The child with the padding around it, which scrolls along.</summary>
    public Vector2 ContentSize
    {
        get
        {
            Owner?.EnsurePlaced();
            return contentSize;
        }
    }

    protected internal override float MeasureWidth()
    {
        float width = 0;
        foreach (var child in Members()) width = Math.Max(width, child.MeasureWidth());
        return width + Padding.Horizontal;
    }

    protected internal override float MeasureHeight(float width)
    {
        float height = 0;
        foreach (var child in Members()) height = Math.Max(height, child.MeasureHeight(WidthOf(child, width - Padding.Horizontal)));
        return height + Padding.Vertical;
    }

    protected internal override void Arrange(Vector2 size)
    {
        var room = new Rect(Vector2.Zero, size).Inside(Padding);
        var largest = Vector2.Zero;
        foreach (var child in Members())
        {
            float width = WidthOf(child, room.Width);
            var own = new Vector2(width, HeightIn(child, room.Height, width));
            child.PlaceAt(new Rect(room.Corner, own));
            largest = Vector2.Max(largest, own);
        }
        contentSize = largest + new Vector2(Padding.Horizontal, Padding.Vertical);
    }

    static float WidthOf(SceneObject child, float room) =>
        child.Width.Kind == LengthKind.Auto ? child.MeasureWidth() : WidthIn(child, Math.Max(0, room), stretch: true);
}
