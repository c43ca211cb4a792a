/*
 * Plays recorded draw calls onto a Skia canvas. For each item the public Draw sets up its chain of
 * clips, then passes its calls one by one to the private Draw, which sets the matrix through Use,
 * readies the paint through Dip and picks the Skia call. Clips and fading layers lie on the
 * sheet's own stack, so each Begin call needs its End within the same item. The remembered matrix
 * and ink change with every call, so a pen serves one thread at a time.
 */
using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Carries out draw calls on a sheet. Each band has its own.</summary>
/// <param name="toSheet">Where on it the screen's pixels stand, and in which size.</param>
sealed class Pen(SKCanvas sheet, Matrix3x2 toSheet) : IDisposable
{
    static readonly SKSamplingOptions Sharp = SKSamplingOptions.Default, Smooth = new(SKFilterMode.Linear);

    /// <summary>Keeps nothing of what lies at y 0, and all of what lies at y 1.</summary>
    static readonly SKPaint Fading = new()
    {
        BlendMode = SKBlendMode.DstIn,
        Shader = SKShader.CreateLinearGradient(default, new SKPoint(0, 1), [SKColors.Empty, SKColors.Black], SKShaderTileMode.Clamp),
    };

    readonly SKPaint paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
    readonly SKRoundRect rounded = new();

    // What the sheet and the paint have been told last. Telling them is dearer than most small drawings.
    Matrix3x2? sheetMatrix;
    Ink? paintInk;

    /// <summary>Draws some items of a list, each within its clip.</summary>
    public void Draw(ReadOnlySpan<int> items, DisplayList list, Recording recording)
    {
        // Neighbouring items with the same clip share one saved state. Items without a clip at the
        // start use the state saved here and enter nothing.
        int clip = DisplayList.NoClip;
        sheet.Save();
        foreach (int item in items)
        {
            if (list.Items[item].Clip != clip)
            {
                Restore();
                sheet.Save();
                Enter(list, clip = list.Items[item].Clip);
            }
            // CallsOf waits until the item is recorded, so drawing can run while another thread is
            // still recording.
            foreach (ref readonly var call in recording.CallsOf(item)) Draw(call);
        }
        Restore();
    }

    /// <summary>
    /// The sheet stays with the caller, and Fading is shared by all pens.
    /// </summary>
    public void Dispose()
    {
        paint.Dispose();
        rounded.Dispose();
    }

    void Draw(in DrawCall call)
    {
        var area = call.Area.ToSkia();
        // Saved before Use, so that EndClip takes back the matrix together with the clip.
        if (call.Kind is DrawKind.BeginClip or DrawKind.BeginHoleClip or DrawKind.BeginSliceClip) sheet.Save();
        Use(call.ToPixels);
        switch (call.Kind, call.Subject)
        {
            case (DrawKind.Copy, SKImage image): sheet.DrawImage(image, area.Left, area.Top, Sharp, Dip(call.Ink)); break;
            // Must stand before the plain case, which also takes the warped pictures that CanDraw
            // refuses.
            case (DrawKind.Picture, SKImage image) when IsWarped(call) && WarpedPicture.CanDraw(image): DrawWarped(image, call); break;
            case (DrawKind.Picture, SKImage image): sheet.DrawImage(image, area, Smooth, Dip(call.Ink)); break;
            case (DrawKind.Glyphs, SKTextBlob glyphs): sheet.DrawText(glyphs, area.Left, area.Top, Dip(call.Ink)); break;
            case (DrawKind.Polygon, Vector2[] points): DrawPolygon(points, call.Ink); break;
            case (DrawKind.Rect, _): sheet.DrawRect(area, Dip(call.Ink)); break;
            case (DrawKind.RoundRect, _): sheet.DrawRoundRect(rounded.Set(call.Area, call.Corners), Dip(call.Ink)); break;
            case (DrawKind.Line, _): sheet.DrawLine(area.Left, area.Top, area.Right, area.Bottom, Dip(call.Ink)); break;
            case (DrawKind.Arc, _): sheet.DrawArc(area, -90, call.Sweep, useCenter: false, Dip(call.Ink)); break;
            case (DrawKind.BeginClip, _): ClipTo(call.Area, call.Corners, call.ToPixels); break;
            case (DrawKind.BeginHoleClip, _): ClipAround(call.Area, call.Corners); break;
            case (DrawKind.BeginSliceClip, _): ClipToSlice(call.Area, call.Sweep); break;
            case (DrawKind.EndClip, _): Restore(); break;
            case (DrawKind.BeginFading, _): sheet.SaveLayer(); break;
            case (DrawKind.EndFading, _):
                // The call's matrix stretches the gradient's single unit over the fading rows.
                // With clear at 100 and solid at 120 it scales by 20 and moves by 100, so y 0
                // lands on 100 and y 1 on 120. This thins only the layer; Restore then lays it on
                // the sheet.
                sheet.DrawRect(area, Fading);
                Restore();
                break;
        }
    }

