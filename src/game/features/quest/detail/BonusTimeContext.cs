/*
 * Holds the price and the texts for a dungeon's cheaper hours. The constructor is private, so an
 * instance comes from Of, which picks the period that runs or comes next. The choice is made once
 * and doesn't follow the clock: the owner has to call Of again when an hour has passed.
 */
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
        // Both texts are filled in either case; this flag tells which one applies.
        ShowCurrentBonusTime = nearest.IsDuration();
        CurrentBonusTimeText = Texts.Format(PartyTexts.BonusHourNow, nearest.GetEndHour(), bonus.needEnergy);
        NextBonusTimeText = Texts.Format(QuestTexts.NextBonusHour, EventPeriodHelper.ToPeriod(nearest));
    }

    public int NeedEnergy => bonus.needEnergy;

    [PropertyName] public partial bool ShowCurrentBonusTime { get; set; }
    [PropertyName] public partial string CurrentBonusTimeText { get; set; }
    [PropertyName] public partial string NextBonusTimeText { get; set; }

    /// <summary>Null on a day without such hours, and when the last of them has passed.</summary>
    public static BonusTimeContext? Of(DungeonBonusTimeModel? bonus)
    {
        if (bonus is null || !bonus.IsDuration()) return null;
        var periods = EventPeriodHelper.ToEventPeriodList(bonus.eventPeriodsIds);
        if (EventPeriodHelper.NextPeriod(periods) is not { } nearest) return null;
        // A period that is still to come counts only if it begins before the bonus ends. If it
        // begins at 12:00 tomorrow, an end at 15:00 tomorrow keeps it, and an end at 23:00 today
        // gives null.
        return nearest.IsDuration() || BeginOf(nearest) < WireTime.Parse(bonus.endAt) ? new BonusTimeContext(bonus, periods, nearest) : null;
    }

    static DateTime BeginOf(EventPeriod coming)
    {
        var today = Time.UtcNow.Date.AddHours(coming.startHour);
        // The hour counts from midnight UTC. At 14:00, a start hour of 18 means today and one of 9
        // means tomorrow.
        return today > Time.UtcNow ? today : today.AddDays(1);
    }

    public void Explain() => Hub.OpenCommonDialog(new()
    {
        text = Texts.Format(
            QuestTexts.AboutBonusHours, bonus.GetStartAt(), bonus.GetEndAt(), bonus.needEnergy, EventPeriodHelper.ToPeriod(periods)),
    });
}
