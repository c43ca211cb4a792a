namespace Quillmoor.Server.Tests;

public sealed class MonsterTests : ServerTest
{
    MonsterPartyListResponse ListParties(string types) =>
        Client.Post<MonsterPartyListResponse>("/monsterParty/list", new MonsterPartyListRequest { partyType = types });

    [Fact]
    public void The_server_reckons_each_stat_as_the_games_forecast_does()
    {
        var tables = Server.Content.Monsters;
        var monster = Player.GiveMonster(7, level: 40);
        monster.hpCorrectionByKizuna = 1;
        monster.attackCorrectionByKizuna = 2;
        monster.defenseCorrectionByKizuna = 3;
        monster.magicAttackCorrectionByKizuna = 4;
        monster.magicDefenseCorrectionByKizuna = 5;
        monster.speedCorrectionByKizuna = 6;
        new Growth(tables).UpdateStats(monster);
        Assert.Equal(
            StatSet.At(40, monster, tables.Species[monster.monsterId], tables.Natures.Find(monster.nature)), StatSet.Of(monster));
    }

    [Fact]
    public void The_list_is_filtered_sorted_and_paged()
    {
        Player.Give("Monster:10 40");
        Player.GiveMonster(9, level: 30);
        UserMonsterListResponse List(string query) => Client.Get<UserMonsterListResponse>("/user/monsterList?" + query);

        Assert.Equal(9, List("pageNum=1&sortType=2").userMonsters[0].monsterId);
        Assert.Equal(9, List("pageNum=2&sortType=2&isReverse=true").userMonsters[^1].monsterId);
        Assert.Equal(2, List("").maxPageNum);
        Assert.Equal([9, 4, 7], List("sortType=1&elementType=2,1").userMonsters.Select(monster => monster.monsterId));
        Assert.Equal(4, List("filterWords=UMI").userMonsters.Single().monsterId);
        Assert.Equal(2, Client.Get<MonsterBoxDetailResponse>("/monster/getMonsterBoxDetail?monsterId=8").totalCount);
    }

    [Fact]
    public void A_trained_skill_is_filtered_by_the_turns_that_it_takes_now()
    {
        ulong id = Player.Monsters[0].id;
        bool IsListed(int turns) =>
            Client.Get<UserMonsterListResponse>($"/user/monsterList?castTime={turns}").userMonsters.Any(monster => monster.id == id);
        int before = Enumerable.Range(1, 6).First(IsListed);
        Player.Give("Item:8 1");

        Assert.Equal([(int)SkillLevelSuccessType.Success], Use(8, target: id).skillLevelSuccess);
        Assert.Equal((false, true), (IsListed(before), IsListed(before - 1)));
    }

    [Fact]
    public void A_lock_that_another_device_has_set_stays_when_the_player_asks_for_it()
    {
        bool Lock(bool? wanted) => Client.Post<MonsterChangeLockStatusResponse>(
            "/monster/changeLockStatus",
            new MonsterChangeLockStatusRequest { userMonsterId = Player.Monsters[0].id, isLock = wanted }).userMonster!.isLock;
        Assert.Equal([true, true, false, true], new bool?[] { true, true, false, null }.Select(Lock));
    }

    [Fact]
    public void Another_players_monster_can_be_neither_locked_nor_fed_nor_put_in_a_party()
    {
        ulong anns = Player.Monsters[0].id;
        Client.Register("Bob");
        Player.Give("Item:6 1");

        var request = new MonsterChangeLockStatusRequest { userMonsterId = anns };
        AssertRefused(ServerErrorCode.InvalidRequest, () => Client.Post<object>("/monster/changeLockStatus", request));
        AssertRefused(ServerErrorCode.InvalidRequest, () => Use(6, target: anns));
        AssertRefused(ServerErrorCode.InvalidRequest, () => SaveParty(MonsterPartyType.Quest, anns));
        AssertRefused(
            ServerErrorCode.InvalidRequest, () => SaveParty(MonsterPartyType.Quest, Player.Monsters[0].id, Player.Monsters[0].id));
        Assert.Equal(1, Player.Count("Item:6"));
    }

    [Fact]
    public void The_box_grows_for_free_gems_first_and_up_to_its_limit()
    {
        Player.Give("Gem 60");
        Player.Give("Gem:99 5000");
        MonsterBoxExpansionResponse Expand(int steps) =>
            Client.Post<MonsterBoxExpansionResponse>(
                "/user/monsterBoxCountExpansionByGem", new MonsterBoxExpansionRequest { expansionCount = steps });

        Assert.True(Expand(2).afterUserGem is { freeGemCount: 0, paidAndroidGemCount: 4960 });
        AssertRefused(RefusalCode.BoxAtItsLargest, () => Expand(29));
        Assert.Equal(220, Client.Get<MonsterBoxExpansionInfoResponse>("/user/getUserMonsterBoxCountExpansionInfo").GetMonsterBoxCount());
    }

