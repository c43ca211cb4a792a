namespace Quillmoor.Screens;

/// <summary>When an event dungeon opens or closes, and when its event ends.</summary>
public sealed partial class DungeonEventContext : Context
{
    readonly DungeonModel dungeon;

    public DungeonEventContext(DungeonModel dungeon)
    {
        this.dungeon = dungeon;
        IsOpen = dungeon.IsRunning;
        IsOver = dungeon.HasChallengeEnded || (!dungeon.isOpen && RowPeriods.HasPassed(dungeon.closeAt));
        OpenStatus = Texts.Get(QuestTexts.Open);
        CloseStatus = Texts.Get(QuestTexts.Closed);
        FollowTime();
        EventPeriod = Texts.Get(IsOver ? QuestTexts.Results : QuestTexts.Event);
        EventTime = WireTime.Parse(dungeon.eventEndAt) is { } end
            ? Texts.Format(QuestTexts.Until, end.AddSeconds(-1).ToLanguageTime().ToDisplayShortTime())
            : Texts.Get(QuestTexts.NoEnd);
        IsUpcoming = !IsOver && !dungeon.isOpen && WireTime.Parse(dungeon.openAt) > Time.UtcNow;
        CountsDownToEnd = IsOpen && WireTime.Parse(dungeon.eventEndAt) - WireTime.Parse(dungeon.closeAt) < TimeSpan.FromDays(1);
    }

    /// <summary>It stays in the list for a while, with its ranking.</summary>
    public bool IsOver { get; }

    [PropertyName] public partial bool IsOpen { get; set; }
    [PropertyName] public partial string OpenStatus { get; set; }
    [PropertyName] public partial string OpenTime { get; set; } = "";
    [PropertyName] public partial string CloseStatus { get; set; }
    [PropertyName] public partial string NextOpenTime { get; set; } = "";
    [PropertyName] public partial string EventPeriod { get; set; }
    [PropertyName] public partial string EventTime { get; set; }
    [PropertyName] public partial bool IsUpcoming { get; set; }

    /// <summary>The dungeon closes on its event's last day, so <see cref="EventTime"/> would only repeat <see cref="OpenTime"/>.</summary>
    [PropertyName] public partial bool CountsDownToEnd { get; set; }

    /// <summary>Counts down, to be called in each minute.</summary>
    public void FollowTime()
    {
        OpenTime = CountdownOf(dungeon);
        NextOpenTime = dungeon.HasChallengeEnded ? Texts.Get(QuestTexts.ChallengeOver) : IsOver ? Texts.Get("QUEST_EVENT_OVER") : OpenTime;
    }

    static string CountdownOf(DungeonModel dungeon)
    {
        if (WireTime.Parse(dungeon.openAt) is not { } opens || WireTime.Parse(dungeon.closeAt) is not { } closes)
            return Texts.Get(QuestTexts.OpenAllDay);

        var left = ((dungeon.isOpen ? closes : opens) - Time.UtcNow).AtLeastAMinute();
        string key = (dungeon.isOpen, left.Days > 0) switch
        {
            (true, true) => QuestTexts.DaysLeft,
            (true, false) => QuestTexts.HoursLeft,
            (false, true) => QuestTexts.OpensInDays,
            (false, false) => QuestTexts.OpensInHours,
        };
        return Texts.Format(key, left.Hours, left.Minutes, left.Days);
    }
}
