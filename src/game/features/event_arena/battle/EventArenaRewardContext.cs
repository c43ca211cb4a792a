namespace Quillmoor.Screens;

/// <summary>The rewards of a won arena battle, with the streak that it has reached and the chances that its special drops had.</summary>
public sealed partial class EventArenaRewardContext : DuelRewardContext
{
    public EventArenaRewardContext(EventArenaEndBattleResponse response, UserEventArenaEventModel standing)
    {
        IsWin = true;
        CrownColor = standing.color;
        WinStreakCount = Texts.Format("EVENT_ARENA_WIN_STREAK", standing.winStreakCount);
        Lanterns.AddRange(StreakLanternContext.RowFor(standing.winStreakCount));
        SpecialDrops.AddRange(response.specialDropList.Select(QuestRewardSpecialDropContext.Of).OfType<QuestRewardSpecialDropContext>());
        IsShowSpecialDrop = SpecialDrops.Count > 0;
    }

    [PropertyName] public partial Collection<StreakLanternContext> Lanterns { get; }
    [PropertyName] public partial string WinStreakCount { get; set; } = "";

    /// <summary>What the streak has still to add to the rate.</summary>
    [PropertyName] public partial int BonusRate { get; set; }
    [PropertyName] public partial bool IsShowBonusRate { get; set; }

    [PropertyName] public partial Collection<QuestRewardSpecialDropContext> SpecialDrops { get; }
    [PropertyName] public partial bool IsShowSpecialDrop { get; set; }

    protected override void ShowBonus(int? rest)
    {
        BonusRate = rest ?? 0;
        IsShowBonusRate = rest is not null;
    }
}
