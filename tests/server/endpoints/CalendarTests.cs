/*
 * Moves the clock through days, months and years and checks that what the calendar opens, closes
 * and repeats stays consistent for the player. Some tests only look at what the server announces;
 * others set a score or use up a limit, let the run end, and count the presents that arrive. Two
 * of them rewrite Calendar.csv in the middle of a run and restart on the changed tables, so scores
 * have to survive both. Wait is the ordinary step forward, while Clock.Advance with a negative
 * span puts the clock back to test that nothing is paid or reset twice.
 */
namespace Quillmoor.Server.Tests;

public sealed class CalendarTests : ServerTest
{
    const int Festival = 101;
    const int Picnic = 104;
    const int PicnicQuest = 131;
    const int PicnicItem = 8;
    const int ChallengeQuest = 121;
    const int Raffle = 6;
    const int Daybreak = 7;
    const int FestivalMission = 301;
    const int LimitedEvolution = 116;

    [Fact]
    public void Through_two_years_all_that_is_announced_opens_all_that_is_open_ends_and_there_is_always_something_on()
    {
        // Holds the row last seen for each dungeon, so that today's dates can be compared with
        // those already announced.
        Dictionary<int, DungeonModel> yesterday = [];
        HashSet<int> seasons = [];
        HashSet<string> runs = [];
        for (int day = 0; day < 730; day++)
        {
            // Restarts on days 99, 199 and so on up to 699, so the announced dates must also
            // outlast the server's memory.
            if (day % 100 == 99) Restart();
            var now = Clock.GetUtcNow().UtcDateTime;
            var events = Events();
            foreach (var dungeon in events)
            {
                Assert.Equal(Period.Of(dungeon.openAt, dungeon.closeAt).Contains(now), dungeon.isOpen);
                // A dungeon seen for the first time has nothing to compare, and once its event has
                // ended it may take new dates. Until then its opening and closing must stay as
                // shown.
                if (yesterday.GetValueOrDefault(dungeon.id) is { } before && now < WireTime.Parse(before.eventEndAt))
                    Assert.Equal((before.openAt, before.closeAt), (dungeon.openAt, dungeon.closeAt));
                // The opening date is part of the key, so a run that is open for many days is
                // counted once.
                if (dungeon.isOpen) runs.Add($"{dungeon.id} {dungeon.openAt}");
                yesterday[dungeon.id] = dungeon;
            }
            Assert.Contains(events, dungeon => dungeon is { isOpen: true, id: Festival or Picnic });
            Assert.Contains(events, dungeon => dungeon is { isOpen: true, damageRankingStatus: 1 });

            // Once a week the morning falls into the arena's break.
            var evening = now.AddHours(8);
            Assert.Single(["arena_a", "arena_b", "arena_c"], arena => Server.Content.Calendar[arena].RunAt(evening).IsOpen(evening));

            var top = Client.Post<PvpBattleShowTopResponse>("/pvpBattle/showTop");
            int season = Assert.Single(top.activePvpBattleSeasons!, season => season.IsDurationRateBattle(now)).id;
            // Season ids may repeat from day to day but never go down.
            Assert.All(seasons, earlier => Assert.True(earlier <= season));
            seasons.Add(season);
            Assert.Single(top.activePvpBattleWeeklys!, week => week.IsDurationWeekly(now));
            Wait(TimeSpan.FromDays(1));
        }
        // 730 days are 26 spans of 28 days and two days more, which here touch 27 runs. The space
        // after the id keeps a longer id with the same beginning from being counted.
        Assert.Equal((27, 27), (seasons.Count, runs.Count(run => run.StartsWith($"{Festival} "))));
    }

