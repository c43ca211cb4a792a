using SkiaSharp;

namespace Quillmoor.Engine;

// Plain shapes and letters, drawn as they come.
public sealed partial class Painter
{
    public void Fill(Rect area, Color color) => sheet.DrawRect(area.ToSkia(), PaintOf(color));

    public void Fill(Rect area, Corners corners, Gradient fill)
    {
        if (area.IsEmpty) return;
        using var shape = area.ToSkia(corners);
        using var shader = fill.ToShader(area);
        sheet.DrawRoundRect(shape, Shaded(fill, shader));
        paint.Shader = null;
    }

    /// <summary>Fills the area but for a hole.</summary>
    public void FillAround(Rect area, Rect hole, Corners corners, Color color)
    {
        using var shape = hole.ToSkia(corners);
        sheet.Save();
        sheet.ClipRoundRect(shape, SKClipOperation.Difference, antialias: true);
        Fill(area, color);
        sheet.Restore();
    }

    public void Line(Vector2 from, Vector2 to, Stroke stroke) => sheet.DrawLine(from.ToSkia(), to.ToSkia(), PaintOf(stroke.Color, stroke.Width));

    /// <summary>Along the oval in the area: degrees, clockwise from the top.</summary>
    public void Arc(Rect area, float sweep, Stroke stroke) => sheet.DrawArc(area.ToSkia(), -90, sweep, false, PaintOf(stroke.Color, stroke.Width));

    public void Polygon(ReadOnlySpan<Vector2> points, Gradient? fill, Stroke line = default)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0].ToSkia());
        foreach (var point in points[1..]) builder.LineTo(point.ToSkia());
        builder.Close();
        using var shape = builder.Detach();
        if (fill is { } colors)
        {
            using var shader = colors.ToShader(new Rect(0, shape.Bounds.Top, 0, shape.Bounds.Height));
            sheet.DrawPath(shape, Shaded(colors, shader));
            paint.Shader = null;
        }
        if (line.Shows) sheet.DrawPath(shape, PaintOf(line.Color, line.Width));
    }

    /// <summary>With a width, the glyphs' outline instead of their fill.</summary>
    internal void Glyphs(SKTextBlob glyphs, Vector2 origin, Color color, float width = 0)
    {
        // A baseline between two rows of pixels would blur the letters.
        float y = MathF.Round(origin.Y * pixelsPerUnit) / pixelsPerUnit;
        sheet.DrawText(glyphs, origin.X, y, PaintOf(color, width));
    }

    SKPaint Shaded(Gradient fill, SKShader? shader)
    {
        PaintOf(shader is null ? fill.Top : Color.White).Shader = shader;
        return paint;
    }
}
