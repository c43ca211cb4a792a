using System.Text.RegularExpressions;

namespace Quillmoor.Server;

/// <summary>
/// The events that come round, and the cells of other tables that are dated by them. As it is turned, it writes the dates of each event's
/// present run into those rows, so that the rules and the wire see plain dates. It stores nothing: the time alone says which run it is.
/// </summary>
public sealed partial class Calendar
{
    sealed record DatedCell(CalendarEvent Event, Func<Run, DateTime> DateIn, Action<string> Write);

    readonly Dictionary<string, CalendarEvent> events;
    readonly List<DatedCell> cells = [];
    readonly Dictionary<CalendarEvent, Run> runs;

    public Calendar(Table<CalendarEvent> table, DateTime now)
    {
        if (table.FirstOrDefault(row => row.lasts.Span <= TimeSpan.Zero || row.lasts.Span + row.lingers.Span > row.every.Span) is { } wrong)
            throw table.Mistake(wrong, "a run must have ended when the next opens, and last for some time.");
        if (table.FirstOrDefault(row => row.every.Span < TimeSpan.FromDays(1)) is { } hasty)
            throw table.Mistake(hasty, "a run is known by the day of its opening, so an event comes round once a day at most.");
        if (table.FirstOrDefault(row => !row.TurnsOnTheHour) is { } unheard)
            throw table.Mistake(unheard, "open pages look only on the full hour, so an event opens, closes and ends on one.");
        events = table.By(row => row.name);
        runs = table.ToDictionary(row => row, row => row.RunAt(now));
    }

    public CalendarEvent this[string name] => events[name];

    public bool Has(string name) => events.ContainsKey(name);

    /// <summary>Dates all rows for that moment, be it later or earlier than the last.</summary>
    /// <returns>Whether any event has come to another run.</returns>
    public bool TurnTo(DateTime now)
    {
        var turned = runs.Keys.Where(row => row.RunAt(now) != runs[row]).ToList();
        foreach (var row in turned) runs[row] = row.RunAt(now);
        foreach (var cell in cells.Where(cell => turned.Contains(cell.Event))) Write(cell);
        return turned.Count > 0;
    }

    /// <inheritdoc cref="DateReader"/>
    public void ReadDate(string text, Action<string> write)
    {
        if (EventDate().Match(text) is { Success: true } match)
        {
            cells.Add(Bind(match, write));
            Write(cells[^1]);
        }
        else
        {
            var date = WireTime.ParseWritten(text)
                ?? throw new FormatException($"'{text}' is no date like 'festival.closes+3d' or '2030-01-31'.");
            write(WireTime.Format(date));
        }
    }

    void Write(DatedCell cell) => cell.Write(WireTime.Format(cell.DateIn(runs[cell.Event])));

    DatedCell Bind(Match match, Action<string> write)
    {
        string name = match.Groups["event"].Value;
        var row = events.GetValueOrDefault(name) ?? throw new FormatException($"the calendar has no event '{name}'.");
        var offset = match.Groups["offset"].Success ? Duration.Parse(match.Groups["offset"].Value).Span : TimeSpan.Zero;
        if (match.Groups["sign"].Value == "-") offset = -offset;
        if (offset.Ticks % TimeSpan.TicksPerHour != 0) throw new FormatException($"'{match.Value}' is no full hour, and open pages look only then.");
        Func<Run, DateTime> dateIn = match.Groups["moment"].Value switch
        {
            "opens" => run => run.Opens + offset,
            "closes" => run => run.Closes + offset,
            _ => run => run.Ends + offset,
        };

        // Rows get their next dates when the run ends: a date after that, or before the last run's end, would never be seen.
        var present = runs[row];
        if (dateIn(present) > present.Ends || dateIn(present) < present.Ends - row.every.Span)
            throw new FormatException($"'{match.Value}' lies outside its run. Change how long the event lasts or lingers.");
        return new DatedCell(row, dateIn, write);
    }

    [GeneratedRegex("^(?<event>[a-z][a-z0-9_]*)[.](?<moment>opens|closes|ends)((?<sign>[+-])(?<offset>.+))?$")]
    private static partial Regex EventDate();
}
