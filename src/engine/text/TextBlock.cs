namespace Quillmoor.Engine;

/// <summary>Words set into a rectangle: where each letter stands, and their drawing. It works only when something has changed.</summary>
sealed class TextBlock
{
    readonly Paragraph paragraph = new();
    readonly GlyphRuns runs = new();
    (string? Text, Lettering Lettering, int Lines, bool AllowTags) source;

    // Where each letter begins in its line, for as long as placedFor is set: it is emptied whenever the lines or the width change.
    float[] xs = [];
    Align? placedFor;
    int drawnLetters = -1;

    Rect area;
    float top;

    public float NaturalWidth => paragraph.NaturalWidth;
    public string PlainText => paragraph.PlainText;
    public int LetterCount => paragraph.Letters.Length;
    public bool IsCut => paragraph.IsCut;
    public bool BreaksWord => paragraph.BreaksWord;
    public bool IsShrunk => paragraph.Scale < 1;

    /// <summary>Around the letters as they were last placed.</summary>
    public Rect Bounds { get; private set; }

    public TextBlock Set(string text, in Lettering lettering, int lines = 1, bool allowTags = true)
    {
        if (source == (text, lettering, lines, allowTags)) return this;
        source = (text, lettering, lines, allowTags);
        paragraph.Set(text, lettering, lines, allowTags);
        return this;
    }

    public float HeightFor(float width)
    {
        if (paragraph.Fit(width)) placedFor = null;
        return paragraph.Height;
    }

    /// <summary>Null for more than one line.</summary>
    public float? BaselineFor(float width)
    {
        HeightFor(width);
        return paragraph.Lines is [var only] ? only.Baseline : null;
    }

    public TextBlock Place(Rect into, Align across, Align down)
    {
        float height = HeightFor(into.Width);
        area = into;
        top = into.Y + (into.Height - height) * Alignment.Fraction(down);
        if (placedFor != across) PlaceLetters(across);
        // Tall glyphs, tight lines and the outline reach beyond the lines' own boxes.
        Bounds = new Rect(into.X, top, into.Width, height).Grown(paragraph.Lines[0].Height / 2 + source.Lettering.Outline.Width);
        return this;
    }

    public void Paint(Painter painter, Color color, int visibleLetters = int.MaxValue)
    {
        visibleLetters = Math.Clamp(visibleLetters, 0, LetterCount);
        if (drawnLetters != visibleLetters) runs.Build(paragraph, xs, drawnLetters = visibleLetters);
        runs.Paint(painter, new Vector2(area.X, top), color, source.Lettering.Outline);
    }

    public string? LinkAt(Vector2 point)
    {
        foreach (var line in paragraph.Lines)
            for (int i = line.Start; i < line.End; i++)
                if (BoxOf(i, line).Contains(point)) return paragraph.Letters[i].Markup.Link;
        return null;
    }

    /// <summary>Around the words of a link, once for each line that has some.</summary>
    public IEnumerable<Rect> PlacesOf(string link)
    {
        foreach (var line in paragraph.Lines.ToArray())
        {
            Rect? place = null;
            for (int i = line.Start; i < line.End; i++)
                if (paragraph.Letters[i].Markup.Link == link) place = BoxOf(i, line).Union(place ?? BoxOf(i, line));
            if (place is { } words) yield return words;
        }
    }

    /// <summary>The thin place before a character of the text, or behind the last one.</summary>
    public Rect CaretAt(int index)
    {
        var caret = new Rect(area.X, top, 0, paragraph.Lines[0].Height);
        foreach (var line in paragraph.Lines)
        {
            for (int i = line.Start; i < line.End; i++)
            {
                var box = BoxOf(i, line);
                if (paragraph.Letters[i].Index >= index) return box with { Width = 0 };
                caret = box with { X = box.Right, Width = 0 };
            }
        }
        return caret;
    }

    /// <summary>The place in the text that is nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        foreach (var line in paragraph.Lines)
        {
            if (point.Y >= top + line.Top + line.Height && line != paragraph.Lines[^1]) continue;
            for (int i = line.Start; i < line.End; i++)
                if (point.X < BoxOf(i, line).Center.X || paragraph.Letters[i].IsLineFeed) return paragraph.Letters[i].Index;
            return line.End < LetterCount ? paragraph.Letters[line.End].Index : PlainText.Length;
        }
        return 0;
    }

    Rect BoxOf(int letter, in TextLine line) =>
        new(area.X + xs[letter], top + line.Top, paragraph.Letters[letter].Advance * paragraph.Scale, line.Height);

    void PlaceLetters(Align across)
    {
        placedFor = across;
        drawnLetters = -1;
        if (xs.Length <= LetterCount) xs = new float[LetterCount + 1];
        var letters = paragraph.Letters;
        foreach (var line in paragraph.Lines)
        {
            float x = 0, slack = area.Width - line.Width;
            var align = line.Start < line.End ? letters[line.Start].Markup.Align ?? across : across;
            for (int i = line.Start; i < line.End; i++)
            {
                // Within a line the alignment only moves on to the right, so that "name … value" fits one line and nothing overlaps.
                if (letters[i].Markup.Align is { } wanted && wanted > align) align = wanted;
                xs[i] = x + slack * Alignment.Fraction(align);
                x += letters[i].Advance * paragraph.Scale;
            }
            if (line.EndsInEllipsis) xs[line.End] = x + slack * Alignment.Fraction(align);
        }
    }
}