    [Fact]
    public void Items_change_a_monster_and_are_kept_when_they_would_not()
    {
        var before = Player.Monsters[0];
        foreach (string item in new[] { "Item:7 500", "Item:8 1", "Item:10 1", "Item:11 1" }) Player.Give(item);

        var fed = Use(7, amount: 499, before.id).userMonster;
        Assert.True(fed is { level: 40, exp: 0 } && fed.bp > before.bp);
        AssertRefused(RefusalCode.ItemWouldBeWasted, () => Use(7, target: before.id));
        Use(10, target: before.id);
        Assert.True(Use(7, target: before.id) is { userItem.amount: 0, userMonster.totalExp: > 499 * 2000 + 2000 });
        Assert.Equal(2, Use(8, target: before.id).userMonster?.skillLevel);

        var threeStars = Player.GiveMonster(2, level: 1);
        Assert.NotEqual(threeStars.nature, Use(11, target: threeStars.id).userMonster?.nature);
    }

    [Fact]
    public void Scrolls_teach_each_kind_up_to_its_own_highest_skill_level()
    {
        var tables = Server.Content.Monsters;
        Player.Give("Item:8 9");
        foreach (var species in tables.Species.DistinctBy(species => species.skillLevelGroupId))
        {
            int highest = tables.SkillLevels.Where(row => row.skillLevelGroupId == species.skillLevelGroupId).Max(row => row.level);
            var monster = Player.GiveMonster(species.id, level: 1);
            AssertRefused(RefusalCode.ItemWouldBeWasted, () => Use(8, amount: highest, monster.id));
            Assert.Equal(highest, Use(8, amount: highest - 1, monster.id).userMonster?.skillLevel);
        }
    }

    [Fact]
    public void Potions_lift_stamina_to_twice_its_maximum_and_keep_the_time_already_waited()
    {
        Player.SetStamina(5);
        Wait(TimeSpan.FromMinutes(4));
        Assert.True(Use(1).user is { energy: 16, endRecoveryEnergyAt: "2030-01-01 08:15:00" });

        Player.Give("Item:3 3");
        Assert.True(Use(3, amount: 2).user is { energy: 40, endRecoveryEnergyAt: "" });
        AssertRefused(RefusalCode.ItemWouldBeWasted, () => Use(3));
    }

    [Fact]
    public void A_potion_is_good_for_a_gauge_that_time_has_filled_but_not_for_one_that_another_potion_has()
    {
        Player.SetStamina(5);
        Player.Give("Item:1 2");
        var drink = new ItemConsumeRequest { itemId = 1, amount = 1, endRecoveryEnergyAt = Player.User.endRecoveryEnergyAt };
        Wait(TimeSpan.FromHours(1));
        Assert.Equal(30, Client.Post<ItemConsumeResponse>("/item/consume", drink).user?.energy);
        AssertRefused(ServerErrorCode.InvalidRequest, () => Client.Post<object>("/item/consume", drink));
    }

    [Fact]
    public void A_linked_type_follows_its_original_until_something_is_saved_to_it()
    {
        var monsters = Player.Monsters;
        SaveParty(MonsterPartyType.PvpDefense, monsters[2].id);
        Client.Post<object>("/monsterParty/copy", new MonsterPartyCopyRequest { partyType = MonsterPartyType.PvpDefense });
        Assert.DoesNotContain(Player.Parties, party => party.partyType == MonsterPartyType.PvpDefense); // It would keep its monsters.
        SaveParty(MonsterPartyType.PvpAttack1, monsters[1].id);
        var parties = ListParties("1,3,4").userMonsterParties;
        Assert.Equal(
            [(MonsterPartyType.PvpAttack1, monsters[1].id), (MonsterPartyType.PvpDefense, monsters[1].id)],
            parties.Select(party => (party.partyType, party.userMonsterId1)));

        SaveParty(MonsterPartyType.PvpDefense, 0);
        Assert.True(ListParties("4") is { userMonsterPartyCopyList: [], userMonsterParties: [{ userMonsterId1: 0 }] });
    }

    [Fact]
    public void Every_try_for_a_formation_is_paid_and_only_a_success_raises_it()
    {
        Player.Set("Gold 1000000");
        var level = Server.Content.Monsters.FormationLevels.First(row => row is { formationId: 1, level: 1 });
        Assert.True(ListParties("0").formationMaxLevel > level.level);
        var request = new FormationTryToLevelUpRequest { userFormationId = ListParties("0").userFormations[0].id };

        var tried = Client.Post<FormationTryToLevelUpResponse>("/formation/tryToLevelUp", request);
        Assert.Equal(1_000_000 - level.needGoldToTryLevelUp, tried.user?.gold);
        Assert.Equal(tried.success ? 2 : 1, ListParties("0").userFormations[0].level);
    }
}
