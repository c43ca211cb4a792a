/*
 * Checks the time rules of events: hour slots, cheaper quests, ends at midnight and weekly
 * seasons. The test clock starts at 2030-01-01 08:00 as the models' dates count it, and the
 * expected values depend on that; two tests move it on. Slot n is the hour that ends at n, so slot
 * 9 runs from 08:00 to 09:00.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public class PeriodTests : CacheTest
{
    /// <summary>
    /// Repeats are merged, and anything outside 1 to 24 is dropped. Japanese readers see nine hours
    /// later: slot 15 reads 23:00-24:00. Periods are cut at the player's midnight, and those that
    /// met at the slots' own midnight stay apart, as 08:00-09:00 and 09:00-11:00 do.
    /// </summary>
    [Theory]
    [InlineData("1,2,3,2", LanguageType.En, "00:00-03:00")]
    [InlineData("23,24,1", LanguageType.En, "00:00-01:00, 22:00-24:00")]
    [InlineData("15", LanguageType.Ja, "23:00-24:00")]
    [InlineData("1,2,16,17,24", LanguageType.Ja, "00:00-02:00, 08:00-09:00, 09:00-11:00")]
    [InlineData("0,25,x,", LanguageType.En, "")]
    public void Hour_slots_read_as_the_players_clock_shows_them(string slots, LanguageType language, string text)
    {
        User.UpdateUserLangType((int)language);

        Assert.Equal(text, EventPeriodHelper.ToPeriod(EventPeriodHelper.ToEventPeriodList(slots)));
    }

    /// <summary>
    /// At 08:00 the period from 7 to 9 is running and counts as next. With slot 8 alone it has just
    /// ended, so 12 follows; when nothing is left today, the first of tomorrow is given.
    /// </summary>
    [Theory]
    [InlineData("3,8,9,13", 7)]
    [InlineData("3,8,13", 12)]
    [InlineData("3,8", 2)]
    [InlineData("", null)]
    public void The_next_period_may_be_running_or_tomorrows(string slots, int? startHour) =>
        Assert.Equal(startHour, EventPeriodHelper.NextPeriod(EventPeriodHelper.ToEventPeriodList(slots))?.startHour);

    [Theory]
    [InlineData("9", "2030-01-02", 3)]
    [InlineData("8,10", "2030-01-02", 6)]
    [InlineData("9", "", 6)]
    public void A_quest_is_cheaper_only_within_both_the_dates_and_the_hours(string slots, string endAt, int energy)
    {
        Quest.UpdateSelectedQuestNeedEnergy(6);
        // Slot 9 covers the present hour, while 8 and 10 leave a gap there. An empty end date also
        // leaves the full price of 6.
        Quest.DungeonBonusTime = new() { needEnergy = 3, eventPeriodsIds = slots, startAt = "2030-01-01", endAt = endAt };

        Assert.Equal(energy, Quest.SelectedQuestNeedEnergy);
    }

    /// <summary>Each with its end as the server writes it: some as the first moment after it, some as the last second.</summary>
    [Fact]
    public void Whatever_ends_at_midnight_goes_until_the_last_moment_before()
    {
        const string Midnight = "2030-01-02 00:00:00", LastSecond = "2030-01-01 23:59:59";
        var season = new ActivePvpBattleSeasonModel { endAt = Midnight, rankingEndAt = Midnight, freeBattleEndAt = Midnight };
        var arena = new EventArenaEventModel { endAt = LastSecond, displayEndAt = Midnight };
        // A local function, so that the ends are judged afresh each time the clock has moved.
        bool[] HaveEnded() =>
        [
            new QuestModel { endAt = Midnight }.HasEnded(), new ExchangeModel { closeAt = LastSecond }.HasEnded(),
            new GachaModel { endAt = LastSecond }.HasEnded(),
            .. Enum.GetValues<PvPBattleType>().Select(season.HasEnded), .. Enum.GetValues<EventArenaBattleType>().Select(arena.HasEnded),
        ];

        // From 08:00 this is one millisecond short of midnight. The ends written as 23:59:59 must
        // not have passed yet, although that second has begun; one millisecond later all have.
        Game.Clock.Advance(TimeSpan.FromHours(16) - TimeSpan.FromMilliseconds(1));
        Assert.DoesNotContain(true, HaveEnded());
        Game.Clock.Advance(TimeSpan.FromMilliseconds(1));
        Assert.DoesNotContain(false, HaveEnded());
        // Without an end date a quest does not end.
        Assert.False(new QuestModel().HasEnded());

        // The server has gone on to the next run.
        Assert.True(new QuestModel { startAt = "2030-01-29", endAt = "2030-02-12" }.HasEnded());
    }

    [Fact]
    public void A_finished_week_is_shown_until_its_display_closes()
    {
        var finished = new ActivePvpBattleWeeklyModel { openAt = "2029-12-25", closeAt = "2030-01-01", displayCloseAt = "2030-01-02" };
        var running = new ActivePvpBattleWeeklyModel { openAt = "2030-01-01", closeAt = "2030-01-08", displayCloseAt = "2030-01-09" };
        var coming = new ActivePvpBattleWeeklyModel { openAt = "2030-01-08", closeAt = "2030-01-15", displayCloseAt = "2030-01-16" };
        // Given out of order, so the choice has to rest on the dates. The finished week is closed
        // but displayed until the 2nd, which makes the running one the next.
        Pvp.UpdateActivePvpBattleWeeklys([coming, running, finished]);
        Assert.Equal((finished, running), (Pvp.GetDisplayPvpBattleWeekly(), Pvp.GetNextPvpBattleWeekly()));

        // Now the 2nd at 08:00: the display of the finished week has closed and the running one
        // takes its place.
        Game.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Same(running, Pvp.GetDisplayPvpBattleWeekly());
    }
}
