namespace Quillmoor.Server.Tests;

public sealed class QuestTests : ServerTest
{
    const int Festival = 101;
    const int Challenge = 121;
    const int HatchingMission = 103;

    QuestModel First => Server.Content.Quests.Quests[1].row;

    static int AmountOf(GameObjectType kind, IEnumerable<RewardItemModel> rewards) =>
        rewards.Where(reward => reward.gameObjectType == kind).Sum(reward => reward.gameObjectAmount);

    [Fact]
    public void A_quest_belongs_to_the_device_that_fights_it_however_long_that_takes()
    {
        using var other = new PlainClient(Server.Address) { Device = "other", Token = Client.Token };
        static bool IsOffered(PlainClient device) => device.Get<QuestGetRejoinInfoResponse>("/quest/getRejoinInfo").isExists;

        int run = StartQuest(1).userQuestProgress.id;
        Wait(TimeSpan.FromHours(20));
        Assert.Equal((true, false), (IsOffered(Client), IsOffered(other)));
        AssertRefused(RefusalCode.NoQuestUnderWay, () => other.Post<QuestRejoinResponse>("/quest/rejoin"));

        // The other device has lost an earlier battle, or says no to a question that has stood there since.
        other.Delete("/quest/deleteProgress");
        EndQuest(1, $"{run}:1:400:30");

        StartQuest(1);
        var begin = new QuestStartQuestRequest { questId = 1, userMonsterPartyId = Player.Parties[0].id, endsBattle = false };
        AssertRefused(ServerErrorCode.BattleElsewhere, () => other.Post<QuestStartQuestResponse>("/quest/startQuest", begin));
        begin.endsBattle = null; // An older build can't ask its player.
        other.Post<QuestStartQuestResponse>("/quest/startQuest", begin);
    }

    [Fact]
    public void A_left_quest_goes_on_with_those_who_set_out()
    {
        ulong[] setOut = StartQuest(1).userMonsterParties[0].userMonsterIds;
        SaveParty(MonsterPartyType.Quest, one: 0);
        Assert.Equal(setOut, Client.Post<QuestRejoinResponse>("/quest/rejoin").userMonsterParties[0].userMonsterIds);
    }

    [Fact]
    public void A_won_quest_pays_what_its_page_promised_and_the_first_clear_only_once()
    {
        var page = Client.Get<QuestShowDetailResponse>("/quest/showDetail?questId=1");
        var (before, presents) = (Player.User, Player.WaitingPresents.Length);

        var won = WinQuest(1);
        Assert.Equal(before.gold + AmountOf(GameObjectType.Gold, page.clearRewards), won.user?.gold);
        Assert.True(won.user is { rank: 2, isRankUp: true, playerRanks: [{ rank: 1 }, { rank: 2 }, { rank: 3 }, ..] });
        Assert.Equal(before.energy - First.needEnergy + 21, won.user.energy);
        Assert.Equal(won.userMonsterParty.userMonsterIds[..3], won.changedUserDataList?.userMonsters[..3].Select(monster => monster.id));

        WinQuest(1);
        Assert.Equal((presents + 1, 2), (Player.WaitingPresents.Length, Player.Clears(1)));
    }

    [Fact]
    public void What_a_page_promises_is_in_the_table_and_falls_as_often()
    {
        const int Wins = 60;
        var quests = Server.Content.Quests;
        bool HasNoCampaign(Quest quest) =>
            quests.Dungeons[quest.row.dungeonId].row is { campaignEtherTimes: <= 1, campaignKappaTimes: <= 1 };
        foreach (var quest in quests.Quests.Where(HasNoCampaign))
        {
            var page = Client.Get<QuestShowDetailResponse>($"/quest/showDetail?questId={quest.row.id}");
            int eggs = page.clearRewards.Count(cell => cell.gameObjectType == GameObjectType.Egg);
            IEnumerable<(int, double)> told =
            [
                .. page.questSpecialDrops.Select(drop => (drop.evolutionItemId, drop.baseDropPpm / 1e4)),
                .. page.eventMonsters.Select(row => (row.monster.id, (double)row.appearProbability)),
                .. page.tokenMonsterSupplyDatas.Select(token => (token.monsterId, token.probability * eggs)),
            ];
            Assert.Equal(
                quest.clearRewards.Where(drop => drop.Reward.Kind is GameObjectType.EvolutionItem or GameObjectType.Monster)
                    .Select(drop => (drop.Reward.Id, drop.Ppm / 1e4)).Order(),
                told.Select(row => (row.Item1, Math.Round(row.Item2, 4))).Order());
        }

        Player.ClearQuest(1);
        var drops = quests.Quests[1].clearRewards.Where(drop => drop.Ppm < Drop.Sure)
            .ToDictionary(drop => $"{drop.Reward.Kind}:{drop.Reward.Id}");
        var before = drops.Keys.ToDictionary(name => name, Player.Count);
        for (int win = 0; win < Wins; win++)
        {
            Player.SetStamina(First.needEnergy);
            WinQuest(1);
        }
        Assert.All(drops, drop =>
        {
            double share = (double)drop.Value.Ppm / Drop.Sure;
            Assert.Equal(Wins * share, Player.Count(drop.Key) - before[drop.Key], 3 * Math.Sqrt(Wins * share * (1 - share)));
        });
    }

