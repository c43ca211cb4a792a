using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>What a window shows beside the canvas: a scene, out of focus and in the dusk, on which the canvas throws its shadow.</summary>
static class WindowMargins
{
    // The scene is blurred while it is this small, which costs little. Any smaller, and its pixels would show.
    const int BlurredWidth = 480;
    const float Blur = 2.8f, Overlap = 4 * Blur, ShadowReach = 22;

    static readonly SKColor Dusk = new(0x43, 0x30, 0x4F), Shadow = new(0x1F, 0x10, 0x3A, 0xC0);
    static readonly SKColor Twilight = new(0xEA, 0xE4, 0xF8);

    /// <param name="scene">A picture file; without one the margins are plain.</param>
    public static void Paint(PixelBuffer window, Viewport viewport, string? scene)
    {
        if (viewport.Width == window.Width && viewport.Height == window.Height) return;
        var format = new SKImageInfo(window.Width, window.Height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var surface = SKSurface.Create(format, window.Pixels, window.Pitch);
        var sheet = surface.Canvas;
        var canvas = SKRect.Create(viewport.Left, viewport.Top, viewport.Width, viewport.Height);
        sheet.ClipRect(canvas, SKClipOperation.Difference);
        sheet.Clear(Dusk);

        using var blurred = scene is null ? null : Blurred(scene, format.Height * BlurredWidth / format.Width + 1);
        if (blurred is not null) sheet.DrawImage(blurred, format.Rect, new SKSamplingOptions(SKCubicResampler.Mitchell));
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, ShadowReach);
        using var shadow = new SKPaint { Color = Shadow, MaskFilter = soft };
        sheet.DrawRect(canvas, shadow);
    }

    /// <summary>As much of the scene's top as fills that shape. Null if the file is no picture.</summary>
    static SKImage? Blurred(string scene, int height)
    {
        using var picture = SKImage.FromEncodedData(scene);
        if (picture is null) return null;
        using var blur = SKImageFilter.CreateBlur(Blur, Blur, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = blur };
        return Offscreen.Render(BlurredWidth, height, sheet =>
        {
            // As a layer's, the blur isn't scaled down with the picture. Beyond the edges it has to find some of it too.
            sheet.SaveLayer(paint);
            sheet.Translate(-Overlap, -Overlap);
            sheet.Scale(Math.Max((BlurredWidth + 2 * Overlap) / picture.Width, (height + 2 * Overlap) / picture.Height));
            sheet.DrawImage(picture, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            sheet.Restore();
            sheet.DrawColor(Twilight, SKBlendMode.Multiply);
        });
    }
}
