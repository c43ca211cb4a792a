using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>A sprite at a size in pixels, tinted. With a border, only the parts between its corners are stretched.</summary>
readonly record struct SpriteStamp(Sprite Sprite, int Width, int Height, Color? Tint, Insets Border, float PixelsPerUnit) : IStamp
{
    public Sprite Original => Sprite;

    // Hashing all of it would take longer than recording the picture; a sprite is seldom kept twice at one width.
    public override int GetHashCode() => HashCode.Combine(Sprite, Width, Tint);

    public SKImage Render()
    {
        if (Sprite.TakeScaledAhead(this) is { } ready) return ready;
        var alpha = Sprite.Pixels.AlphaType == SKAlphaType.Opaque ? SKAlphaType.Opaque : SKAlphaType.Premul;
        return Offscreen.RenderInStrips(Width, Height, alpha, Draw);
    }

    void Draw(SKCanvas sheet)
    {
        using var paint = new SKPaint();
        // A picture of one colour is a stencil and takes the tint as it is; all others are multiplied by it.
        using var filter = Tint is { } tint
            ? SKColorFilter.CreateBlendMode(tint.ToSkia(), Sprite.IsStencil ? SKBlendMode.SrcIn : SKBlendMode.Modulate)
            : null;
        paint.ColorFilter = filter;
        if (Border == default) sheet.DrawImage(Sprite.Pixels, SKRect.Create(Width, Height), Sampling(), paint);
        else DrawInNineParts(sheet, paint);
    }

    SKSamplingOptions Sampling() => Width * 2 < Sprite.Pixels.Width
        ? new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        : new SKSamplingOptions(SKFilterMode.Linear);

    void DrawInNineParts(SKCanvas sheet, SKPaint paint)
    {
        var middle = new Rect(Vector2.Zero, Sprite.Size).Inside(Border).Transformed(Matrix3x2.CreateScale(Sprite.PixelsPerUnit));
        float scale = PixelsPerUnit / Sprite.PixelsPerUnit;
        sheet.Scale(scale);
        var whole = SKRect.Create(Width / scale, Height / scale);
        sheet.DrawImageNinePatch(Sprite.Pixels, SKRectI.Round(middle.ToSkia()), whole, SKFilterMode.Linear, paint);
    }
}
