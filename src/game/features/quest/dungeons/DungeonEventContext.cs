namespace Quillmoor.Screens;

/// <summary>When an event dungeon opens or closes, and when its event ends.</summary>
public sealed partial class DungeonEventContext : Context
{
    public DungeonEventContext(DungeonModel dungeon)
    {
        IsOpen = dungeon.IsRunning;
        (OpenStatus, CloseStatus) = (Texts.Get("QUEST_TEXT27"), Texts.Get("QUEST_TEXT39"));
        OpenTime = CountdownOf(dungeon);
        NextOpenTime = dungeon.HasChallengeEnded ? Texts.Get("QUEST_TEXT71") : OpenTime;
        EventPeriod = Texts.Get(dungeon.HasChallengeEnded ? "QUEST_TEXT72" : "QUEST_TEXT28");
        EventTime = WireTime.Parse(dungeon.eventEndAt) is { } end
            ? Texts.Format("QUEST_TEXT38", end.AddSeconds(-1).ToLanguageTime().ToDisplayShortTime())
            : Texts.Get("QUEST_TEXT73");
    }

    [PropertyName] public partial bool IsOpen { get; set; }
    [PropertyName] public partial string OpenStatus { get; set; }
    [PropertyName] public partial string OpenTime { get; set; }
    [PropertyName] public partial string CloseStatus { get; set; }
    [PropertyName] public partial string NextOpenTime { get; set; }
    [PropertyName] public partial string EventPeriod { get; set; }
    [PropertyName] public partial string EventTime { get; set; }

    static string CountdownOf(DungeonModel dungeon)
    {
        if (WireTime.Parse(dungeon.openAt) is not { } opens || WireTime.Parse(dungeon.closeAt) is not { } closes)
            return Texts.Get("QUEST_TEXT30");

        var left = (dungeon.isOpen ? closes : opens) - Time.UtcNow;
        if (left < TimeSpan.Zero) left = TimeSpan.Zero;
        string key = (dungeon.isOpen, left.Days > 0) switch
        {
            (true, true) => "QUEST_TEXT35",
            (true, false) => "QUEST_TEXT34",
            (false, true) => "QUEST_TEXT41",
            (false, false) => "QUEST_TEXT40",
        };
        return Texts.Format(key, left.Hours, left.Minutes, left.Days);
    }
}
