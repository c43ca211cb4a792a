using System.Globalization;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Quillmoor.Engine;

/// <summary>One font file: its glyphs and their widths, as shares of the font's size.</summary>
sealed class Typeface(SKTypeface file) : IDisposable
{
    const float MeasuringSize = 256;

    /// <summary>Where the Latin letters end, the only ones that are kerned.</summary>
    const int LatinEnd = 0x250;

    // All three last as long as the game: a font file never changes.
    readonly Dictionary<int, (ushort Id, float Advance)> glyphs = [];
    readonly Dictionary<(int, int), float> kerning = [];
    readonly Dictionary<float, SKFont> fonts = [];
    SKShaper? shaper;

    /// <summary>The id is 0 for a character that the font lacks.</summary>
    public (ushort Id, float Advance) Glyph(int codePoint)
    {
        if (glyphs.TryGetValue(codePoint, out var glyph)) return glyph;
        var font = AtSize(MeasuringSize);
        ushort id = font.GetGlyph(codePoint);
        return glyphs[codePoint] = (id, font.GetGlyphWidths([id])[0] / MeasuringSize);
    }

    /// <summary>The font's own sign for what it lacks is blank: a player who types such a letter would see nothing happen.</summary>
    public (ushort Id, float Advance) GlyphOrBox(int codePoint)
    {
        var glyph = Glyph(codePoint);
        return glyph.Id == 0 && HasInk(codePoint) ? Glyph('□') : glyph;
    }

    static bool HasInk(int codePoint) => CharUnicodeInfo.GetUnicodeCategory(codePoint)
        is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.SpaceSeparator);

    /// <summary>How much closer two letters stand than their widths say. Digits keep their columns.</summary>
    public float Kerning(int left, int right)
    {
        if (left >= LatinEnd || right >= LatinEnd || char.IsAsciiDigit((char)left) || char.IsAsciiDigit((char)right)) return 0;
        if (kerning.TryGetValue((left, right), out float known)) return known;
        if (Glyph(left).Id == 0) return 0;

        shaper ??= new SKShaper(file);
        var shaped = shaper.Shape($"{(char)left}{(char)right}", AtSize(MeasuringSize)).Points;
        return kerning[(left, right)] = shaped is [_, var second] ? second.X / MeasuringSize - Glyph(left).Advance : 0;
    }

    public SKFont AtSize(float size)
    {
        if (fonts.TryGetValue(size, out var font)) return font;
        // Unhinted and grey, so that a text gives the same pixels on every machine.
        return fonts[size] = new SKFont(file, size) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
    }

    public void Dispose()
    {
        foreach (var font in fonts.Values) font.Dispose();
        shaper?.Dispose();
        file.Dispose();
    }
}
