using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Placed letters made ready for drawing: one piece for each stretch of a line that looks alike.</summary>
sealed class GlyphRuns
{
    const float PictureSize = 1.1f;
    const float PictureLift = 0.37f;
    const float UnderlineDrop = 0.14f;
    const float UnderlineWidth = 0.07f;

    readonly List<Run> runs = [];

    public void Build(Paragraph paragraph, ReadOnlySpan<float> xs, int visibleLetters)
    {
        foreach (var run in runs) run.Glyphs?.Dispose();
        runs.Clear();
        using var builder = new SKTextBlobBuilder();
        foreach (var line in paragraph.Lines)
        {
            var letters = paragraph.Letters[..Math.Min(line.End, visibleLetters)];
            for (int start = line.Start, end; start < letters.Length; start = end)
            {
                for (end = start + 1; end < letters.Length && Continues(letters[start], letters[end]);) end++;
                Add(builder, letters[start..end], xs[start..end], line.Baseline, paragraph.Scale);
            }
            if (line.EndsInEllipsis && visibleLetters > line.End)
                Add(builder, [paragraph.Ellipsis], [xs[line.End]], line.Baseline, paragraph.Scale);
        }
    }

    public void Paint(Painter painter, Vector2 corner, Color color, Stroke outline)
    {
        // All outlines first: none may cover a neighbour's fill.
        foreach (var run in runs)
            if (outline.Shows && run.Glyphs is { } glyphs)
                painter.Glyphs(glyphs, corner + new Vector2(0, run.Baseline), outline.Color.Faded(run.Alpha * color.Alpha), outline.Width);

        foreach (var run in runs) Paint(painter, run, corner + new Vector2(0, run.Baseline), color);
    }

    static void Paint(Painter painter, in Run run, Vector2 origin, Color color)
    {
        var ink = (run.Markup.Color?.Faded(color.Alpha) ?? color).Faded(run.Alpha);
        if (run.Glyphs is { } glyphs) painter.Glyphs(glyphs, origin, ink);
        if (run.Picture is { } picture)
        {
            var center = origin + new Vector2(run.Left + run.Width / 2, -run.Size * PictureLift);
            var place = Rect.Around(center, new Vector2(run.Size * PictureSize));
            painter.Sprite(picture, place.Fitted(picture.Size), picture.IsStencil ? ink : Color.White with { A = ink.A });
        }
        if (run.Markup.IsUnderlined)
            painter.Fill(new Rect(origin.X + run.Left, origin.Y + run.Size * UnderlineDrop, run.Width, run.Size * UnderlineWidth), ink);
    }

    static bool Continues(in Letter first, in Letter next) =>
        first.Typeface is not null && first.Typeface == next.Typeface && first.Markup == next.Markup;

    void Add(SKTextBlobBuilder builder, ReadOnlySpan<Letter> letters, ReadOnlySpan<float> xs, float baseline, float scale)
    {
        ref readonly var first = ref letters[0];
        float size = first.Markup.Size * scale;
        if (first.Typeface is { } typeface)
        {
            var buffer = builder.AllocateRawHorizontalRun(typeface.AtSize(size), letters.Length, 0);
            for (int i = 0; i < letters.Length; i++) buffer.Glyphs[i] = letters[i].Glyph;
            xs.CopyTo(buffer.Positions);
        }
        float width = xs[^1] + letters[^1].Advance * scale - xs[0];
        runs.Add(new Run(builder.Build(), first.Picture, first.Markup, size, xs[0], width, baseline));
    }

    readonly record struct Run(SKTextBlob? Glyphs, Sprite? Picture, Markup Markup, float Size, float Left, float Width, float Baseline)
    {
        public float Alpha => Markup.Alpha / 255f;
    }
}
