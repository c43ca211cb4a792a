namespace Quillmoor.Screens;

/// <summary>The hours of the day in which a dungeon's quests cost less: the one that runs, or the next.</summary>
public sealed partial class BonusTimeContext : Context
{
    readonly DungeonBonusTimeModel bonus;
    readonly List<EventPeriod> periods;

    BonusTimeContext(DungeonBonusTimeModel bonus, List<EventPeriod> periods, EventPeriod nearest)
    {
        this.bonus = bonus;
        this.periods = periods;
        ShowCurrentBonusTime = nearest.IsDuration();
        CurrentBonusTimeText = Texts.Format(QuestTexts.BonusHourNow, nearest.GetEndHour(), bonus.needEnergy);
        NextBonusTimeText = Texts.Format(QuestTexts.NextBonusHour, EventPeriodHelper.ToPeriod(nearest));
    }

    public int NeedEnergy => bonus.needEnergy;

    [PropertyName] public partial bool ShowCurrentBonusTime { get; set; }
    [PropertyName] public partial string CurrentBonusTimeText { get; set; }
    [PropertyName] public partial string NextBonusTimeText { get; set; }

    /// <summary>Null on a day without such hours.</summary>
    public static BonusTimeContext? Of(DungeonBonusTimeModel? bonus)
    {
        if (bonus is null || !bonus.IsDuration()) return null;
        var periods = EventPeriodHelper.ToEventPeriodList(bonus.eventPeriodsIds);
        return EventPeriodHelper.NextPeriod(periods) is { } nearest ? new BonusTimeContext(bonus, periods, nearest) : null;
    }

    public void Explain() => Hub.OpenCommonDialog(new()
    {
        text = Texts.Format(
            QuestTexts.AboutBonusHours, bonus.GetStartAt(), bonus.GetEndAt(), bonus.needEnergy, EventPeriodHelper.ToPeriod(periods)),
    });
}
