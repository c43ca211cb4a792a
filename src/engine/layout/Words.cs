using System.Globalization;

namespace Quillmoor.Engine;

/// <summary>Reads the values of view and theme files: words and numbers with spaces between them.</summary>
public static class Words
{
    public static string[] Split(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static float[] Numbers(string text) => Array.ConvertAll(Split(text), Number);

    public static float Number(string word) =>
        TryNumber(word, out float number) ? number : throw new FormatException($"'{word}' is no number");

    public static bool TryNumber(ReadOnlySpan<char> word, out float number) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
}
