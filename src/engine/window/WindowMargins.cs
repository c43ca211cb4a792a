using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>
/// What a window shows beside the canvas: the scenery of the page goes on there as in a mirror, out of focus and in the dusk, and the
/// canvas throws its shadow on it.
/// </summary>
sealed class WindowMargins
{
    // The longer side of what is drawn and blurred, which costs little at this size. Any smaller, and its pixels would show.
    const float BlurredSide = 480;
    const float Blur = 2.8f, ShadowReach = 22;

    static readonly SKColor Shadow = new(0x1F, 0x10, 0x3A, 0xC0);

    // A veil of any colour would make mud of a pale page. Multiplied with themselves, its colours grow deeper instead.
    static readonly SKColor Deeper = SKColors.White.WithAlpha(0x58);

    PixelBuffer window;
    Viewport viewport;

    // The print of the scenery. There is none before the first of this size.
    ulong? shown;

    bool AreThere => viewport.Width < window.Width || viewport.Height < window.Height;

    /// <summary>The window has other pixels now.</summary>
    public void Fit(PixelBuffer window, Viewport viewport)
    {
        (this.window, this.viewport) = (window, viewport);
        shown = null;
    }

    /// <summary>To be called after each frame. Says whether the margins have changed.</summary>
    public bool Follow(Renderer renderer)
    {
        if (!AreThere || renderer.ChangedAreas.Count == 0 || renderer.SceneryPrint is var print && print == shown) return false;
        shown = print;
        using var picture = Picture(renderer);
        var format = new SKImageInfo(window.Width, window.Height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var surface = SKSurface.Create(format, window.Pixels, window.Pitch);
        surface.Canvas.ClipRect(CanvasPlace, SKClipOperation.Difference);
        surface.Canvas.DrawImage(picture, SKRect.Create(window.Width, window.Height), new SKSamplingOptions(SKFilterMode.Linear));
        return true;
    }

    SKRect CanvasPlace => SKRect.Create(viewport.Left, viewport.Top, viewport.Width, viewport.Height);

    /// <summary>The whole window, but small.</summary>
    SKImage Picture(Renderer renderer)
    {
        float scale = BlurredSide / Math.Max(window.Width, window.Height);
        using var scenery = renderer.DrawScenery((int)MathF.Ceiling(scale * viewport.Width), (int)MathF.Ceiling(scale * viewport.Height));
        var place = SKMatrix.CreateTranslation(scale * viewport.Left, scale * viewport.Top);
        using var mirrored = scenery.ToShader(SKShaderTileMode.Mirror, SKShaderTileMode.Mirror, SKSamplingOptions.Default, place);
        using var blur = SKImageFilter.CreateBlur(Blur, Blur, SKShaderTileMode.Clamp);
        using var soft = new SKPaint { ImageFilter = blur };
        using var paint = new SKPaint { Shader = mirrored };
        using var evening = new SKPaint { Shader = mirrored, Color = Deeper, BlendMode = SKBlendMode.Multiply };
        using var spread = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, ShadowReach);
        using var shadow = new SKPaint { Color = Shadow, MaskFilter = spread };
        return Offscreen.Render((int)MathF.Ceiling(scale * window.Width), (int)MathF.Ceiling(scale * window.Height), sheet =>
        {
            sheet.SaveLayer(soft);
            sheet.DrawPaint(paint);
            sheet.DrawPaint(evening);
            sheet.Restore();
            sheet.Scale(scale);
            sheet.DrawRect(CanvasPlace, shadow);
        });
    }
}
