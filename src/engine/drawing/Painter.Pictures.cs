using SkiaSharp;

namespace Quillmoor.Engine;

// Sprites and surfaces, copied from pictures that were made once for their size.
public sealed partial class Painter
{
    /// <summary>Larger pictures are scaled from a smaller one instead of being kept at their full size.</summary>
    const float LargestStamp = 4096;

    /// <summary>The smallest halved copy to scale from. A picture that grows from nothing would otherwise need ever smaller ones.</summary>
    const float SmallestToScaleFrom = 16;

    /// <summary>After the second halving outlines are a pixel thin, and pale if a copy shows at its own size, but between the pixels.</summary>
    const float RoomForThinOutlines = 1.25f;

    /// <summary>How much of itself is added to a picture that is lit.</summary>
    const float Brightening = 0.12f;

    /// <summary>In pixels a unit, with all that enlarges what is painted now.</summary>
    float Scale => new Vector2(toPixels.M11, toPixels.M12).Length();

    internal bool KeepsPictures { get => sprites.KeepsPictures; set => sprites.KeepsPictures = surfaces.KeepsPictures = value; }

    /// <summary>How much the copies of pictures may take, and those of surfaces too.</summary>
    internal long BytesForCopies { set => sprites.BudgetBytes = surfaces.BudgetBytes = value; }

    /// <summary>Fills the area with a sprite.</summary>
    public void Sprite(Sprite sprite, Rect area, Color? tint = null, Blend blend = Blend.Normal)
    {
        if (area.IsEmpty) return;
        bool isEnlarged = Scale > pixelsPerUnit * 1.1f;
        var image = Prepared(sprite, isEnlarged ? SizeToScaleFrom(sprite, area.Size) : PixelSize(area.Size), tint);
        var opacity = Color.White with { A = tint?.A ?? 255 };
        Stamp(image, area, InkOf(opacity, blend: blend), bend);
        if (IsLit) Stamp(image, area, InkOf(opacity.Faded(Brightening), blend: Blend.Additive), bend);
    }

    /// <summary>One of many small sprites whose size changes all the time, such as a particle. The turn is in degrees, clockwise.</summary>
    public void Sprite(Sprite sprite, Vector2 center, Vector2 size, float turn, Color color, Blend blend = Blend.Normal)
    {
        var own = Matrix3x2.CreateRotation(float.DegreesToRadians(turn)) * Matrix3x2.CreateTranslation(center);
        var tinted = InkOf(Color.White with { A = color.A }, blend: blend);
        var image = Prepared(sprite, SizeToScaleFrom(sprite, size), Coarse(color));
        recording.Add(new DrawCall(DrawKind.Picture, own * toPixels, Rect.Around(default, size), tinted, image));
    }

    public void Surface(in Surface surface, Rect area)
    {
        if (area.IsEmpty || !surface.Shows) return;
        if (IsLit) Lay(surface.Hovered(), area);
        else Lay(surface, area);
    }

    /// <summary>Drops the stamps that a drawing of the whole screen does not use.</summary>
    internal void Sweep(Action drawAll)
    {
        sprites.BeginSweep();
        surfaces.BeginSweep();
        drawAll();
        sprites.EndSweep();
        surfaces.EndSweep();
    }

    void Lay(in Surface surface, Rect area)
    {
        if (IsFlat(surface) || area.Height * pixelsPerUnit > LargestStamp)
        {
            Fill(area, surface.Corners, surface.Fill ?? Color.Clear);
            return;
        }
        var size = PixelSize(area.Size);
        var stamp = new SurfaceStamp(surface, (int)size.X, (int)size.Y, pixelsPerUnit);
        var image = surfaces[stamp];
        var reach = new Rect(area.Corner - stamp.Origin / pixelsPerUnit, new Vector2(image.Width, image.Height) / pixelsPerUnit);
        Stamp(image, reach, InkOf(Color.White));
    }

    static bool IsFlat(in Surface surface) =>
        surface.Fill is { } fill && surface == new Surface { Fill = fill.Top, Corners = surface.Corners };

    /// <summary>A colour that glides would make a new tinted picture at every step; sixteen steps a part look the same.</summary>
    static Color Coarse(Color color)
    {
        return new Color(Step(color.R), Step(color.G), Step(color.B));

        static byte Step(byte part) => (byte)((part + 8) / 17 * 17);
    }

    /// <summary>
    /// For what shows at another size in every frame: all its pixels, halved for as long as the screen takes no more.
    /// Scaling by more than half skips pixels, which breaks thin outlines.
    /// </summary>
    Vector2 SizeToScaleFrom(Sprite sprite, Vector2 size)
    {
        var (enough, half, needed) = (sprite.PixelSize, Vector2.Round(sprite.PixelSize / 2), size * Scale);
        while (needed.X <= half.X && needed.Y <= half.Y && MathF.Min(half.X, half.Y) >= SmallestToScaleFrom)
            (enough, half, needed) = (half, Vector2.Round(half / 2), size * Scale * RoomForThinOutlines);
        return enough;
    }

    Vector2 PixelSize(Vector2 size) => Vector2.Clamp(Vector2.Round(size * pixelsPerUnit), Vector2.One, new Vector2(LargestStamp));

    SKImage Prepared(Sprite sprite, Vector2 size, Color? tint)
    {
        tint = tint is { } color ? color with { A = 255 } : null;
        if (tint == Color.White && !sprite.IsStencil) tint = null;
        if (tint is null && size == sprite.PixelSize) return sprite.Pixels;
        return sprites[new SpriteStamp(sprite, (int)size.X, (int)size.Y, tint)];
    }

    void Stamp(SKImage image, Rect area, in Ink ink, Bend? bend = null)
    {
        bool isFitting = Vector2.Round(area.Size * pixelsPerUnit) == new Vector2(image.Width, image.Height);
        if (bend is not null || !isFitting || !IsUpright(toPixels, pixelsPerUnit))
        {
            recording.Add(new DrawCall(DrawKind.Picture, toPixels, area, ink, image, Bend: bend));
            return;
        }
        var corner = Vector2.Round(Vector2.Transform(area.Corner, toPixels));
        recording.Add(new DrawCall(DrawKind.Copy, Matrix3x2.Identity, new Rect(corner, default), ink, image));
    }
}
