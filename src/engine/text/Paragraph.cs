using System.Runtime.InteropServices;

namespace Quillmoor.Engine;

/// <summary>Letters from a start up to an end, which is not one of them.</summary>
readonly record struct TextLine(int Start, int End, float Width, float Top, float Height, float Baseline, bool EndsInEllipsis = false);

/// <summary>A text broken into lines for a width: shrunk a little if that is enough, else wrapped, and at last ended by "…".</summary>
sealed class Paragraph
{
    public const int AnyLines = 0;

    const float SmallestScale = 0.78f;

    /// <summary>Few sizes keep the cache of drawn glyphs small.</summary>
    const float ScaleStep = 0.02f;

    /// <summary>Widths come back from the layout with rounding in them.</summary>
    const float Tolerance = 0.05f;

    /// <summary>How far the baseline lies below the middle of a line, as a share of the size.</summary>
    const float BaselineDrop = 0.37f;

    const float PictureWidth = 1.2f;

    /// <summary>From the best-looking to the one that holds most.</summary>
    static readonly (float Scale, bool IsTight)[] WaysToWrap = [(1, false), (1, true), (SmallestScale, false), (SmallestScale, true)];

    readonly List<Letter> letters = [];
    readonly List<TextLine> lines = [];
    Lettering lettering;
    EvenLines? evenLines; // Most texts stay on one line.
    int mostLines;
    float fittedWidth = float.NaN;

    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(letters);
    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);
    public string PlainText { get; private set; } = "";
    public float NaturalWidth { get; private set; }
    public float Scale { get; private set; } = 1;
    public Letter Ellipsis { get; private set; }
    public float Height => lines[^1].Top + lines[^1].Height;
    public bool IsCut => lines[^1].EndsInEllipsis;

    /// <summary>Whether a line ends where none may, because a word is longer than it.</summary>
    public bool BreaksWord
    {
        get
        {
            foreach (var line in Lines[1..])
                if (!letters[line.Start - 1].IsLineFeed && LineBreaks.Before(Letters, line.Start) == Seam.None) return true;
            return false;
        }
    }

    public void Set(string text, in Lettering look, int lineLimit, bool allowTags)
    {
        lettering = look;
        fittedWidth = float.NaN;
        PlainText = RichText.Read(text, look.Size, letters, allowTags);
        Shape();
        Wrap(float.PositiveInfinity, 1);
        mostLines = lineLimit == AnyLines ? AnyLines : Math.Max(lineLimit, lines.Count);
        NaturalWidth = 0;
        foreach (var line in lines) NaturalWidth = Math.Max(NaturalWidth, line.Width);
    }

    /// <summary>Says whether the lines were made anew.</summary>
    public bool Fit(float width)
    {
        if (width == fittedWidth) return false;
        fittedWidth = width;
        width += Tolerance;

        float fitting = width / NaturalWidth;
        if (fitting >= 1 || mostLines == AnyLines) Wrap(width, 1);
        else if (fitting >= SmallestScale) Wrap(width, Math.Max(SmallestScale, MathF.Floor(fitting / ScaleStep) * ScaleStep));
        else WrapWithinLimit(width);
        return true;
    }

    void WrapWithinLimit(float width)
    {
        if (!TryWrap(width, mayBreakWords: false) && !TryWrap(width, mayBreakWords: true)) Cut(width);
    }

    bool TryWrap(float width, bool mayBreakWords)
    {
        foreach (var (scale, isTight) in WaysToWrap)
        {
            Wrap(width, scale, isTight);
            if (lines.Count <= mostLines && (mayBreakWords || !BreaksWord)) return true;
        }
        return false;
    }

    void Shape()
    {
        var fonts = Stage.Service<Fonts>();
        var all = CollectionsMarshal.AsSpan(letters);
        for (int i = 0; i < all.Length; i++)
        {
            Shape(ref all[i], fonts);
            if (i > 0 && all[i].Typeface is { } typeface && typeface == all[i - 1].Typeface)
                all[i - 1].Advance += typeface.Kerning(all[i - 1].CodePoint, all[i].CodePoint) * all[i - 1].Markup.Size;
        }
    }

    void Shape(ref Letter letter, Fonts fonts)
    {
        if (letter.CodePoint == Letter.PictureMark) letter.Advance = letter.Markup.Size * PictureWidth;
        if (letter.CodePoint == Letter.PictureMark || letter.IsLineFeed) return;

        letter.Typeface = fonts.For(letter.CodePoint, letter.Markup.IsBold ? Fonts.Weights[^1] : lettering.Weight);
        (letter.Glyph, float advance) = letter.Typeface.GlyphOrBox(letter.CodePoint);
        letter.Advance = advance * letter.Markup.Size;
    }

    void Wrap(float width, float scale, bool isTight = false)
    {
        Scale = scale;
        lines.Clear();
        int start = 0;
        do
        {
            int overflow = Overflow(start, width);
            if (overflow == letters.Count || letters[overflow].IsLineFeed) AddLine(start, Math.Min(overflow + 1, letters.Count));
            else if (isTight) AddLine(start, LastSeam(start, overflow));
            else AddEvenLines(start, width);
            start = lines[^1].End;
        }
        while (start < letters.Count);
    }

    void AddEvenLines(int start, float width)
    {
        int lineFeed = start;
        while (lineFeed < letters.Count && !letters[lineFeed].IsLineFeed) lineFeed++;
        int from = start;
        foreach (int length in (evenLines ??= new EvenLines()).Of(Letters[start..lineFeed], width / Scale))
        {
            int end = start + length;
            if (end == lineFeed && end < letters.Count) end++;
            AddLine(from, end);
            from = end;
        }
    }

    /// <summary>Of those on a line that ends with the overflow at the latest. A word longer than the line is broken where it must be.</summary>
    int LastSeam(int start, int overflow)
    {
        for (int i = overflow; i > start; i--)
            if (LineBreaks.Before(Letters, i) != Seam.None) return i;
        return overflow;
    }

    /// <summary>The first letter that has no room on a line, or its line feed. Spaces hang over the edge.</summary>
    int Overflow(int start, float width)
    {
        var all = Letters;
        float x = 0;
        for (int i = start; i < all.Length; i++)
        {
            x += all[i].Advance * Scale;
            if (all[i].IsLineFeed || (x > width && i > start && !all[i].IsSpace)) return i;
        }
        return all.Length;
    }

    void AddLine(int start, int end)
    {
        float size = start == end ? lettering.Size : 0;
        foreach (ref readonly var letter in Letters[start..end]) size = Math.Max(size, letter.Markup.Size);
        // A shrunk line that stands alone keeps its height, so that nothing around it moves.
        bool isAlone = start == 0 && (end == letters.Count || mostLines == 1);
        float height = size * lettering.LineHeight * (isAlone ? 1 : Scale), top = lines.Count == 0 ? 0 : Height;
        int inked = end;
        while (end < letters.Count && inked > start && letters[inked - 1].IsSpace) inked--;
        lines.Add(new TextLine(start, end, WidthOf(start, inked), top, height, top + height / 2 + size * Scale * BaselineDrop));
    }

    void Cut(float width)
    {
        lines.RemoveRange(mostLines, lines.Count - mostLines);
        var last = lines[^1];
        var ellipsis = new Letter('…', PlainText.Length, letters[last.Start].Markup);
        Shape(ref ellipsis, Stage.Service<Fonts>());
        Ellipsis = ellipsis;

        int end = last.Start;
        float x = ellipsis.Advance * Scale;
        while (end < letters.Count && !letters[end].IsLineFeed && x + letters[end].Advance * Scale <= width)
            x += letters[end++].Advance * Scale;
        lines[^1] = last with { End = end, Width = x, EndsInEllipsis = true };
    }

    float WidthOf(int start, int end)
    {
        float width = 0;
        foreach (ref readonly var letter in Letters[start..end]) width += letter.Advance * Scale;
        return width;
    }
}
