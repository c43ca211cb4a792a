namespace Quillmoor.Server.Tests;

public sealed class MatchTests : TwoPlayerTest
{
    const int ArenaTea = 4;
    const ulong FirstMatchMission = 221;

    static readonly DateTimeOffset SeasonCloses = new(2030, 1, 20, 9, 0, 0, TimeSpan.Zero);

    int seasonId;

    public MatchTests() => seasonId = Standing(Ann).pvpBattleSeasonId;

    [Fact]
    public void A_rated_win_and_a_loss_move_the_rate_and_only_the_win_pays_also_for_being_quick()
    {
        Assert.True(Standing(Ann) is { rate: 1000, rankOrder: 0, currentEnergy: 5, rankingBattleCurrentCount: 10 });
        int gold = Player.Count("Gold");

        var first = Begin(Ann);
        Assert.InRange(first.userPvpBattleSeason.rate, 950, 1050);
        Wait(TimeSpan.FromSeconds(60));
        var win = End(Ann, first, PvPResultType.WON);
        Assert.Equal(gold + 800, win.user?.gold);

        var second = Begin(Ann);
        Wait(TimeSpan.FromSeconds(1));
        var loss = End(Ann, second, PvPResultType.LOST);
        Assert.NotEqual(first.userId, second.userId);
        Assert.True(win is { rateDiff: > 0, timeBonus: 2 } && loss is { rateDiff: < 0, timeBonus: 0, rewardItems: [] });
        Assert.True(Standing(Ann) is { rankOrder: > 50, currentEnergy: 3, rankingBattleCurrentCount: 8 });
        Assert.Equal(1000 + win.rateDiff + 2 + loss.rateDiff, Standing(Ann).rate);
        Assert.Equal([loss.rateDiff, win.rateDiff + 2], Log(Ann, attacks: true).Select(match => match.diffRate));
        Assert.Equal(1, Top(Ann).userPvpBattleWeeklys?[0].wins);
        Assert.Equal(Standing(Ann).rate, Page(Ann, "getRookieRanking").Single(row => row.isOwn).rate);
        CollectMission(FirstMatchMission);
    }

    [Fact]
    public void Two_accounts_meet_and_each_finds_it_in_their_log_and_in_one_ranking()
    {
        Player.SetRate(4000);
        ArrangeForBen(ben => ben.SetRate(4000));
        var match = Enumerable.Range(0, 200).Select(_ => Search(Ann)).First(found => found.user.name == "Ben");
        Pay(Ann, match);
        Start(Ann, match);
        End(Ann, match, PvPResultType.LOST);

        Assert.True(Log(Ann, attacks: true) is [{ targetUserName: "Ben", result: PvPResultType.LOST, diffRate: -16 }]);
        Assert.True(Log(Ben, attacks: false) is [{ targetUserName: "Ann", result: PvPResultType.WON, diffRate: 8 }]);
        Assert.Equal([8, 8, 0], new[] { 0, 0, 8 }.Select(read => Top(Ben, read).defenceRate));
        Assert.Equal([("Ben", 4008), ("Ann", 3984)], Page(Ann).Take(2).Select(row => (row.userName, row.rate)));

        Ben.Delete("/user/delete");
        Assert.Equal(1, Standing(Ann).rankOrder);
    }

    [Fact]
    public void After_an_absence_one_is_told_what_all_defences_together_have_won()
    {
        Player.SetRate(500);
        Top(Ann);
        List<int> told = [], gained = [];
        for (int day = 0; day < 5; day++)
        {
            int rate = Standing(Ann).rate;
            BothWait(TimeSpan.FromDays(1));
            told.Add(Top(Ann).defenceRate);
            gained.Add(Math.Max(0, Standing(Ann).rate - rate));
        }
        Assert.Equal(gained, told);
        Assert.Equal(5 * 3, Log(Ann, attacks: false).Length);
        Assert.Contains(told, gain => gain > 0);
    }

