using System.Globalization;

namespace Quillmoor.Art;

/// <summary>One step of a recipe: a name, mostly a kind, then flags and settings, like "ears leaf ribbed size=1.2".</summary>
sealed class Ingredient
{
    readonly string[] words;
    readonly HashSet<string> unused;
    readonly SortedSet<string> known = new(StringComparer.Ordinal);

    Ingredient(string[] words)
    {
        this.words = words;
        unused = [.. words];
    }

    public string Name => words[0];

    public bool IsUnused => unused.Contains(Name);

    public double Size => Number("size", 1);

    public static Ingredient Parse(string text) => new(text.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    public Ingredient Unused() => new(words);

    public Ingredient Use()
    {
        unused.Remove(Name);
        return this;
    }

    /// <summary>The word after the name. Without a fallback there must be one.</summary>
    public string Kind(string? fallback = null)
    {
        if (words is not [_, var kind, ..] || kind.Contains('=')) return fallback ?? throw new FormatException($"'{Name}' needs a kind.");
        unused.Remove(kind);
        return kind;
    }

    /// <summary>What the kind means in a table of kinds.</summary>
    public T Pick<T>(IReadOnlyDictionary<string, T> kinds, string? fallback = null) => kinds.Named(Kind(fallback), Name);

    public bool Has(string flag)
    {
        known.Add(flag);
        unused.Remove(flag);
        return words.Contains(flag);
    }

    public string? Setting(string key)
    {
        known.Add(key + "=");
        if (Array.Find(words, word => word.StartsWith(key + "=", StringComparison.Ordinal)) is not { } setting) return null;
        unused.Remove(setting);
        return setting[(key.Length + 1)..];
    }

    public double Number(string key, double fallback) => Setting(key) is { } text ? ToNumber(text) : fallback;

    public int Count(int fallback) => Number("count", fallback) is >= 0 and var count
        ? (int)count
        : throw new FormatException($"the count of '{Name}' can't be negative.");

    public Colour? Colour(string key) => Setting(key) is { } text ? Art.Colour.Parse(text) : (Colour?)null;

    public Colour ColourOr(Colour fallback) => Colour("color") ?? fallback;

    /// <summary>The kind as a colour, as in "coat #D9A06A".</summary>
    public Colour KindAsColour(Colour fallback) => Kind("") is { Length: > 0 } text ? Art.Colour.Parse(text) : fallback;

    /// <summary>The kind as a number, as in "legs 92".</summary>
    public double KindAsNumber(double fallback) => Kind("") is { Length: > 0 } text ? ToNumber(text) : fallback;

    public void InsistAllWasUsed()
    {
        if (Array.Find(words, unused.Contains) is { } word)
            throw new FormatException($"'{word}' means nothing to '{Name}'. It knows: {string.Join(", ", known)}");
    }

    static double ToNumber(string text) => double.TryParse(text, CultureInfo.InvariantCulture, out double number)
        ? number
        : throw new FormatException($"'{text}' is no number.");
}

/// <summary>Looks up what a designer has named, and says what would have been right.</summary>
static class Names
{
    public static T Named<T>(this IReadOnlyDictionary<string, T> known, string name, string what) => known.TryGetValue(name, out var found)
        ? found
        : throw new FormatException($"there is no {what} '{name}'. There are: {string.Join(", ", known.Keys)}");
}
