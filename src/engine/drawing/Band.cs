using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Somebody else's pixels in BGRA order; the pitch is the length of a row in bytes.</summary>
public readonly record struct PixelBuffer(nint Pixels, int Width, int Height, int Pitch);

/// <summary>Rows of pixels that follow each other.</summary>
public readonly record struct PixelRows(int Top, int Height);

/// <summary>A strip of the screen: the unit that is found changed and drawn again, by one core.</summary>
sealed class Band : IDisposable
{
    /// <summary>Soft edges differ a little at the seams, so another height gives other pictures.</summary>
    public const int Height = 64;

    readonly SKSurface surface;
    readonly SKCanvas canvas;

    public Band(PixelBuffer buffer, int top)
    {
        Rows = new PixelRows(top, Math.Min(Height, buffer.Height - top));
        var format = new SKImageInfo(buffer.Width, Rows.Height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        surface = SKSurface.Create(format, buffer.Pixels + top * buffer.Pitch, buffer.Pitch);
        canvas = surface.Canvas;
        canvas.Translate(0, -top);
    }

    public PixelRows Rows { get; }

    /// <summary>Of all that should show in the band.</summary>
    public Fingerprint Wanted { get; set; }

    /// <summary>Of what its pixels hold.</summary>
    public Fingerprint? Drawn { get; set; }

    public bool HasChanged => Wanted != Drawn;

    /// <summary>What is to be played into it; it is shared with other bands.</summary>
    public SKPicture? Recording { get; set; }

    public void Draw()
    {
        if (Recording is null) return;
        canvas.DrawPicture(Recording);
        Drawn = Wanted;
    }

    public void Dispose() => surface.Dispose();
}