    [Fact]
    public void Another_device_ends_a_match_neither_by_a_look_at_the_lobby_nor_by_a_search_but_only_if_asked_to()
    {
        using var other = new PlainClient(Server.Address) { Device = "other", Token = Ann.Token };
        string leaving = $"/pvpBattle/getTaskKillInfo?pvpBattleSeasonId={seasonId}";
        var match = Search(Ann);
        Pay(Ann, match);
        Top(other);
        Start(Ann, match);
        Top(other);
        Assert.Equal(0, other.Get<PvpBattleGetTaskKillInfoResponse>(leaving).isTaskKilled);
        Assert.True(End(Ann, match, PvPResultType.WON).rateDiff > 0);

        match = Begin(Ann);
        AssertRefused(ServerErrorCode.BattleElsewhere, () => Search(other));
        Search(other, endsBattle: true);
        Assert.Equal(1, other.Get<PvpBattleGetTaskKillInfoResponse>(leaving).taskKillCount);
        Assert.True(End(Ann, match, PvPResultType.WON).isForceLose);
    }

    [Fact]
    public void What_was_left_on_one_device_is_settled_in_the_lobby_of_another_once_it_can_not_be_going_on()
    {
        using var other = new PlainClient(Server.Address) { Device = "other", Token = Ann.Token };
        Begin(Ann);
        BothWait(TimeSpan.FromMinutes(61));
        Assert.Equal(1, other.Get<PvpBattleGetTaskKillInfoResponse>($"/pvpBattle/getTaskKillInfo?pvpBattleSeasonId={seasonId}").isTaskKilled);

        Pay(Ann, Search(Ann));
        Assert.Equal(4, Standing(other).currentEnergy);
        BothWait(TimeSpan.FromMinutes(20));
        Assert.Equal(5, Standing(other).currentEnergy);
    }

    [Fact]
    public void No_step_of_a_match_may_name_another_opponent()
    {
        var match = Search(Ann);
        var forged = new PvpBattleMatchingResponse { userPvpBattleLogId = match.userPvpBattleLogId, userId = "4711" };

        AssertRefused(ServerErrorCode.InvalidRequest, () => Pay(Ann, forged));
        Pay(Ann, match);
        AssertRefused(ServerErrorCode.InvalidRequest, () => Start(Ann, forged));
        Start(Ann, match);
        Assert.True(End(Ann, forged, PvPResultType.WON).isForceLose);
        Assert.True(End(Ann, match, PvPResultType.WON).rateDiff > 0);
    }

    [Fact]
    public void A_friendly_match_needs_a_friend_and_costs_and_wins_nothing()
    {
        string ben = Friends(Ben).userData.id;
        AssertRefused(ServerErrorCode.OpponentGone, () => Search(Ann, PvPBattleType.FRIEND, ben));
        Ask(Ann, CodeOf(Ben));
        Ask(Ben, CodeOf(Ann));
        Player.SetMatchEnergy(0);

        var match = Begin(Ann, PvPBattleType.FRIEND, Assert.Single(Friends(Ann).friendList).id);
        Assert.True(End(Ann, match, PvPResultType.WON) is { isForceLose: false, rateDiff: 0, rewardItems: [] });
        Assert.True(Log(Ben, attacks: false) is [{ targetUserName: "Ann", diffRate: 0 }]);
        Assert.Equal((0, 0), (Standing(Ann).rankOrder, Standing(Ben).rankOrder));

        // The defence is another than the attack only in its formation.
        foreach (var party in Player.Parties.Where(party => party.partyType == MonsterPartyType.PvpAttack1))
        {
            party.partyType = MonsterPartyType.PvpDefense;
            party.formationId = 2;
            SaveParty(party);
        }
        var mirror = Search(Ann, PvPBattleType.FRIEND, Friends(Ann).userData.id);
        Assert.Equal(("Ann", 2), (mirror.user.name, mirror.userMonsterParties[0].formationId));
    }

