using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>
/// What a window shows beside the canvas: the scenery of the page goes on there as in a mirror, out of focus and in the dusk, and the
/// canvas throws its shadow on it.
/// </summary>
sealed class WindowMargins : IDisposable
{
    // Scenery that moves, or only comes and goes like the cover of a load, changes nothing.
    const int FramesBeforeChange = 12, FramesOfChange = 15;

    // The scenery is blurred while it is this small, which costs little. Any smaller, and its pixels would show.
    const int BlurredWidth = 480;
    const float Blur = 2.8f, ShadowReach = 22;

    static readonly SKColor Dusk = new(0x43, 0x30, 0x4F), Shadow = new(0x1F, 0x10, 0x3A, 0xC0);

    // A veil of any colour would make mud of a pale page. Multiplied with themselves, its colours grow deeper instead.
    static readonly SKColor Deeper = SKColors.White.WithAlpha(0x58);

    PixelBuffer window;
    Viewport viewport;

    // Prints of scenery. None is shown until the first of this size.
    ulong? shown;
    ulong latest;
    int framesStill, framesLeft;

    // Made by another thread, as large as the window, and only here until it has taken the place of the last.
    Task<SKImage>? next;

    bool AreThere => viewport.Width < window.Width || viewport.Height < window.Height;

    /// <summary>The window has other pixels now.</summary>
    public void Fit(PixelBuffer window, Viewport viewport)
    {
        (this.window, this.viewport) = (window, viewport);
        (shown, framesLeft) = (null, 0);
        Dispose();
        if (AreThere) Paint(sheet => sheet.Clear(Dusk));
    }

    /// <summary>To be called after each frame. Says whether the margins have changed.</summary>
    public bool Follow(Renderer renderer)
    {
        if (!AreThere || !renderer.IsSeen) return false;
        if (next is null && IsDue(renderer)) Begin(renderer);
        if (next is not { IsCompleted: true, Result: var picture }) return false;

        // The last of them all hides the old picture wholly, the one before by half, and so on: an even change.
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 / framesLeft)) };
        Paint(sheet => sheet.DrawImage(picture, 0, 0, SKSamplingOptions.Default, paint));
        if (--framesLeft == 0) Dispose();
        return true;
    }

    public void Dispose()
    {
        if (next is { IsCompletedSuccessfully: true, Result: var picture }) picture.Dispose();
        next = null;
    }

    bool IsDue(Renderer renderer)
    {
        bool hasDrawn = renderer.ChangedAreas.Count > 0;
        if (hasDrawn && renderer.SceneryPrint is var print && print != latest) (latest, framesStill) = (print, 0);
        return shown is null ? hasDrawn : latest != shown && ++framesStill > FramesBeforeChange;
    }

    void Begin(Renderer renderer)
    {
        bool isFirst = shown is null;
        framesLeft = isFirst ? 1 : FramesOfChange;
        shown = latest;
        var (scenery, window, viewport) = (renderer.CaptureScenery(), this.window, this.viewport);
        next = Task.Run(() => Picture(scenery, window, viewport));
        // A window that has just grown can't be shown without.
        if (isFirst) next.Wait();
    }

    void Paint(Action<SKCanvas> draw)
    {
        var format = new SKImageInfo(window.Width, window.Height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var surface = SKSurface.Create(format, window.Pixels, window.Pitch);
        surface.Canvas.ClipRect(PlaceOf(viewport), SKClipOperation.Difference);
        draw(surface.Canvas);
    }

    static SKRect PlaceOf(Viewport canvas) => SKRect.Create(canvas.Left, canvas.Top, canvas.Width, canvas.Height);

    static SKImage Picture(SKImage scenery, PixelBuffer window, Viewport viewport)
    {
        using var blurred = Blurred(scenery, window, viewport);
        scenery.Dispose();
        return Offscreen.Render(window.Width, window.Height, sheet =>
        {
            var canvas = PlaceOf(viewport);
            sheet.ClipRect(canvas, SKClipOperation.Difference);
            sheet.DrawImage(blurred, SKRect.Create(window.Width, window.Height), new SKSamplingOptions(SKCubicResampler.Mitchell));
            using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, ShadowReach);
            using var shadow = new SKPaint { Color = Shadow, MaskFilter = soft };
            sheet.DrawRect(canvas, shadow);
        });
    }

    /// <summary>Scenery that ends above a battle's log is stretched to the canvas's foot.</summary>
    static SKImage Blurred(SKImage scenery, PixelBuffer window, Viewport viewport)
    {
        float scale = (float)BlurredWidth / window.Width;
        var place = SKMatrix.CreateScale(scale * viewport.Width / scenery.Width, scale * viewport.Height / scenery.Height)
            .PostConcat(SKMatrix.CreateTranslation(scale * viewport.Left, scale * viewport.Top));
        var smooth = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        using var mirrored = scenery.ToShader(SKShaderTileMode.Mirror, SKShaderTileMode.Mirror, smooth, place);
        using var blur = SKImageFilter.CreateBlur(Blur, Blur, SKShaderTileMode.Clamp);
        using var soft = new SKPaint { ImageFilter = blur };
        using var paint = new SKPaint { Shader = mirrored };
        using var evening = new SKPaint { Shader = mirrored, Color = Deeper, BlendMode = SKBlendMode.Multiply };
        return Offscreen.Render(BlurredWidth, (int)MathF.Ceiling(window.Height * scale), sheet =>
        {
            sheet.Clear(Dusk);
            // As a layer's, the blur isn't scaled down with the picture.
            sheet.SaveLayer(soft);
            sheet.DrawPaint(paint);
            sheet.DrawPaint(evening);
            sheet.Restore();
        });
    }
}
