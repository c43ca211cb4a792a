using System.Globalization;

namespace Quillmoor.Server;

/// <summary>A length of time as the tables write it: "14d", "6d18h", "30m".</summary>
public readonly record struct Duration(TimeSpan Span)
{
    const int MostDigits = 4;

    static readonly (char Letter, TimeSpan Length)[] Units =
        [('d', TimeSpan.FromDays(1)), ('h', TimeSpan.FromHours(1)), ('m', TimeSpan.FromMinutes(1))];

    public static Duration Parse(string text)
    {
        var (rest, span) = (text, TimeSpan.Zero);
        foreach (var (letter, length) in Units)
        {
            int digits = rest.IndexOf(letter);
            if (digits is < 1 or > MostDigits || !rest[..digits].All(char.IsAsciiDigit)) continue;
            span += int.Parse(rest[..digits], CultureInfo.InvariantCulture) * length;
            rest = rest[(digits + 1)..];
        }
        return rest.Length == 0 && text.Length > 0 ? new Duration(span) : throw new FormatException($"'{text}' is not like '6d18h'.");
    }
}
