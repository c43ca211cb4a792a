namespace Quillmoor.Screens;

/// <summary>The words on the banner that leads to the event arena.</summary>
public static class EventArenaPeriods
{
    /// <param name="opening">How things stand with the arena.</param>
    /// <param name="turningPoint">When it opens or, if it is open, when it ends.</param>
    public static string Describe(this EventArenaOpening opening, DateTime? turningPoint) =>
        (opening, turningPoint?.ToLanguageTime().ToDisplayShortTime()) switch
        {
            (EventArenaOpening.Ready, { } time) => Texts.Format("EVENT_ARENA_START_AT", time),
            (EventArenaOpening.Enable, { } time) => Texts.Format("EVENT_ARENA_END_AT", time),
            (EventArenaOpening.Disable or EventArenaOpening.End, _) or (_, null) => "",
        };
}