    [Fact]
    public void A_result_counts_once_and_only_for_the_players_own_started_match()
    {
        var bens = Begin(Ben);
        var match = Search(Ann);
        AssertRefused(ServerErrorCode.InvalidRequest, () => Start(Ann, match));
        AssertRefused(ServerErrorCode.InvalidRequest, () => Pay(Ann, bens));
        Assert.Equal([4, 4], [Pay(Ann, match).currentEnergy, Pay(Ann, match).currentEnergy]);
        Assert.True(End(Ann, match, PvPResultType.WON).isForceLose);

        Start(Ann, match);
        Assert.True(End(Ann, bens, PvPResultType.WON).isForceLose);
        Assert.True(End(Ann, match, (PvPResultType)3).isForceLose);
        BothWait(TimeSpan.FromHours(2));
        var win = End(Ann, match, PvPResultType.WON);
        Assert.True(End(Ann, match, PvPResultType.WON) is { isForceLose: true, rateDiff: 0, rewardItems: [] });
        Assert.True(win.rateDiff > 0 && Standing(Ann).rate == 1000 + win.rateDiff + win.timeBonus);
    }

    [Fact]
    public void A_match_that_cannot_start_costs_nothing()
    {
        var match = Search(Ann);
        Pay(Ann, match);
        AssertRefused(ServerErrorCode.InvalidPvpParty, () => Start(Ann, match, MonsterPartyType.PvpAttack2));
        AssertRefused(ServerErrorCode.InvalidPvpParty, () => Start(Ann, match, MonsterPartyType.Quest));
        Assert.True(Standing(Ann) is { currentEnergy: 5, rankingBattleCurrentCount: 10 });
        Assert.Equal(0, Leaving().isTaskKilled);

        SaveParty(MonsterPartyType.PvpAttack1, one: 0);
        AssertRefused(ServerErrorCode.InvalidPvpParty, () => Search(Ann));
        Player.FillBox();
        AssertRefused(ServerErrorCode.MonsterBoxFull, () => Search(Ann));
    }

    [Fact]
    public void The_pages_question_about_leaving_may_arrive_when_the_next_match_is_found()
    {
        var match = Search(Ann);
        Leaving();
        Pay(Ann, match);
        Leaving();
        Start(Ann, match);
    }

    [Fact]
    public void Energy_comes_back_with_time_or_tea_and_the_days_rated_matches_with_the_day()
    {
        Player.Give($"Item:{ArenaTea} 2");
        AssertRefused(RefusalCode.ItemWouldBeWasted, () => Use(ArenaTea));
        for (int match = 0; match < 5; match++) Fight();
        AssertRefused(ServerErrorCode.NotEnoughPvpEnergy, () => Search(Ann, PvPBattleType.FREE));
        Assert.Equal(5, Use(ArenaTea).userPvpBattleSeason?.currentEnergy);

        for (int match = 0; match < 5; match++) Fight();
        Wait(TimeSpan.FromMinutes(25));
        Assert.True(Standing(Ann) is { currentEnergy: 2, endRecoveryEnergyAt: "2030-01-01 08:50:00" });
        AssertRefused(RefusalCode.NoRatedMatchesLeft, () => Search(Ann));
        Assert.True(End(Ann, Begin(Ann, PvPBattleType.FREE), PvPResultType.WON) is { rateDiff: 0, rewardItems: not [] });

        Wait(TimeSpan.FromHours(7));
        Fight();
        Clock.Advance(TimeSpan.FromDays(-2));
        Assert.Equal("2029-12-30 15:35:00", Standing(Ann).endRecoveryEnergyAt);
    }

