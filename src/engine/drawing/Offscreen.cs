using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Draws into a new picture instead of the screen.</summary>
static class Offscreen
{
    const int PixelsOfStrip = 1 << 15;

    // Skia has one cache, with one limit, for all threads.
    static readonly Lock CacheLimit = new();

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

    // Skia halves a picture before it shrinks it. The first strip goes alone and leaves the halves in the cache for all the others.
    static void DrawStrips(SKBitmap bitmap, Action<SKCanvas> draw)
    {
        int rows = Math.Max(1, PixelsOfStrip / bitmap.Width);
        using var turn = CacheLimit.EnterScope();
        long usualLimit = SKGraphics.SetResourceCacheTotalByteLimit(int.MaxValue);
        try
        {
            DrawRows(bitmap, 0, rows, draw);
            Parallel.For(1, (bitmap.Height + rows - 1) / rows, strip => DrawRows(bitmap, strip * rows, rows, draw));
        }
        finally
        {
            SKGraphics.SetResourceCacheTotalByteLimit(usualLimit);
        }
    }

    static void DrawRows(SKBitmap bitmap, int top, int rows, Action<SKCanvas> draw)
    {
        using var sheet = new SKCanvas(bitmap);
        sheet.ClipRect(SKRect.Create(0, top, bitmap.Width, rows));
        sheet.Clear();
        draw(sheet);
    }
}
