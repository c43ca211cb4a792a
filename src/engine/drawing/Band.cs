using System.Diagnostics;
using System.Runtime.InteropServices;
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

    static readonly SKColor Background = new(0xFF, 0xF4, 0xDC);

    readonly SKSurface surface;
    readonly SKCanvas sheet;
    readonly Pen pen;

    // The items of the display list that should show in it, and a print of them all.
    readonly List<int> items = [];
    Fingerprint wanted;

    /// <summary>Of what its pixels hold.</summary>
    Fingerprint? drawn;

    public Band(PixelBuffer buffer, int top)
    {
        Rows = new PixelRows(top, Math.Min(Height, buffer.Height - top));
        var format = new SKImageInfo(buffer.Width, Rows.Height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        surface = SKSurface.Create(format, buffer.Pixels + top * buffer.Pitch, buffer.Pitch);
        sheet = surface.Canvas;
        pen = new Pen(sheet, corner: new Vector2(0, top));
    }

    public PixelRows Rows { get; }

    public bool HasChanged => wanted != drawn;

    /// <summary>How long its last drawing took.</summary>
    public TimeSpan Effort { get; private set; }

    public void RemoveItems()
    {
        items.Clear();
        wanted = default;
    }

    /// <summary>Notes an item that shows in it, in front of those before.</summary>
    public void AddItem(int item, ulong fingerprint)
    {
        items.Add(item);
        wanted = wanted.With(fingerprint);
    }

    public void Draw(DisplayList list, Recording recording)
    {
        long start = Stopwatch.GetTimestamp();
        sheet.Clear(Background);
        pen.Draw(CollectionsMarshal.AsSpan(items), list, recording);
        Effort = Stopwatch.GetElapsedTime(start);
    }

    public void Invalidate() => drawn = null;

    public void NoteDrawn() => drawn = wanted;

    public void Dispose()
    {
        pen.Dispose();
        surface.Dispose();
    }
}
