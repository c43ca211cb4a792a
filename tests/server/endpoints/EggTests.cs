/*
 * Checks how hatched eggs are reported, counted and paid. The first argument of ReportHatches is
 * the total the device claims to have hatched, and the ids after it name eggs to be paid out; the
 * answer holds the total the server accepts, the eggs now lying there and whether the claim was
 * believable. Time decides much of this, so the tests move the clock between reports. The last
 * test follows the limited token monsters from the odds into an account and back.
 */
namespace Quillmoor.Server.Tests;

public sealed class EggTests : ServerTest
{
    [Fact]
    public void The_first_half_hour_goes_as_the_tour_tells_it()
    {
        var egg = Assert.Single(Town().userEggs);
        // The first egg's incubation ended before the test's morning, so it can be hatched at
        // once.
        Assert.True(egg.placeIndex == 0 && WireTime.Parse(egg.endIncubateAt) < Morning.UtcDateTime);

        var first = ReportHatches(1, (int)egg.id);
        // The egg announces its reward through rewardItemId, which is looked up in the master data
        // of the same answer. The monster received must be the one announced.
        var shown = first.masterDataList.rewardItems.Single(
            reward => reward.id == first.userEggs.Single(listed => listed.id == egg.id).rewardItemId);
        Assert.Equal(shown.gameObjectId, first.changedUserDataList?.userMonsters.Single().monsterId);
        Assert.True(ReportHatches(9).user is { rank: 2, exp: 4, isRankUp: true });
        Assert.Single(ReportHatches(15).userEggs);

        // The mission is refused first and collected after the quest, which proves that winning
        // quest 1 is what achieves it.
        AssertRefused(RefusalCode.MissionNotAchieved, () => CollectMission(65));
        WinQuest(1);
        CollectMission(65);
        Assert.True(Draw(10000, 1).resultContents is [{ rarity: >= 4, userMonster: not null }]);
    }

    [Fact]
    public void An_egg_is_paid_once_and_the_trees_next_one_only_when_it_is_ready()
    {
        int egg = (int)Town().userEggs[0].id;
        // The egg is named twice in one report and once more in the next. The repeat is still
        // answered with its id, so a device that missed the first answer can go on, but no further
        // monster is handed out.
        ReportHatches(1, egg, egg);
        var again = ReportHatches(1, egg);
        Assert.Equal([egg], again.resultHatchedUserEggIds);
        Assert.Equal(4, Player.Monsters.Length);

        int next = (int)Assert.Single(again.userEggs).id;
        // The next egg is not ready, so it is left out of the hatched ids and the total stays at 1
        // although 2 was claimed.
        Assert.True(ReportHatches(2, next) is { resultHatchedUserEggIds: [], user.totalHatchedEggCount: 1 });
        Wait(WireTime.Until(again.user!.normalEggEndIncubateAt, Morning.UtcDateTime));
        Assert.Equal([next], ReportHatches(2, next).resultHatchedUserEggIds);
    }

    [Fact]
    public void A_count_is_taken_only_if_the_field_can_have_borne_so_many()
    {
        // From 0 to 14 is believed. The jump to 42 would be 28 more at once, so the total stays at
        // 14, and only the second such claim in a row brings the alert.
        Assert.True(ReportHatches(14).isValidRequestForAddCount);
        Assert.True(
            ReportHatches(42) is { isValidRequestForAddCount: false, showBanAlertForAddCount: false, user.totalHatchedEggCount: 14 });
        Assert.True(ReportHatches(42) is { isValidRequestForAddCount: false, showBanAlertForAddCount: true });

        Wait(TimeSpan.FromMinutes(3));
        var filled = ReportHatches(42).userEggs.Where(egg => egg.eggType == UserEggType.HATCH_COUNT).ToList();
        Assert.Equal(6, filled.Select(egg => egg.placeIndex).Intersect(Enumerable.Range(0, 14)).Count());

        // A whole day does not pile up without end: 100 more than 42 is still refused, while 14
        // more is taken.
        Wait(TimeSpan.FromDays(1));
        Assert.False(ReportHatches(42 + 100).isValidRequestForAddCount);
        Assert.True(ReportHatches(42 + 14).isValidRequestForAddCount);
    }

    [Fact]
    public void Whoever_hatches_on_two_devices_gains_no_more_than_on_one_and_is_not_blamed()
    {
        Assert.Equal(10, ReportHatches(10).user?.totalHatchedEggCount);
        // The other device has not heard of those ten.
        Assert.True(ReportHatches(3) is { isValidRequestForAddCount: true, user.totalHatchedEggCount: 10 });

        int hatched = 10;
        // Both devices claim 14 more than the last accepted total in each round. If both were
        // granted in full, 20 rounds would end at 10 + 20 * 28 = 570; one device alone would reach
        // 10 + 20 * 14 = 290. The claims are called valid all the same, so a total may be cut
        // without blame.
        for (int round = 0; round < 20; round++)
        {
            Wait(TimeSpan.FromMinutes(3));
            for (int device = 0; device < 2; device++)
            {
                var answer = ReportHatches(hatched + 14);
                Assert.True(answer.isValidRequestForAddCount);
                hatched = answer.user!.totalHatchedEggCount;
            }
        }
        Assert.InRange(hatched, 280, 280 + 30);
    }

