using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>Words as shapes, in the game's heaviest type.</summary>
sealed class Lettering(string contentFolder)
{
    readonly SKTypeface typeface = Load(Path.Combine(contentFolder, "fonts", "MPLUSRounded1c-900.ttf"));

    /// <summary>The words with the left end of their baseline in the origin; smaller than asked if they would be too wide.</summary>
    public Shape Write(string words, double size, double maxWidth = double.MaxValue)
    {
        using var font = new SKFont(typeface, (float)size) { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true };
        if (!font.ContainsGlyphs(words)) throw new FormatException($"The typeface lacks a letter of '{words}'.");
        var shape = new Shape(font.GetTextPath(words, SKPoint.Empty));
        return shape.At(0, 0, Math.Min(1, maxWidth / shape.Bounds.Right));
    }

    public Shape Centred(string words, double x, double baseline, double size, double maxWidth = double.MaxValue)
    {
        var shape = Write(words, size, maxWidth);
        return shape.At(x - shape.Bounds.MidX, baseline);
    }

    static SKTypeface Load(string file) => SKTypeface.FromFile(file) ?? throw new FileNotFoundException("The typeface is missing.", file);
}
