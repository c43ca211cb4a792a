namespace Quillmoor.Engine;

/// <summary>What the tags around a character say.</summary>
readonly record struct Markup(float Size, Color? Color = null, byte Alpha = 255, bool IsBold = false, bool IsUnderlined = false,
    bool IsWhole = false, Align? Align = null, string? Link = null);

/// <summary>One character of a text, or one picture between its characters.</summary>
struct Letter(int codePoint, int index, Markup markup)
{
    /// <summary>What a picture counts as.</summary>
    public const int PictureMark = 0xFFFC;

    public readonly int CodePoint = codePoint;

    /// <summary>Where it stands in the text without tags.</summary>
    public readonly int Index = index;

    public readonly Markup Markup = markup;

    public Sprite? Picture;
    public Typeface? Typeface;
    public ushort Glyph;

    /// <summary>At full size, the kerning to the next letter included.</summary>
    public float Advance;

    public readonly bool IsLineFeed => CodePoint == '\n';
    public readonly bool IsSpace => CodePoint is ' ' or '\u3000' or '\n';
}
