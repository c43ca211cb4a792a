using System.Globalization;
using System.Text.RegularExpressions;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>One line of a play, read against a pattern such as <c>drag TARGET by NUMBER NUMBER</c>.</summary>
sealed partial class Sentence
{
    readonly string[] words;
    readonly List<object> values = [];
    int next;

    Sentence(string line) => words = [.. WordPattern.Matches(line).Select(match => match.Value)];

    [GeneratedRegex("\"[^\"]*\"|\\S+")]
    private static partial Regex WordPattern { get; }

    [GeneratedRegex(@"^(\d+)(st|nd|rd|th)$")]
    private static partial Regex OrdinalPattern { get; }

    [GeneratedRegex(@"^(\d+(?:\.\d+)?)([smhd])$")]
    private static partial Regex TimePattern { get; }

    /// <summary>The line with the values that stand for the pattern's capitals, or null if it doesn't fit.</summary>
    public static Sentence? Match(string line, string pattern)
    {
        var sentence = new Sentence(line);
        return pattern.Split(' ').All(sentence.Take) && sentence.next == sentence.words.Length ? sentence : null;
    }

    public Target Target(int index = 0) => Value<Target>(index);

    public int Number(int index = 0) => Value<int>(index);

    /// <summary>A WORD, or a TEXT without its quotes.</summary>
    public string Word(int index = 0) => Value<string>(index);

    public TimeSpan Time() => Value<TimeSpan>(0);

    /// <exception cref="PlayFailure">The word names no member.</exception>
    public T Choice<T>(int index = 0) where T : struct, Enum =>
        Words.Member<T>(Word(index))
            ?? throw new PlayFailure($"'{Word(index)}' is none of: {string.Join(", ", Enum.GetNames<T>())}.");

    T Value<T>(int index) => values.OfType<T>().ElementAt(index);

    bool Take(string part)
    {
        if (next == words.Length) return false;
        if (!part.All(char.IsUpper)) return words[next++] == part;
        if (Read(part) is not { } value) return false;
        values.Add(value);
        return true;
    }

    object? Read(string kind) => kind switch
    {
        "TARGET" => ReadTarget(),
        "TEXT" => Unquote(words[next++]),
        "NUMBER" => int.TryParse(words[next++], CultureInfo.InvariantCulture, out int number) ? number : null,
        "TIME" => ReadTime(words[next++]),
        _ => words[next++],
    };

    Target? ReadTarget()
    {
        int? ordinal = words[next] == "last" ? Desktop.Target.Last
            : OrdinalPattern.Match(words[next]) is { Success: true } match ? int.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture)
            : null;
        if (ordinal is not null && ++next == words.Length) return null;

        string word = words[next++];
        var target = Unquote(word) is { } text ? new Target(TargetKind.Words, text)
            : word.StartsWith('#') ? new Target(TargetKind.Key, word[1..])
            : new Target(TargetKind.Name, word);
        if (next + 1 >= words.Length || words[next] != "beside") return target with { Ordinal = ordinal };
        next++;
        return ReadTarget() is { } neighbour ? target with { Ordinal = ordinal, Beside = neighbour } : null;
    }

    static string? Unquote(string word) => word is ['"', .. var text, '"'] ? text : null;

    static TimeSpan? ReadTime(string word)
    {
        if (TimePattern.Match(word) is not { Success: true } match) return null;
        int unit = match.Groups[2].Value switch { "s" => 1, "m" => 60, "h" => 3600, _ => 86400 };
        return TimeSpan.FromSeconds(double.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture) * unit);
    }
}