    [Fact]
    public void A_challenge_shows_its_results_for_a_while_and_pays_once_also_after_a_year_away()
    {
        DungeonModel Challenge() => Events().Single(dungeon => dungeon.IsDamageChallenge);
        int Prizes() => Player.WaitingPresents.Count(present => present.messageEN == "Night Sky Challenge: for 1st place");
        void Excel() => EndQuest(ChallengeQuest, $"{StartQuest(ChallengeQuest).userQuestProgress.id}:1:400:30:99999", 99_999);

        Excel();
        // Goes exactly to the close, where the results are shown and the prizes have already
        // arrived.
        Wait(WireTime.Until(Challenge().closeAt, Morning.UtcDateTime));
        Assert.True(Challenge().HasChallengeEnded);
        // First place brings two presents, so each paid run adds 2 to the count.
        Assert.Equal((2, 1), (Prizes(), OwnDamage().ranking));

        Wait(TimeSpan.FromDays(1));
        // The results have made way for the next run, in which the player has no place yet; hence
        // 0, with no further prize.
        Assert.Equal((2, 0), (Prizes(), OwnDamage().ranking));
        Excel();
        Wait(TimeSpan.FromDays(365));
        Assert.Equal(4, Prizes());
        // The year away has paid the second run, making 4. Going back before its close and then
        // past it again must not pay it a second time.
        Clock.Advance(TimeSpan.FromDays(-365));
        Assert.Equal(4, Prizes());
        Wait(TimeSpan.FromDays(30));
        Assert.Equal(4, Prizes());
    }

    [Theory]
    [InlineData("season", "season", "season,2026-01-25 15:00,27d18h,6h", "season,2026-01-25 15:00,27d23h,1h")]
    [InlineData("season", "season", "season,2026-01-25 15:00,27d18h,6h", "season,2026-01-25 14:00,27d18h,6h")]
    [InlineData("rookie", "season", "season,2026-01-25 15:00,27d18h,6h", "season,2026-01-25 16:00,27d18h,6h")]
    [InlineData("week", "week", "15:00,6d18h,6h,7d", "15:00,6d23h,1h,7d")]
    [InlineData("arena", "arena_a", "arena_a,2026-01-10 15:00,6d12h,6h", "arena_a,2026-01-10 15:00,6d16h,2h")]
    [InlineData("damage:121", "challenge", "13d12h,12h", "13d23h,1h")]
    public void A_run_whose_dates_are_changed_while_it_is_on_keeps_its_scores_and_pays_at_the_new_close(
        string contest, string name, string before, string after)
    {
        const int Score = 77_777;
        // Looked up at each call, so after the restart it gives the run with its new dates.
        Run PresentRun() => Server.Content.Calendar[name].RunAt(Clock.GetUtcNow().UtcDateTime);
        // Builds the ranking inside the player's transaction for the run as it is now dated; the
        // score is found again only if it still belongs to that run.
        T Ask<T>(Func<Player, Ranking, T> question) =>
            Player.Ask(player => question(player, new Ranking(player.Transaction, contest, PresentRun())));
        int Prizes() => Player.WaitingPresents.Count(present => present.messageEN.EndsWith(": for 1st place"));

        Ask((player, ranking) =>
        {
            ranking.Set(player.AsPerson, Score);
            return true;
        });
        Folder.CopyTablesWith("Calendar.csv", before, after);
        Restart(Folder.Path);
        Assert.Equal(Score, Ask((player, ranking) => ranking.ScoreOf(player.AsPerson)));

        // One minute before the new close nothing may have been paid; the minute after brings the
        // prize. A payment at the old date would show in one of the two checks.
        Wait(PresentRun().Closes - Clock.GetUtcNow() - TimeSpan.FromMinutes(1));
        Assert.Equal(0, Prizes());
        Wait(TimeSpan.FromMinutes(1));
        Assert.NotEqual(0, Prizes());
    }

