using SkiaSharp;

namespace Quillmoor.Engine;

// Plain shapes and letters, drawn as they come.
public sealed partial class Painter
{
    const int MostShaders = 256;

    // Emptied when it is full.
    readonly Dictionary<(Gradient Fill, float Top, float Bottom), SKShader> shaders = [];

    public void Fill(Rect area, Color color, Blend blend = Blend.Normal) => Own.DrawRect(area.ToSkia(), PaintOf(color, blend: blend));

    public void Fill(Rect area, Corners corners, Gradient fill)
    {
        if (area.IsEmpty) return;
        Own.DrawRoundRect(rounded.Set(area, corners), Shaded(fill, area.Top, area.Bottom));
        paint.Shader = null;
    }

    /// <summary>Fills the area but for a hole.</summary>
    public void FillAround(Rect area, Rect hole, Corners corners, Color color, Blend blend)
    {
        sheet.Save();
        Own.ClipRoundRect(rounded.Set(hole, corners), SKClipOperation.Difference, antialias: true);
        Fill(area, color, blend);
        EndClip();
    }

    public void Line(Vector2 from, Vector2 to, Stroke stroke) =>
        Own.DrawLine(from.ToSkia(), to.ToSkia(), PaintOf(stroke.Color, stroke.Width));

    /// <summary>Along the oval in the area: degrees, clockwise from the top.</summary>
    public void Arc(Rect area, float sweep, Stroke stroke) =>
        Own.DrawArc(area.ToSkia(), -90, sweep, false, PaintOf(stroke.Color, stroke.Width));

    public void Polygon(ReadOnlySpan<Vector2> points, Gradient? fill, Stroke line = default)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0].ToSkia());
        foreach (var point in points[1..]) builder.LineTo(point.ToSkia());
        builder.Close();
        using var shape = builder.Detach();
        if (fill is { } colors)
        {
            Own.DrawPath(shape, Shaded(colors, shape.Bounds.Top, shape.Bounds.Bottom));
            paint.Shader = null;
        }
        if (line.Shows) Own.DrawPath(shape, PaintOf(line.Color, line.Width));
    }

    /// <summary>With a width, the glyphs' outline instead of their fill.</summary>
    internal void Glyphs(SKTextBlob glyphs, Vector2 origin, Color color, float width = 0)
    {
        // A baseline between two rows of pixels would blur the letters.
        float y = MathF.Round(origin.Y * pixelsPerUnit) / pixelsPerUnit;
        Own.DrawText(glyphs, origin.X, y, PaintOf(color, width));
    }

    SKPaint Shaded(Gradient fill, float top, float bottom)
    {
        if (fill.IsFlat) return PaintOf(fill.Top);
        if (shaders.Count == MostShaders) ForgetShaders();
        if (!shaders.TryGetValue((fill, top, bottom), out var shader)) shaders[(fill, top, bottom)] = shader = fill.ToShader(top, bottom);
        PaintOf(Color.White).Shader = shader;
        return paint;
    }

    void ForgetShaders()
    {
        foreach (var shader in shaders.Values) shader.Dispose();
        shaders.Clear();
    }
}