    [Fact]
    public void Eggs_of_a_device_that_has_not_heard_of_anothers_count_and_do_so_once()
    {
        // The same token with another device name makes this a second device of the same player.
        using var other = new PlainClient(Server.Address) { Device = "other", Token = Client.Token };
        // The total of 3 lies below the 5 already counted, so the new eggs can only be recognised
        // by newlyHatchedEggCount: 5 + 3 = 8. The same report sent again must leave it at 8.
        var threeEggs = new WorldTreeUpdateStatusRequest { totalHatchedEggCount = 3, newlyHatchedEggCount = 3 };
        int? Report() => other.Post<WorldTreeUpdateStatusResponse>("/worldTree/updateStatus", threeEggs).user?.totalHatchedEggCount;
        ReportHatches(5);
        Assert.Equal(8, Report());

        // The answer was lost, so that device has laid its eggs back and hatched them again.
        Assert.Equal(8, Report());
    }

    [Fact]
    public void A_token_monster_is_supplied_up_to_its_limit_and_then_leaves_the_odds()
    {
        // Raises one row of the lottery from 0.1 to 100000000, so that 31 bells are enough to use
        // up the supply. The server reads the changed tables only after the restart.
        Folder.CopyTablesWith("Lottery.csv", "world_tree,6,0.1,", "world_tree,6,100000000,");
        Restart(Folder.Path);
        Player.Give("Item:9 31");
        WorldTreeGetMonsterSupplyDatasResponse Odds() =>
            Client.Get<WorldTreeGetMonsterSupplyDatasResponse>("/worldTree/getMonsterSupplyDatas");
        // This snapshot must be taken before the first bell, because everything below is measured
        // against its suppliedCount. With a limit of 10 and 4 already supplied, for example, the
        // player must end up with the remaining 6.
        var supplies = Odds().tokenMonsterSupplyDatas.Where(token => token.supplyLimit == 10).ToList();
        int[] legends = [.. supplies.Select(token => token.monsterId)];
        void AssertHasTheRest() => Assert.All(
            supplies, token => Assert.Equal(token.supplyLimit - token.suppliedCount, Player.Count($"Monster:{token.monsterId}")));

        for (int bell = 0; bell < 31; bell++)
        {
            var hatched = Client.Post<ItemConsumeResponse>("/item/consume", new ItemConsumeRequest { itemId = 9, amount = 1 });
            Assert.True(hatched is { monster: { } monster, egg: { } egg } && egg.rarity == monster.rarity);
        }

        Assert.Equal(31, Client.Get<MissionUserListResponse>("/mission/getListByMissionId?missionIds=103").userMissions.Single().count);
        Assert.Equal(31, Player.User.totalHatchedEggCount);
        AssertHasTheRest();
        var odds = Odds();
        Assert.DoesNotContain(odds.tokenMonsterSupplyDatas, token => legends.Contains(token.monsterId));
        // The shares of those that left must be spread over the rest, so the odds still add up to
        // 100, compared to six decimals.
        Assert.Equal(
            100, odds.monsterSupplyDatas.Sum(row => row.probability) + odds.tokenMonsterSupplyDatas.Sum(row => row.probability), 6);

        // What lies in an account that nobody opens any more is there for others, until its player is back.
        Clock.Advance(TimeSpan.FromDays(29));
        using var newcomer = new PlainClient(Server.Address);
        string key = newcomer.Register("Ben");
        IEnumerable<int> Taken() => newcomer.Get<WorldTreeGetMonsterSupplyDatasResponse>("/worldTree/getMonsterSupplyDatas")
            .tokenMonsterSupplyDatas.Where(token => legends.Contains(token.monsterId)).Select(token => token.suppliedCount);
        // After 29 days the supply still counts as taken, and after 31 it is listed for the
        // newcomer again with the counts from before the bells.
        Assert.Empty(Taken());
        Clock.Advance(TimeSpan.FromDays(2));
        newcomer.LogIn(key);
        Assert.Equal(supplies.Select(token => token.suppliedCount), Taken());
        // The return of the first player takes nothing from the account: the monsters are still
        // there and count against the supply again.
        Client.LogIn(PrivateKey);
        Town();
        AssertHasTheRest();
        Assert.DoesNotContain(Odds().tokenMonsterSupplyDatas, token => legends.Contains(token.monsterId));
    }
}
