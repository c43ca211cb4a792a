namespace Quillmoor.DataBind;

/// <summary>
/// What may follow the colon in <c>{Wave:00}</c>: the formats of .NET, <c>date</c>, <c>time</c>, <c>left</c>, <c>gold</c>, and those
/// for texts.
/// </summary>
static class ValueFormats
{
    const int ShortenedGold = 10_000_000;

    public static Expression Apply(ModelValue value, string format)
    {
        var type = Nullable.GetUnderlyingType(value.Type) ?? value.Type;
        if (type == typeof(string) && TextFormats.Find(format) is { } rewrite)
            return new Converted(value, shown => shown is string text ? rewrite(text) : null);
        if (format == "left" && (type == typeof(DateTime) || type == typeof(ulong))) return new Converted(value, TimeLeft) { Ticks = true };
        if (format == "gold" && type == typeof(int)) return new Converted(value, shown => shown is int gold ? ShortenGold(gold) : null);
        if (format is "date" or "time" or "left" && type != typeof(DateTime))
            throw new FormatException($"'{format}' is for a DateTime, and '{value.Path.Name}' is a {type.Name}.");
        if (!type.IsValueType || Activator.CreateInstance(type) is not IFormattable sample)
            throw new FormatException($"'{value.Path.Name}' is a {type.Name}, which takes no format.");

        string pattern = format switch { "date" => "yyyy/MM/dd", "time" => "HH:mm", _ => format };
        _ = sample.ToString(pattern, null); // a bad format throws here, and not while the game is played
        return format == "date"
            ? new Converted(value, shown => shown is DateTime day ? TextFormats.WriteDates(day.ToString(pattern)) : null)
            : new Converted(value, shown => (shown as IFormattable)?.ToString(pattern, null));
    }

    /// <summary>9999999, and from there on in millions: 12.34M.</summary>
    public static string ShortenGold(int gold) => gold < ShortenedGold ? $"{gold}" : $"{gold / 10_000 / 100m:0.##}M";

    /// <summary>The end is in UTC, as a date or in ticks.</summary>
    static string TimeLeft(object? end)
    {
        long ticks = end switch { DateTime date => date.Ticks, ulong raw => (long)raw, _ => 0 };
        double seconds = TimeSpan.FromTicks(Math.Max(0, ticks - Time.UtcNow.Ticks)).TotalSeconds;
        return TimeSpan.FromSeconds(Math.Ceiling(seconds)).ToDisplayTime();
    }
}
