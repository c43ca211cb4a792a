using SkiaSharp;

namespace Quillmoor.Engine;

// Plain shapes and letters, drawn as they come.
public sealed partial class Painter
{
    const int MostShaders = 256;

    // Emptied after a frame that has left it too full.
    readonly Dictionary<(Gradient Fill, float Top, float Bottom), SKShader> shaders = [];

    public void Fill(Rect area, Color color, Blend blend = Blend.Normal) =>
        recording.Add(new DrawCall(DrawKind.Rect, toPixels, area, InkOf(color, blend: blend)));

    public void Fill(Rect area, Corners corners, Gradient fill)
    {
        if (area.IsEmpty) return;
        recording.Add(new DrawCall(DrawKind.RoundRect, toPixels, area, Shaded(fill, area.Top, area.Bottom), Corners: corners));
    }

    /// <summary>Fills the area but for a hole.</summary>
    public void FillAround(Rect area, Rect hole, Corners corners, Color color)
    {
        BeginHoleClip(hole, corners);
        Fill(area, color);
        EndClip();
    }

    public void Line(Vector2 from, Vector2 to, Stroke stroke) =>
        recording.Add(new DrawCall(DrawKind.Line, toPixels, new Rect(from, to - from), InkOf(stroke.Color, stroke.Width)));

    /// <summary>Along the oval in the area: degrees, clockwise from the top.</summary>
    public void Arc(Rect area, float sweep, Stroke stroke) =>
        recording.Add(new DrawCall(DrawKind.Arc, toPixels, area, InkOf(stroke.Color, stroke.Width), Sweep: sweep));

    public void Polygon(ReadOnlySpan<Vector2> points, Gradient? fill, Stroke line = default)
    {
        Vector2[] kept = [.. points];
        var shape = new DrawCall(DrawKind.Polygon, toPixels, Area: default, Subject: kept);
        if (fill is { } colors) recording.Add(shape with { Ink = Shaded(colors, kept.Min(point => point.Y), kept.Max(point => point.Y)) });
        if (line.Shows) recording.Add(shape with { Ink = InkOf(line.Color, line.Width) });
    }

    /// <summary>With a width, the glyphs' outline instead of their fill.</summary>
    internal void Glyphs(SKTextBlob glyphs, Vector2 origin, Color color, float width = 0)
    {
        // A baseline between two rows of pixels would blur the letters.
        float y = MathF.Round(origin.Y * pixelsPerUnit) / pixelsPerUnit;
        recording.Add(new DrawCall(DrawKind.Glyphs, toPixels, new Rect(origin.X, y, 0, 0), InkOf(color, width), glyphs));
    }

    Ink Shaded(Gradient fill, float top, float bottom)
    {
        if (fill.IsFlat) return InkOf(fill.Top);
        if (!shaders.TryGetValue((fill, top, bottom), out var shader)) shaders[(fill, top, bottom)] = shader = fill.ToShader(top, bottom);
        return InkOf(Color.White) with { Shader = shader };
    }

    void ForgetShaders()
    {
        foreach (var shader in shaders.Values) shader.Dispose();
        shaders.Clear();
    }
}
