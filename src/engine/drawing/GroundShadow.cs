namespace Quillmoor.Engine;

/// <summary>
/// What an object throws on the ground. It lies under the object's picture, follows it to the sides, and shrinks a little while the
/// object is in the air, but neither hops nor turns nor bends with it.
/// </summary>
public sealed class GroundShadow : Graphic
{
    const float ShrinkingByHeight = 0.6f, HighestThatCounts = 0.6f;

    public Sprite? Sprite { get; set => Change(ref field, value); }

    /// <summary>Where it lies while the object stands, in widths and heights of the object.</summary>
    public Rect Place { get; set => Change(ref field, value); }

    /// <summary>Around the object. Whatever hops or turns inside it has left the ground; what moves it moves the ground.</summary>
    public SceneObject? Ground { get; set; }

    /// <summary>How far the sun throws it, in the ground's units.</summary>
    public Vector2 Throw { get; set => Change(ref field, value); }

    /// <summary>How far the object has hopped off the ground, in its own heights.</summary>
    public float Height
    {
        get
        {
            float way = 0;
            for (var around = Object; around is not null && around != Ground; around = around.Parent) way -= around.Y;
            return Object.PlacedRect.Height is > 0 and var own ? way / own : 0;
        }
    }

    protected internal override Rect Bounds =>
        Sprite is null ? default : new Rect(Place.Corner * Object.PlacedRect.Size, Place.Size * Object.PlacedRect.Size);

    protected internal override void Paint(Painter painter)
    {
        if (Sprite is not null) painter.Sprite(Sprite, Bounds, Tint);
    }

    /// <summary>From the object's own points to pixels, as if it stood.</summary>
    internal Matrix3x2 OnGround(in Matrix3x2 toPixels)
    {
        var (moved, standing) = (Matrix3x2.Identity, Matrix3x2.Identity);
        for (var around = Object; around is not null && around != Ground; around = around.Parent)
        {
            moved *= around.LocalToParent();
            standing *= around.LocalToParentOnGround();
        }
        if ((moved == standing && Throw == default) || !Matrix3x2.Invert(moved, out var back)) return toPixels;

        var size = Object.PlacedRect.Size;
        var way = Vector2.Transform(size / 2, moved) - Vector2.Transform(size / 2, standing);
        standing.Translation += Throw + new Vector2(way.X, 0);
        float height = Math.Clamp(-way.Y / size.Y, 0, HighestThatCounts);
        return Matrix3x2.CreateScale(1 - ShrinkingByHeight * height, Bounds.Center) * standing * back * toPixels;
    }
}