    static bool IsWarped(in DrawCall call) => call.Bend is not null || call.ToPixels.M12 != 0 || call.ToPixels.M21 != 0;

    void DrawWarped(SKImage image, in DrawCall call)
    {
        // The matrix handed over below already leads all the way to the sheet. Forgetting
        // sheetMatrix makes the next Use set its own again.
        sheet.ResetMatrix();
        sheetMatrix = null;
        WarpedPicture.Draw(sheet, image, call.Area, call.ToPixels * toSheet, call.Bend, Dip(call.Ink));
    }

    /// <summary>
    /// Needs at least one point; the closing edge is added here.
    /// </summary>
    void DrawPolygon(Vector2[] points, in Ink ink)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0].ToSkia());
        foreach (var point in points.AsSpan(1)) builder.LineTo(point.ToSkia());
        builder.Close();
        using var shape = builder.Detach();
        sheet.DrawPath(shape, Dip(ink));
    }

    void Enter(DisplayList list, int clip)
    {
        if (clip == DisplayList.NoClip) return;
        var entered = list.ClipAt(clip);
        // Outermost first. Each clip narrows the one before, and a single Restore leaves the whole
        // chain.
        Enter(list, entered.Outer);
        ClipTo(entered.Area, entered.Corners, entered.ToPixels);
    }

    void ClipTo(Rect area, Corners corners, in Matrix3x2 toPixels)
    {
        Use(toPixels);
        // Without M12 the edges stay hard.
        if (corners == default) sheet.ClipRect(area.ToSkia(), antialias: toPixels.M12 != 0);
        else sheet.ClipRoundRect(rounded.Set(area, corners), antialias: true);
    }

    void ClipAround(Rect hole, Corners corners) =>
        sheet.ClipRoundRect(rounded.Set(hole, corners), SKClipOperation.Difference, antialias: true);

    void ClipToSlice(Rect area, float sweep)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(area.Center.ToSkia());
        // The oval is sized by the diagonal, so that it reaches the corners: 50 for an area of 30
        // by 40, whose corners lie 25 from the centre. Skia counts degrees from the right, so -90
        // is the top.
        builder.ArcTo(Rect.Around(area.Center, new Vector2(area.Size.Length())).ToSkia(), -90, sweep, forceMoveTo: false);
        builder.Close();
        using var slice = builder.Detach();
        sheet.ClipPath(slice, antialias: true);
    }

    void Restore()
    {
        sheet.Restore();
        // The sheet is back at an older matrix, which was not noted.
        sheetMatrix = null;
    }

    void Use(in Matrix3x2 toPixels)
    {
        // Compared without toSheet, which stays the same for a pen's whole life.
        if (sheetMatrix == toPixels) return;
        sheetMatrix = toPixels;
        sheet.SetMatrix((toPixels * toSheet).ToSkia());
    }

    /// <summary>The one paint, set anew for each ink.</summary>
    SKPaint Dip(in Ink ink)
    {
        if (paintInk == ink) return paint;
        paintInk = ink;
        paint.Color = ink.Color.ToSkia();
        paint.Shader = ink.Shader;
        paint.BlendMode = ink.Blend.ToSkia();
        // Width 0 means filled.
        paint.IsStroke = ink.Width > 0;
        if (ink.Width > 0) paint.StrokeWidth = ink.Width;
        return paint;
    }
}
