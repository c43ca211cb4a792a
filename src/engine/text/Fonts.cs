using System.Text;
using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>The game's fonts. The machine's own are never asked, so texts look the same everywhere.</summary>
public sealed class Fonts : IDisposable
{
    /// <summary>They have what the main font lacks: rarer kanji, and the emoji that players write into their names.</summary>
    static readonly string[] FallbackFiles = ["ZenMaruGothic-700.ttf", "NotoEmoji-700.ttf"];

    readonly string folder = Path.Combine(Stage.Current.Platform.Folders.ReadOnly, "content", "fonts");
    readonly Dictionary<int, Typeface> byWeight = [];
    readonly List<Typeface> fallbacks = [];

    public static IReadOnlyList<int> Weights { get; } = [500, 700, 800, 900];

    /// <summary>Whether there is a glyph for every letter, and none belongs to a script that is written from right to left.</summary>
    public bool CanShow(string words) => words.EnumerateRunes().All(letter =>
        Rune.IsWhiteSpace(letter)
        || !IsWrittenFromTheRight(letter.Value) && For(letter.Value, Weights[0]).Glyph(letter.Value).Id != 0);

    internal Typeface For(int codePoint, int weight)
    {
        if (!byWeight.TryGetValue(weight, out var main)) byWeight[weight] = main = Open($"MPLUSRounded1c-{weight}.ttf");
        if (main.Glyph(codePoint).Id != 0) return main;
        for (int i = 0; i < FallbackFiles.Length; i++)
        {
            if (i == fallbacks.Count) fallbacks.Add(Open(FallbackFiles[i]));
            if (fallbacks[i].Glyph(codePoint).Id != 0) return fallbacks[i];
        }
        return main;
    }

    public void Dispose()
    {
        foreach (var typeface in byWeight.Values.Concat(fallbacks)) typeface.Dispose();
    }

    // Hebrew, Arabic and those that stand beside them in Unicode.
    static bool IsWrittenFromTheRight(int codePoint) => codePoint
        is (>= 0x0590 and <= 0x08FF) or (>= 0xFB1D and <= 0xFDFF) or (>= 0xFE70 and <= 0xFEFC)
        or (>= 0x10800 and <= 0x10FFF) or (>= 0x1E800 and <= 0x1EFFF);

    /// <summary>A broken file gives a font without glyphs, so that the other one stands in.</summary>
    Typeface Open(string name)
    {
        string path = Path.Combine(folder, name);
        var file = File.Exists(path) ? SKTypeface.FromFile(path) : null;
        if (file is not null && HasOutlines(file)) return new Typeface(file);

        file?.Dispose();
        Log.Error($"{path}: this font is missing or can't be read.");
        return new Typeface(SKTypeface.Empty);
    }

    /// <summary>A file that is cut short still opens and names its glyphs, but would draw none of them.</summary>
    static bool HasOutlines(SKTypeface file)
    {
        using var font = new SKFont(file);
        using var outline = font.GetGlyphPath(font.GetGlyph('0'));
        return outline is { IsEmpty: false };
    }
}
