using System.Globalization;

namespace Quillmoor.Desktop;

/// <summary>A mistake in how the program was called; its message is all that the user sees.</summary>
sealed class UsageException(string message) : Exception(message);

/// <summary>The words after a command. A command takes its options first, then what is left.</summary>
sealed class CommandLine(IEnumerable<string> arguments)
{
    readonly List<string> words = [.. arguments];

    /// <summary>The words that nothing has taken yet.</summary>
    public IReadOnlyList<string> Words => words;

    public bool Flag(string name) => words.Remove(name);

    public string? Option(string name)
    {
        int at = words.IndexOf(name);
        if (at < 0) return null;
        if (at + 1 == words.Count || words[at + 1] == "" || IsOption(words[at + 1])) throw new UsageException($"{name} needs a value.");
        string value = words[at + 1];
        words.RemoveRange(at, 2);
        return value;
    }

    public int? Number(string name) => Option(name) switch
    {
        null => null,
        var text when int.TryParse(text, CultureInfo.InvariantCulture, out int number) => number,
        var text => throw new UsageException($"{name} needs a whole number, not '{text}'."),
    };

    /// <summary>The value of an option that knows only a few.</summary>
    public string? Choice(string name, params string[] choices)
    {
        string? value = Option(name);
        return value is null || choices.Contains(value)
            ? value
            : throw new UsageException($"{name} is {string.Join(" or ", choices)}, not '{value}'.");
    }

    public string? WebAddress(string name)
    {
        string? value = Option(name);
        return value is null || (Uri.TryCreate(value, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
            ? value
            : throw new UsageException($"{name} needs an address like http://127.0.0.1:8080, not '{value}'.");
    }

    /// <summary>The plain words that no option has taken.</summary>
    public IReadOnlyList<string> Rest() =>
        words.Find(IsOption) is { } unknown ? throw new UsageException($"Unknown option {unknown}.") : words;

    /// <summary>Insists that every word has been understood.</summary>
    public void End()
    {
        if (Rest() is [var extra, ..]) throw new UsageException($"Don't know what to do with '{extra}'.");
    }

    static bool IsOption(string word) => word.StartsWith("--", StringComparison.Ordinal);
}
