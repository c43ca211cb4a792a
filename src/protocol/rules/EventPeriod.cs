namespace Quillmoor.Protocol;

/// <summary>Consecutive hours of every UTC day, from <see cref="startHour"/> up to <see cref="endHour"/>; never across midnight.</summary>
public sealed class EventPeriod(int startHour, int endHour)
{
    public const int HoursPerDay = 24;

    public readonly int startHour = startHour;
    public readonly int endHour = endHour;

    /// <summary>The periods that a list of hour slots makes, earliest first. Slot 1 is the hour after midnight.</summary>
    public static List<EventPeriod> ReadSlots(string slotIds)
    {
        var hours = PackedList.Integers(slotIds).Select(slot => slot - 1).Where(hour => hour is >= 0 and < HoursPerDay).ToHashSet();
        var periods = new List<EventPeriod>();
        foreach (int start in hours.Where(hour => !hours.Contains(hour - 1)).Order())
        {
            int end = start + 1;
            while (hours.Contains(end)) end++;
            periods.Add(new EventPeriod(start, end));
        }
        return periods;
    }

    public bool IsDuration(int currentHour) => startHour <= currentHour && currentHour < endHour;

    /// <summary>The period as a clock that is so many hours ahead of UTC shows it. An end at midnight reads "24:00".</summary>
    public string Describe(int hoursAhead)
    {
        int start = (startHour + hoursAhead) % HoursPerDay;
        int end = (endHour + hoursAhead - 1) % HoursPerDay + 1;
        return $"{start:D2}:00-{end:D2}:00";
    }
}
