/*
 * Draws into a bitmap in memory and turns it into an image. Both ways in go through Make, and
 * DrawRows does the drawing, once for the whole height or once for each strip.
 */
using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Draws into a new picture instead of the screen.</summary>
static class Offscreen
{
    const int PixelsOfStrip = 1 << 15;

    public static SKImage Render(int width, int height, Action<SKCanvas> draw) =>
        Make(width, height, SKAlphaType.Premul, bitmap => DrawRows(bitmap, 0, height, draw));

    /// <summary>Shares a large picture among all cores: the drawing is called once for each strip, on any thread.</summary>
    public static SKImage RenderInStrips(int width, int height, SKAlphaType alpha, Action<SKCanvas> draw) =>
        Make(width, height, alpha, bitmap =>
        {
            if (width * height > 4 * PixelsOfStrip) DrawStrips(bitmap, draw);
            else DrawRows(bitmap, 0, height, draw);
        });

    static SKImage Make(int width, int height, SKAlphaType alpha, Action<SKBitmap> fill)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Bgra8888, alpha);
        fill(bitmap);
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    static void DrawStrips(SKBitmap bitmap, Action<SKCanvas> draw)
    {
        // At width 1000 a strip has 32 rows, so height 500 makes 16 strips; the last runs to row
        // 512 and is cut off at the bitmap's edge.
        int rows = Math.Max(1, PixelsOfStrip / bitmap.Width);
        Parallel.For(0, (bitmap.Height + rows - 1) / rows, strip => DrawRows(bitmap, strip * rows, rows, draw));
    }

    static void DrawRows(SKBitmap bitmap, int top, int rows, Action<SKCanvas> draw)
    {
        using var sheet = new SKCanvas(bitmap);
        // Must precede Clear, which would otherwise wipe other strips' rows. Coordinates remain
        // those of the whole picture.
        sheet.ClipRect(SKRect.Create(0, top, bitmap.Width, rows));
        sheet.Clear();
        draw(sheet);
    }
}
