using System.Globalization;

namespace Quillmoor.Engine;

/// <summary>Reads the values of view, theme and timeline files: words and numbers with spaces between them.</summary>
public static class Words
{
    public static string[] Split(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>At least one.</summary>
    public static float[] Numbers(string text) => Array.ConvertAll([.. Split(text).DefaultIfEmpty(text)], Number);

    public static float Number(string word) =>
        TryNumber(word, out float number) ? number : throw new FormatException($"'{word}' is no number");

    public static bool TryNumber(ReadOnlySpan<char> word, out float number) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);

    /// <summary>The member of that name, in any case and with dashes or without; null if there is none.</summary>
    public static T? Member<T>(string word) where T : struct, Enum => (T?)Member(typeof(T), word);

    /// <inheritdoc cref="Member{T}"/>
    public static object? Member(Type enumeration, string word)
    {
        // Enum.TryParse takes "7" as well, and "InQuad, OutQuad".
        word = word.Replace("-", "");
        string? name = Array.Find(Enum.GetNames(enumeration), name => name.Equals(word, StringComparison.OrdinalIgnoreCase));
        return name is null ? null : Enum.Parse(enumeration, name);
    }
}
