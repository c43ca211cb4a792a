using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>A sprite at a size in pixels, tinted.</summary>
readonly record struct SpriteStamp(Sprite Sprite, int Width, int Height, Color? Tint) : IStamp
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    public Sprite Original => Sprite;

    // Hashing all of it would take longer than recording the picture; a sprite is seldom kept twice at one width.
    public override int GetHashCode() => HashCode.Combine(Sprite, Width, Tint);

    public SKImage Render()
    {
        if (Sprite.TakeScaledAhead(this) is { } ready) return ready;
        var pixels = Sprite.PixelsFor(Width, Height);
        var alpha = pixels.AlphaType == SKAlphaType.Opaque ? SKAlphaType.Opaque : SKAlphaType.Premul;
        var stamp = this;
        using var halved = Halved(pixels, alpha);
        return Offscreen.RenderInStrips(Width, Height, alpha, sheet => stamp.Draw(sheet, halved ?? pixels));
    }

    /// <summary>
    /// Scaling mixes four pixels at most, and would skip the rest of a picture that is more than twice as large.
    /// Skia's own way with such pictures takes ten times as long, which shows where a large effect begins.
    /// </summary>
    SKImage? Halved(SKImage pixels, SKAlphaType alpha)
    {
        SKImage? halved = null;
        var (width, height) = (pixels.Width, pixels.Height);
        while (width / 2 > Width || height / 2 > Height)
        {
            if (width / 2 > Width) width /= 2;
            if (height / 2 > Height) height /= 2;
            using var larger = halved;
            var source = larger ?? pixels;
            var area = SKRect.Create(width, height);
            halved = Offscreen.RenderInStrips(width, height, alpha, sheet => sheet.DrawImage(source, area, Smooth));
        }
        return halved;
    }

    void Draw(SKCanvas sheet, SKImage pixels)
    {
        using var paint = new SKPaint();
        // A picture of one colour is a stencil and takes the tint as it is; all others are multiplied by it.
        using var filter = Tint is { } tint
            ? SKColorFilter.CreateBlendMode(tint.ToSkia(), Sprite.IsStencil ? SKBlendMode.SrcIn : SKBlendMode.Modulate)
            : null;
        paint.ColorFilter = filter;
        sheet.DrawImage(pixels, SKRect.Create(Width, Height), Smooth, paint);
    }
}