    [Theory]
    [InlineData("season", "season", "2026-01-25 15:00,27d18h,6h,28d", "2026-01-25 15:00,7d,6h,28d")]
    [InlineData("week", "week", "season,2026-01-25 15:00,27d18h,6h,28d", "season,2030-02-03 15:00,27d18h,6h,364d")]
    [InlineData("arena", "arena_a", "arena_a,2026-01-10 15:00,6d12h", "arena_a,2026-01-10 15:00,2d")]
    [InlineData("damage:121", "challenge", "2026-01-04 00:00,13d12h,12h,14d", "2030-02-04 00:00,13d12h,12h,364d")]
    public void A_run_that_an_update_has_ended_pays_at_once_for_the_place_that_was_last_seen(
        string contest, string name, string before, string after)
    {
        int place = Player.Ask(player =>
        {
            var ranking = new Ranking(player.Transaction, contest, Server.Content.Calendar[name].RunAt(player.Now));
            // Takes the score of the eleventh row on the first page, so the player lands at a
            // place whose English ending is "th", as the message below expects.
            ranking.Set(player.AsPerson, ranking.Page(player.AsPerson, number: 1, isOwn: false).Rows[10].Score);
            // The place is read before the tables change, and the present has to name this very
            // place.
            return ranking.PlaceOf(player.AsPerson);
        });
        Folder.CopyTablesWith("Calendar.csv", before, after);
        Restart(Folder.Path);
        Wait(TimeSpan.FromMinutes(1));
        Assert.Contains(Player.WaitingPresents, present => present.messageEN.EndsWith($": for {place}th place"));
    }

    [Fact]
    public void Evolution_items_are_ranked_by_the_day_and_the_best_are_paid_when_it_turns()
    {
        EvolutionItemRankingModel[] RowsOf(string date) => Client.Post<GetEvolutionItemRankingResponse>(
            "/evolutionItemRanking/getRanking",
            new GetEvolutionItemRankingRequest { evolutionItemId = PicnicItem, isOwn = true, date = date }).rankingList!.userRankings;

        Wait(TimeSpan.FromDays(12));
        var ranking = Client
            .Post<DungeonActiveListResponse>("/dungeon/activeList", new DungeonActiveListRequest { type = DungeonType.Event })
            .dungeonEvolutionItemRanking.Single(row => row.evolutionItemId == PicnicItem);
        var endOfDay = TimeSpan.FromHours(15); // in Japan
        // The announced end is the last second of the day, so one second more gives 15:00 UTC, the
        // Japanese midnight.
        Assert.Equal(WireTime.Parse(ranking.endAt)?.AddSeconds(1), WireTime.Parse(ranking.rewardRankingEndDate) + endOfDay);
        // Stamina is refilled before each quest so that the loop cannot run dry. The checks below
        // want exactly 45, so the wins have to land on that number and not pass it.
        while (Player.Count($"EvolutionItem:{PicnicItem}") < 45)
        {
            Player.SetStamina(20);
            WinQuest(PicnicQuest);
        }
        Assert.True(RowsOf("2030-01-13")[0] is { isOwn: true, ranking: 1, amount: 45, isRewardReserved: true });
        Assert.False(RowsOf("2030-01-13")[^1].isRewardReserved);

        // 16:00 UTC: the day has turned, and the one before can be looked at.
        Wait(TimeSpan.FromHours(8));
        Assert.Equal(45, RowsOf("2030-01-13")[0].amount);
        // Nothing has been gathered on the new day, so the player's own row is there but without a
        // place.
        Assert.Equal(0, RowsOf("2030-01-14").Single(row => row.isOwn).ranking);
        Assert.Single(Player.WaitingPresents, present => present.messageEN == "Moss Bud Gathering: for 1st place");
        Wait(TimeSpan.FromDays(1));
        Assert.Equal(45, RowsOf("2030-01-13")[0].amount);
    }