    [Fact]
    public void Leaving_costs_rate_from_the_third_time_when_it_is_told_which_is_once_for_each_match()
    {
        foreach (int times in new[] { 1, 2, 3 })
        {
            Begin(Ann);
            Assert.Equal(1000, Standing(Ann).rate);
            var told = Leaving();
            Assert.Equal((1, times, 0), (told.isTaskKilled, told.taskKillCount, Leaving().isTaskKilled));
        }
        Assert.Equal(970, Standing(Ann).rate);

        // The page's question was refused, or asked on another device meanwhile: the next search ends the match.
        Begin(Ann);
        Begin(Ann);
        Assert.Equal(970, Standing(Ann).rate);
        Assert.Equal([(1, 4), (1, 5), (0, 5)], Enumerable.Range(0, 3).Select(_ => Leaving()).Select(told => (told.isTaskKilled, told.taskKillCount)));
        Assert.Equal(910, Standing(Ann).rate);
    }

    [Fact]
    public void Leaving_is_told_anew_until_it_has_been_read_and_then_costs_rate_once()
    {
        for (int match = 0; match < 3; match++) Begin(Ann);
        (int Read, int Told)[] questions = [(0, 1), (0, 1), (1, 2), (1, 2), (2, 3), (0, 3)];
        Assert.All(questions, question => Assert.True(Leaving(question.Read) is { isTaskKilled: 1 } told && told.taskKillCount == question.Told));
        Assert.Equal(1000, Standing(Ann).rate);

        Assert.Equal([0, 0], [Leaving(3).isTaskKilled, Leaving(3).isTaskKilled]);
        Assert.Equal(970, Standing(Ann).rate);
    }

    [Fact]
    public void A_season_that_closes_counts_no_late_result_pays_once_and_carries_half_the_rate_over()
    {
        BothWait(SeasonCloses - Morning - TimeSpan.FromMinutes(1));
        Player.SetRate(3000);
        Player.SetArenaRate(500);
        var late = Begin(Ann);
        Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.True(End(Ann, late, PvPResultType.WON).isForceLose);
        AssertRefused(ServerErrorCode.PvpPeriodOver, () => Search(Ann));
        Search(Ann, PvPBattleType.FREE);

        BothWait(TimeSpan.FromHours(5));
        AssertRefused(ServerErrorCode.PvpPeriodOver, () => Search(Ann, PvPBattleType.FREE));
        Search(Ann, PvPBattleType.FRIEND, Friends(Ann).userData.id);

        BothWait(TimeSpan.FromDays(1));
        Restart();
        Assert.Single(Player.WaitingPresents, present => present is { messageEN: "Rated Battles: for 1st place", gameObjectAmount: 3000 });
        AssertRefused(ServerErrorCode.PvpPeriodOver, () => Search(Ann));
        Assert.True(Standing(Ann) is { rate: 2000, rankOrder: 0 });
    }

    [Fact]
    public void A_newcomer_who_has_won_meets_rivals_as_strong_in_the_next_season()
    {
        double StrengthOfRival()
        {
            string rival = Begin(Ann).userId;
            return Player.Ask(player => Season.Of(player).DefenceOf(player.Transaction.People.Find(rival)!)!.Strength);
        }

        double first = StrengthOfRival();
        for (int win = 0; win < 4; win++) End(Ann, Begin(Ann), PvPResultType.WON);
        BothWait(SeasonCloses - Morning + TimeSpan.FromDays(2));
        seasonId = Standing(Ann).pvpBattleSeasonId;
        Assert.InRange(StrengthOfRival(), first * 1.2, first * 2);
    }

    [Fact]
    public void Only_the_present_season_and_the_one_before_keep_their_logs()
    {
        Assert.True(Player.Ask(player => FightIn(Arena.Of(player))));
        for (int season = 0; season < 4; season++)
        {
            if (season > 0) BothWait(TimeSpan.FromDays(28));
            Assert.True(Player.Ask(player => FightIn(Season.Of(player))));
        }

        // The last is the arena's.
        Assert.Equal([false, false, true, true, true], Player.Ask(player => player.LeagueRecords.Select(HasLogs).ToArray()));

        static bool FightIn(League league)
        {
            new VeteranSocialHistory(league.Player).Fight(league, rateBefore: 1000);
            return HasLogs(league.Record);
        }

        static bool HasLogs(LeagueRecord record) => record is not { attacks: [], defences: [] };
    }