    // A new rank adds a full gauge of stamina. If a gauge of wins brought one, a run of Repeat would feed itself.
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(5)]
    [InlineData(9)]
    public void Repeating_a_quest_takes_two_gauges_of_stamina_at_most(int dungeonId)
    {
        Quest[] done = [.. Server.Content.Quests.MainRoad.TakeWhile(quest => quest.row.dungeonId <= dungeonId)];
        foreach (var quest in done)
        {
            Player.ClearQuest(quest.row.id);
            foreach (var drop in quest.clearRewards.Concat(quest.firstClearRewards))
                if (drop.Reward.Kind == GameObjectType.UserExp) Player.Give(drop.Reward.ToString());
        }
        var (repeated, ranks) = (done[^2].row, Server.Content.Ranks);
        int rank = Player.User.rank;
        Player.Give($"UserExp {ranks[rank].requiredExpToNext - Player.User.exp - 1}");
        Player.SetStamina(ranks[rank].maxEnergy);

        int spent = 0;
        for (; Player.User.energy >= repeated.needEnergy && spent < 1000; spent += repeated.needEnergy) WinQuest(repeated.id);

        Assert.InRange(spent, ranks[rank].maxEnergy, ranks[rank].maxEnergy + ranks[rank + 1].maxEnergy);
    }

    [Theory]
    [InlineData(1, 118)]
    [InlineData(0, 64)]
    public void A_limited_monster_comes_with_the_first_clear_while_its_stock_lasts(int stock, int hatched)
    {
        int others = Player.Ask(player => player.World.RivalTokens.On(player.Now).Count(token => token.Monster.monsterId is 118 or 119));
        Folder.CopyTablesWith("TokenSupply.csv", "118,100,", $"118,{others + stock},");
        Restart(Folder.Path);
        Array.ForEach([Festival, Festival + 1], Player.ClearQuest);
        LimitedMonsterSupplyDataModel? Promised() =>
            Client.Get<QuestShowDetailResponse>($"/quest/showDetail?questId={Festival + 2}").limitedMonsterSupplyData;
        Assert.True(Promised() is { monsterId: 118, alternativeMonsterId: 64 } promised && promised.suppliedCount == others);

        var won = WinQuest(Festival + 2);

        Assert.Equal([hatched], Player.Monsters.Select(monster => monster.monsterId).Where(id => id is 118 or 64));
        var missions = Client.Get<MissionAllUserListResponse>("/mission/getAllUserMission").userMissions;
        Assert.Equal(won.hatchResults.Length, missions.Single(mission => mission.missionId == HatchingMission).count);
        Assert.Equal(0, Promised()?.monsterId);
        var tree = Client.Get<WorldTreeGetMonsterSupplyDatasResponse>("/worldTree/getMonsterSupplyDatas");
        Assert.DoesNotContain(tree.tokenMonsterSupplyDatas, token => token.monsterId == 118);
    }

    // Neither answer has a place for one, so the game would know nothing of it.
    [Theory]
    [InlineData("Mission.csv", "questId_1,1,Gem 100", "questId_1,1,Star:3 1")]
    [InlineData("Quest.csv", "Gem 20 | EvolutionItem:3 2", "Star:3 1 | EvolutionItem:3 2")]
    public void A_star_that_a_mission_or_a_quest_gives_waits_among_the_presents(string table, string before, string after)
    {
        Folder.CopyTablesWith(table, before, after);
        Restart(Folder.Path);
        WinQuest(1);
        CollectMission(TourGoals.MissionId);
        Assert.Contains(Player.WaitingPresents, present => present.gameObjectType == GameObjectType.Star);
    }

    [Fact]
    public void Quests_and_dungeons_open_one_after_the_other()
    {
        var road = Server.Content.Quests.MainRoad.Select(quest => quest.row).ToList();
        int[] first = [.. road.TakeWhile(quest => quest.dungeonId == road[0].dungeonId).Select(quest => quest.id)];
        int next = road[first.Length].id;
        AssertRefused(ServerErrorCode.QuestNotOpen, () => StartQuest(first[1]));
        Array.ForEach(first[..^1], Player.ClearQuest);
        AssertRefused(ServerErrorCode.QuestNotOpen, () => StartQuest(next));

        WinQuest(first[^1]);
        var list =
            Client.Post<DungeonActiveListResponse>("/dungeon/activeList", new DungeonActiveListRequest { type = DungeonType.Main });
        Assert.Equal([1, 0], list.userDungeons[..2].Select(dungeon => dungeon.clearCount));
        Assert.Contains(Player.WaitingPresents, present => present.messageEN.Contains(list.dungeons[0].nameEN));
        Assert.Equal(next, StartQuest(next).userQuestProgress.questId);
    }

    [Fact]
    public void A_cleared_quest_stays_open_when_new_ones_are_put_before_it()
    {
        int[] road = [.. Server.Content.Quests.MainRoad.Take(20).Select(quest => quest.row.id)];
        var (added, cleared) = (road[^2], road[^1]);
        Array.ForEach([.. road[..^2], cleared], Player.ClearQuest);

        WinQuest(cleared);
        WinQuest(added);
    }

    [Fact]
    public void A_start_needs_stamina_and_room_in_the_box()
    {
        Player.SetStamina(First.needEnergy - 1);
        AssertRefused(ServerErrorCode.NotEnoughStamina, () => StartQuest(1));
        Wait(TimeSpan.FromMinutes(3));
        Assert.Equal(0, StartQuest(1).user?.energy);

        Player.SetStamina(20);
        Player.FillBox();
        AssertRefused(ServerErrorCode.MonsterBoxFull, () => StartQuest(1));
    }

    [Fact]
    public void Only_the_sealed_win_of_the_open_run_ends_it()
    {
        int givenUp = StartQuest(1).userQuestProgress.id, run = StartQuest(1).userQuestProgress.id;
        var unsealed = new QuestEndQuestRequest { questId = 1, result = $"{run}:1:400:30" };

        AssertRefused(ServerErrorCode.InvalidRequest, () => Client.Post<object>("/quest/endQuest", unsealed));
        AssertRefused(RefusalCode.NoQuestUnderWay, () => EndQuest(1, $"{givenUp}:1:400:30"));
        AssertRefused(ServerErrorCode.InvalidRequest, () => EndQuest(1, $"{run}:2:400:30"));
        AssertRefused(RefusalCode.NoQuestUnderWay, () => EndQuest(30, $"{run}:1:400:30"));
        EndQuest(1, $"{run}:1:400:30");
        AssertRefused(RefusalCode.NoQuestUnderWay, () => EndQuest(1, $"{run}:1:400:30"));
    }

    [Fact]
    public void A_run_outlives_a_restart_with_the_same_waves_until_it_is_given_up()
    {
        var started = StartQuest(1);
        Restart();

        Assert.Equal(started.userQuestProgress.id, Client.Get<QuestGetRejoinInfoResponse>("/quest/getRejoinInfo").userQuestProgress.id);
        Assert.Equal(WireJson.Write(started.wavesInfo), WireJson.Write(Client.Post<QuestRejoinResponse>("/quest/rejoin").wavesInfo));
        Assert.Equal(started.user?.energy, Player.User.energy);

        Client.Delete("/quest/deleteProgress");
        Assert.False(Client.Get<QuestGetRejoinInfoResponse>("/quest/getRejoinInfo").isExists);
    }

    [Fact]
    public void An_event_has_cheap_hours_and_more_gold_and_experience_and_then_ends()
    {
        var quest = Server.Content.Quests.Quests[Festival];
        var dungeon = Server.Content.Quests.Dungeons[quest.row.dungeonId];
        AssertRefused(ServerErrorCode.CostChanged, () => StartQuest(Festival, agreedCost: 3));
        Assert.Equal(20 - quest.row.needEnergy, StartQuest(Festival).user?.energy);

        Wait(TimeSpan.FromHours(2));
        Assert.Equal(20 - 3, StartQuest(Festival, agreedCost: quest.row.needEnergy).user?.energy);
        Player.ClearQuest(Festival);
        var won = WinQuest(Festival).rewardItems;
        AssertPaid(GameObjectType.Gold, dungeon.row.campaignGoldTimes);
        AssertPaid(GameObjectType.MonsterExp, dungeon.row.campaignMonsterExpTimes);

        StartQuest(Festival);
        Wait(TimeSpan.FromDays(12));
        AssertRefused(ServerErrorCode.QuestNotOpen, () => StartQuest(Festival));
        AssertHasEnded();

        Wait(TimeSpan.FromDays(16));
        AssertHasEnded();
        StartQuest(Festival);
        Client.Post<QuestRejoinResponse>("/quest/rejoin");

        void AssertPaid(GameObjectType kind, float times) =>
            Assert.Equal(quest.clearRewards.First(drop => drop.Reward.Kind == kind).Reward.Amount * times, AmountOf(kind, won), 0.5);

        void AssertHasEnded()
        {
            Assert.False(Client.Get<QuestGetRejoinInfoResponse>("/quest/getRejoinInfo").isExists, "A win could not be reported any more.");
            AssertRefused(ServerErrorCode.QuestNotOpen, () => Client.Post<QuestRejoinResponse>("/quest/rejoin"));
        }
    }

    [Fact]
    public void A_bonus_monster_counts_by_its_limit_breaks_however_many_of_its_kind_each_has_taken()
    {
        Folder.CopyTablesWith("Monster.csv", "2,1,1,1,10,hikingyo", "2,1,3,1,10,hikingyo");
        Restart(Folder.Path);
        Player.FormQuestParty("130@1");
        double usual = Client.Get<QuestShowDetailResponse>($"/quest/showDetail?questId={Festival}").questSpecialDrops[0].baseDropPpm;

        // Eight of its kind are four limit breaks, which are worth 60 %.
        Assert.Equal(usual * 1.6, WinQuest(Festival).specialDropProbabilities[0].dropPpb / 1000.0, 0.5);
    }

    [Fact]
    public void A_player_counts_once_for_each_species_that_cleared_a_quest_and_anew_in_each_run_of_its_event()
    {
        const int MoreThanRivalsGiveAny = 20;
        int species = Player.Monsters.First(monster => monster.id == Player.Parties[0].userMonsterId1).monsterId;
        ClearMonsterRankingModel[] Ranking(int questId = Festival) =>
            Client.Get<PartyRankingResponse>($"/quest/getQuestClearMonsterRanking?questId={questId}").clearMonsterRanking;
        int Players() => Ranking().FirstOrDefault(row => row.monsterId == species)?.UU ?? 0;

        Assert.Equal(30, Ranking().Length);
        for (int account = 0; account < MoreThanRivalsGiveAny; account++)
        {
            Client.Register($"Player {account}");
            WinQuest(Festival);
        }

        int players = Players();
        WinQuest(Festival);
        Assert.True(players >= MoreThanRivalsGiveAny);
        Assert.Equal(players, Players());

        Wait(TimeSpan.FromDays(15));
        Assert.Empty(Ranking());
        AssertRefused(ServerErrorCode.InvalidRequest, () => Ranking(questId: 9999));
    }

    [Fact]
    public void A_damage_challenge_ranks_the_best_sealed_damage()
    {
        DamageRankingModel Own() =>
            Client.Get<QuestShowDetailResponse>($"/quest/showDetail?questId={Challenge}")
                .activeQuestDamageRankings!.userRankings.Single(row => row.isOwn);
        QuestEndQuestResponse Fight(int dealt, int claimed)
        {
            Player.SetStamina(20);
            return EndQuest(Challenge, $"{StartQuest(Challenge).userQuestProgress.id}:1:400:30:{dealt}", claimed);
        }

        Assert.Equal(0, Own().ranking);
        AssertRefused(ServerErrorCode.InvalidRequest, () => Fight(100, 99_999));
        Fight(6_000, 6_000);
        Fight(100, 100);
        Assert.True(Own() is { ranking: > 1 and < 40, totalDamage: 6_000, monsterIds: not "" });
    }
}