    /// <summary>
    /// Numbers ending in 11, 12 or 13 take "th" in spite of their last digit: 111th, but 101st.
    /// </summary>
    [Fact]
    public void A_place_bears_the_ending_that_english_gives_it() => Assert.Equal(
        "1st 2nd 3rd 4th 11th 12th 13th 21st 22nd 23rd 101st 111th 112th",
        string.Join(' ', new[] { 1, 2, 3, 4, 11, 12, 13, 21, 22, 23, 101, 111, 112 }.Select(place => Ordinal.Of(place).English)));

    [Fact]
    public void An_event_that_comes_round_is_fresh_and_a_clock_put_back_finds_the_old_run_as_it_was_left()
    {
        Player.Give("Gem:99 1000");
        Player.Give("Item:12 100");
        int Steps() => Client.Get<GachaListResponse>("/gacha/list").activeGachas.Single(gacha => gacha.id == Raffle).stepup!.userCount;
        // Uses up what one run allows and returns the presents it brought. The raffle is drawn
        // before the count is taken, so its own presents stay out of the result.
        int UseUp()
        {
            Draw(Raffle, draws: 10);
            int gifts = Player.WaitingPresents.Length;
            WinQuest(Festival);
            CollectMission(FestivalMission);
            for (int draw = 0; draw < 3; draw++) Draw(Daybreak, draws: 1);
            return Player.WaitingPresents.Length - gifts;
        }
        void AssertUsedUp()
        {
            // Ten raffle draws have to show as ten steps, and one win as one clear.
            Assert.Equal((1, 10), (Player.Clears(Festival), Steps()));
            AssertRefused(RefusalCode.MissionNotAchieved, () => CollectMission(FestivalMission));
            AssertRefused(RefusalCode.GachaLimitReached, () => Draw(Daybreak, draws: 1));
        }

        Assert.Equal(1, UseUp());
        // The used-up limits must come back from storage, not from memory.
        Restart();
        AssertUsedUp();

        Wait(TimeSpan.FromDays(28));
        Assert.Equal((0, 0), (Player.Clears(Festival), Steps()));
        // The later run was only looked at, not played; back in the first one, its clears, steps
        // and limits must be as they were left.
        Clock.Advance(TimeSpan.FromDays(-28));
        AssertUsedUp();

        Wait(TimeSpan.FromDays(28));
        // The second run gives the same single present again, so mission and draws were fresh.
        Assert.Equal(1, UseUp());
    }

    [Fact]
    public void A_master_table_that_gets_new_dates_gets_a_new_version()
    {
        (int Version, string Start) Evolution() => (
            Client.Get<GetCommonTableVersionsResponse>("/master/getCommonTableVersions").commonTableVersions.Evolution,
            Client.Get<GetCommonTableResponse>("/master/getCommonTable").commonTables.Evolutions
                .Single(row => row.id == LimitedEvolution).startAt);

        var first = Evolution();
        Wait(TimeSpan.FromDays(20));
        // After 20 days the dates are still the same, so the version must be too; a client would
        // otherwise fetch the table for nothing.
        Assert.Equal(first, Evolution());
        int heard = Client.MasterVersion;

        Wait(TimeSpan.FromDays(20));
        Assert.True(Evolution().Version > first.Version);
        // The client has to hear of a newer version as well, not only find it when it asks for the
        // table versions.
        Assert.True(Client.MasterVersion > heard);
        // Forty days after the start the date is still ahead: the table already names the next
        // run.
        Assert.Equal("2030-02-23 00:00:00", Evolution().Start);
    }

    DungeonModel[] Events() => Client.Post<DungeonActiveListResponse>(
        "/dungeon/activeList", new DungeonActiveListRequest { type = DungeonType.Event }).dungeons;

    /// <summary>
    /// Single demands that the player has exactly one row, also when it holds no place and its
    /// ranking is 0.
    /// </summary>
    DamageRankingModel OwnDamage() => Client.Post<GetDamageRankingResponse>(
            "/questTotalDamageRanking/getRanking", new GetDamageRankingRequest { questId = ChallengeQuest, isOwn = true })
        .rankingList.userRankings.Single(row => row.isOwn);
}