    [Fact]
    public void Each_player_gets_a_prize_of_their_own()
    {
        Player.SetRate(1500);
        ArrangeForBen(ben => ben.SetRate(1500));
        BothWait(SeasonCloses - Morning + TimeSpan.FromDays(1));
        Assert.NotEqual(0, Prizes(Ann));
        Assert.Equal(Prizes(Ann), Prizes(Ben));

        static int Prizes(PlainClient player) => player.Get<PresentBoxListResponse>("/presentBox/list?receiveType=1")
            .notReceivedPresents.userPresents.Count(present => present.messageEN.StartsWith("Rated Battles"));
    }

    [Fact]
    public void Made_up_players_attack_a_ranked_player_a_few_times_however_long_they_are_away()
    {
        Player.SetRate(1000);
        Top(Ann);
        BothWait(TimeSpan.FromDays(5));

        int rate = Standing(Ann).rate;
        Top(Ann);
        Top(Ben);
        Assert.Equal(3, Log(Ann, attacks: false).Length);
        Assert.Equal(rate, 1000 + Log(Ann, attacks: false).Sum(match => match.diffRate));
        Assert.Empty(Log(Ben, attacks: false));
    }

    [Fact]
    public void A_party_that_the_attackers_could_not_beat_holds_against_them()
    {
        const int Days = 5;
        var guards = new[] { 54, 57, 90, 12, 22 }.Select(species => Player.GiveMonster(species, level: 50).id);
        var party = new UserMonsterPartyModel { partyType = MonsterPartyType.PvpAttack1, partyNumber = 1, formationId = 1 };
        party.PlaceMonsters([.. guards]);
        SaveParty(party);

        // Theirs have the same power in all, spread over three parties.
        for (int day = 0; day < Days; day++)
        {
            Player.SetRate(1300);
            Top(Ann);
            BothWait(TimeSpan.FromDays(1));
            Top(Ann);
        }
        Assert.InRange(Log(Ann, attacks: false).Count(match => match.result == PvPResultType.WON), 3 * Days - 1, 3 * Days);
    }

    [Fact]
    public void The_pages_of_a_ranking_hold_everyone_once_in_order_and_equal_scores_share_a_place()
    {
        Player.AddAccounts(45, lowestRate: 1200, highestRate: 1201);
        Player.SetRate(1200);
        int pages = Ann.Get<PvpBattleGetRankingInfoResponse>($"/pvpBattle/getRankingInfo?pvpBattleSeasonId={seasonId}").maxPageNum;
        var rows = Enumerable.Range(1, pages).SelectMany(page => Page(Ann, number: page)).ToList();

        Assert.Equal(200 + 45 + 1, rows.DistinctBy(row => row.userName).Count());
        Assert.Equal(rows.OrderByDescending(row => row.rate), rows);
        Assert.All(rows, row => Assert.Equal(1 + rows.Count(other => other.rate > row.rate), row.ranking));
        Assert.Equal(Standing(Ann).rankOrder, Page(Ann).Single(row => row.isOwn).ranking);
        Assert.True(Page(Ben, number: 99)[^1] is { isOwn: true, ranking: 0, rate: 1000 });
    }

    [Theory]
    [InlineData(1000, 1100)]
    [InlineData(2200, 2200)]
    public void The_target_is_the_next_crown_and_the_own_rate_for_whoever_has_the_last(int rate, int target)
    {
        Player.SetRate(rate);
        Assert.Equal(target, Standing(Client).targetRate);
    }

