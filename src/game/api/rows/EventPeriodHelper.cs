namespace Quillmoor.Api;

/// <summary>The daily hours of an offer: which of them run now, which come next, and how the player reads them.</summary>
public static class EventPeriodHelper
{
    public static List<EventPeriod> ToEventPeriodList(string eventPeriodIds) => EventPeriod.ReadSlots(eventPeriodIds);

    [UnusedByGame] public static bool IsDuration(List<EventPeriod> periods) => CurrentPeriod(periods) is not null;

    public static EventPeriod? CurrentPeriod(List<EventPeriod> periods) => periods.Find(period => period.IsDuration());

    /// <summary>The period that runs now, or else the one that begins soonest, be it tomorrow.</summary>
    public static EventPeriod? NextPeriod(List<EventPeriod> periods) =>
        CurrentPeriod(periods)
        ?? periods.MinBy(period => (period.startHour - Time.UtcNow.Hour + EventPeriod.HoursPerDay) % EventPeriod.HoursPerDay);

    public static string ToPeriod(EventPeriod period) => period.Describe(PlayerLanguage.HoursAhead);

    public static string ToPeriod(List<EventPeriod> periods) => string.Join(", ", periods.Select(ToPeriod).Order(StringComparer.Ordinal));
}
