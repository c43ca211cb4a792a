using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>The game's fonts. The machine's own are never asked, so texts look the same everywhere.</summary>
sealed class Fonts : IDisposable
{
    /// <summary>Has the rarer kanji that the main font lacks.</summary>
    const string FallbackFile = "ZenMaruGothic-700.ttf";

    readonly string folder = Path.Combine(Stage.Current.Platform.Folders.ReadOnly, "content", "fonts");
    readonly Dictionary<int, Typeface> byWeight = [];
    Typeface? fallback;

    public static IReadOnlyList<int> Weights { get; } = [500, 700, 800, 900];

    public Typeface For(int codePoint, int weight)
    {
        if (!byWeight.TryGetValue(weight, out var main)) byWeight[weight] = main = Open($"MPLUSRounded1c-{weight}.ttf");
        if (main.Glyph(codePoint).Id != 0) return main;
        fallback ??= Open(FallbackFile);
        return fallback.Glyph(codePoint).Id != 0 ? fallback : main;
    }

    public void Dispose()
    {
        foreach (var typeface in byWeight.Values) typeface.Dispose();
        fallback?.Dispose();
    }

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
        using var outline = font.GetGlyphPath(font.GetGlyph('A'));
        return outline is { IsEmpty: false };
    }
}