    [Fact]
    public void The_reward_page_tells_the_bands_and_the_prizes()
    {
        var rewards = Ann.Get<PvpGetRewardInfoResponse>($"/pvpBattle/getRewardInfo?pvpBattleSeasonId={seasonId}");
        var top = rewards.allRewardData[^1];
        var eggs = top.rewardItemList.Where(cell => cell.gameObjectType == GameObjectType.Egg).ToList();
        Assert.All(eggs, egg => Assert.NotEmpty(egg.iconAssetName));
        Assert.Equal(2, top.tokenMonsterSupplyData[0].probability * eggs.Count);

        string article = $"/contentful/infoByNewsContentId?newsContentId={rewards.pvpBattleSeason.newsContentId}";
        Assert.Matches("2nd to 3rd.*\n.*Gems.*×2000.*\n.*Ticket.*×1", Ann.Get<GetContentfulResponse>(article).contentful?.body);
    }

    static UserPvpBattleSeasonModel Standing(PlainClient player) => Top(player).userPvpBattleSeasons[0];

    PvpBattleMatchingResponse Search(
        PlainClient player, PvPBattleType type = PvPBattleType.RATE, string friend = "", bool endsBattle = false) =>
        player.Post<PvpBattleMatchingResponse>(
            "/pvpBattle/searchBattleTargets",
            new PvpBattleMatchingRequest
            {
                pvpBattleSeasonId = seasonId,
                battleType = type,
                targetUserId = friend,
                endsBattle = endsBattle,
            });

    UserPvpBattleSeasonModel Pay(PlainClient player, PvpBattleMatchingResponse match) => player.Post<PvpConsumeStaminaResponse>(
        "/pvpBattle/consumePvpStamina",
        new PvpConsumeStaminaRequest
        {
            pvpBattleSeasonId = seasonId,
            userPvpBattleLogId = match.userPvpBattleLogId,
            targetUserId = match.userId,
        }).userPvpBattleSeason;

    PvpBattleStartBattleResponse Start(
        PlainClient player, PvpBattleMatchingResponse match, MonsterPartyType attack = MonsterPartyType.PvpAttack1) =>
        player.Post<PvpBattleStartBattleResponse>(
            "/pvpBattle/startBattle",
            new PvpBattleStartBattleRequest { pvpBattleSeasonId = seasonId, attackPartyType = attack, targetUserId = match.userId });

    PvpBattleMatchingResponse Begin(PlainClient player, PvPBattleType type = PvPBattleType.RATE, string friend = "")
    {
        var match = Search(player, type, friend);
        Pay(player, match);
        Start(player, match);
        return match;
    }

    PvpBattleEndBattleResponse End(PlainClient player, PvpBattleMatchingResponse match, PvPResultType result) =>
        player.Post<PvpBattleEndBattleResponse>(
            "/pvpBattle/endBattle",
            new PvpBattleEndBattleRequest
            {
                result = Seal($"{match.userPvpBattleLogId}:{(int)result}:400:30"),
                targetUserId = match.userId,
            });

    void Fight() => End(Ann, Begin(Ann), PvPResultType.LOST);

    /// <param name="read">Null as an older build asks.</param>
    PvpBattleGetTaskKillInfoResponse Leaving(int? read = null) => Ann.Get<PvpBattleGetTaskKillInfoResponse>(
        $"/pvpBattle/getTaskKillInfo?pvpBattleSeasonId={seasonId}{(read is null ? "" : $"&read={read}")}");

    PvpFriendListResponse Friends(PlainClient player) =>
        player.Get<PvpFriendListResponse>($"/pvpBattle/getFriendList?pvpBattleSeasonId={seasonId}");

    BattleSeasonLogModel[] Log(PlainClient player, bool attacks) => player.Get<GetBattleSeasonLogApiResponse>(
        $"/pvpBattle/getBattleSeasonLog?pvpBattleSeasonId={seasonId}&isAttack={(attacks ? 1 : 0)}").userPvpBattleSeasonLogList;

    /// <summary>Without a number, the player's own.</summary>
    RankingModel[] Page(PlainClient player, string ranking = "getRanking", int? number = null) => player.Get<PvpBattleGetRankingResponse>(
        $"/pvpBattle/{ranking}?pvpBattleSeasonId={seasonId}&pageNum={number ?? 1}&isOwn={number is null}").rankingList;
}
