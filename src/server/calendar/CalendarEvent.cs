namespace Quillmoor.Server;

/// <summary>A line of Calendar.csv: something that comes round at a fixed interval, and always has.</summary>
public sealed class CalendarEvent
{
    public string name = "";

    /// <summary>The opening of any one of its runs.</summary>
    public DateTime opened;
    public Duration lasts;

    /// <summary>How long a run's results and shops stay after it has closed.</summary>
    public Duration lingers;
    public Duration every;

    public bool TurnsOnTheHour =>
        new[] { opened.TimeOfDay, lasts.Span, lingers.Span, every.Span }.All(time => time.Ticks % TimeSpan.TicksPerHour == 0);

    /// <summary>The run that has not yet ended: the one under way, or else the one to come.</summary>
    public Run RunAt(DateTime now)
    {
        var ended = opened + lasts.Span + lingers.Span;
        long runs = Math.DivRem((now - ended).Ticks, every.Span.Ticks, out long rest) + (rest < 0 ? 0 : 1);
        var opens = DateTime.SpecifyKind(opened.AddTicks(runs * every.Span.Ticks), DateTimeKind.Utc);
        return new Run(opens, opens + lasts.Span, opens + lasts.Span + lingers.Span);
    }
}

/// <summary>One time that an event takes place. It is played until it closes, and shown until it ends.</summary>
public readonly record struct Run(DateTime Opens, DateTime Closes, DateTime Ends)
{
    /// <summary>The day of its opening, which tells it from every other run of its event and rises from one to the next.</summary>
    public int Id => DateOnly.FromDateTime(Opens).DayNumber;

    public bool IsOpen(DateTime now) => Opens <= now && now < Closes;

    /// <summary>The id of the run that opens then; 0 for a row without a date.</summary>
    public static int IdOf(string? opensAt) => WireTime.Parse(opensAt) is { } opens ? DateOnly.FromDateTime(opens).DayNumber : 0;

    /// <summary>The run that a row's dates describe; the row must have the first two.</summary>
    public static Run Of(string opensAt, string closesAt, string endsAt = "") => Period.Of(opensAt, closesAt) is ({ } opens, { } closes)
        ? new Run(opens, closes, WireTime.Parse(endsAt) ?? closes)
        : throw new ArgumentException($"A run needs two dates, not '{opensAt}' and '{closesAt}'.");
}
