/*
 * Checks the two ways in which a monster changes form: evolution, which replaces its species in
 * place, and the star, which takes it out of the box and puts a star in front of it. Both cost
 * evolution items and can be bound to a count shared by all players or to a period. The tests
 * prepare a monster and its items, send the request through Evolve or MakeStar, and then read the
 * monster again through Stored. The last test covers the bond, which grows with the days alone.
 */
namespace Quillmoor.Server.Tests;

public sealed class EvolutionTests : ServerTest
{
    /// <summary>
    /// These numbers serve both as monster ids and as ids of the evolution that starts from that
    /// monster: evolution 7 turns monster 7 into monster 8.
    /// </summary>
    const int Kogari = 7, Hinomiya = 9, Hoshimochi = 147, Sameko = 118, Quillura = 136;
    /// <summary>
    /// Another evolution tried on Hoshimochi, whose id therefore differs from the monster's.
    /// </summary>
    const int LimitedMoonForm = 148;

    MonsterEvolutionResponse Evolve(ulong monster, int evolution) => Client.Post<MonsterEvolutionResponse>(
        "/monster/evolve", new MonsterEvolutionRequest { targetUserMonsterId = monster, evolutionId = evolution });

    StarEvolveResponse MakeStar(ulong monster, int evolution) => Client.Post<StarEvolveResponse>(
        "/star/evolve", new StarEvolveRequest { targetUserMonsterId = monster, starEvolutionId = evolution });

    KizunaLevelLogModel[] BondLog(ulong monster) =>
        Client.Get<GetKizunaLevelLogResponse>($"/monster/getKizunaLevelLog?userMonsterId={monster}").kizunaLevelLog;

    int CountOf(int evolution) => Client.Get<GetEvolutionServerCountResponse>(
        $"/monster/getEvolutionServerCount?evolutionId={evolution}").evolutionServerCount.count;

    /// <summary>
    /// Looks in the current player's box and throws if the id is not there, so it also proves that
    /// the monster kept its id.
    /// </summary>
    UserMonsterModel Stored(ulong id) => Player.Monsters.Single(monster => monster.id == id);

    void GiveEveryItem(int amount)
    {
        for (int item = 1; item <= 16; item++) Player.Give($"EvolutionItem:{item} {amount}");
    }

    [Fact]
    public void An_evolved_monster_starts_again_and_is_still_itself()
    {
        var before = Player.GiveMonster(Kogari, level: 20);
        foreach (string thing in new[] { "EvolutionItem:2 5", "Item:8 1", "Item:10 1" }) Player.Give(thing);
        // The skill level and the limit break are raised first, because the test must show that
        // evolving takes back the one and keeps the other.
        Use(8, target: before.id);
        Use(10, target: before.id);

        var answer = Evolve(before.id, Kogari);

        var after = Stored(before.id);
        Assert.True(after is { monsterId: Kogari + 1, level: 1, exp: 0, totalExp: 0, skillLevel: 1, limitOverMonsterCount: 1 });
        // Talents and nature are compared with the copy read before any item was used.
        Assert.Equal((StatSet.TalentsOf(before), before.nature), (StatSet.TalentsOf(after), after.nature));
        // Five items were given and one is left, so the evolution cost four.
        Assert.Equal(1, answer.userEvolutionItem.Single().amount);
        Assert.Contains(Client.Get<MonsterBookListResponse>("/monster/bookList").userMonsterBooks, page => page.monsterId == Kogari + 1);
    }

    [Fact]
    public void Nobody_is_asked_for_a_skill_level_before_the_first_evolution_takes_it_back()
    {
        // Asks the server anew on each call, since the list of missions depends on what the player
        // has done.
        bool IsAsked() => Client.Get<MissionMasterListResponse>("/mission/getMasterData").missions!
            .Any(mission => mission.actionType == MissionActionType.SkillLevel);

        Assert.False(IsAsked());
        GiveEveryItem(9);
        Evolve(Player.GiveMonster(Kogari, level: 20).id, Kogari);
        Assert.True(IsAsked());
    }

    [Fact]
    public void A_refused_evolution_takes_nothing()
    {
        ulong young = Player.GiveMonster(Hoshimochi, level: 40).id;
        Player.Give("EvolutionItem:4 99");

        AssertRefused(ServerErrorCode.NotEnoughItems, () => Evolve(young, Hoshimochi)); // has the first of two items
        // From here both items are at hand, so the refusals that follow must have other reasons
        // than a lack of items.
        Player.Give("EvolutionItem:9 99");
        AssertRefused(ServerErrorCode.InvalidRequest, () => Evolve(young, LimitedMoonForm)); // at its cap, but without limit breaks
        AssertRefused(ServerErrorCode.InvalidRequest, () => Evolve(young, Kogari));
        AssertRefused(ServerErrorCode.InvalidRequest, () => MakeStar(young, Hinomiya));
        Assert.Equal((Hoshimochi, 99), (Stored(young).monsterId, Player.Count("EvolutionItem:4")));

        // The client now acts for a second player, who has items in plenty but does not own the
        // monster.
        Client.Register("Bob");
        GiveEveryItem(99);
        AssertRefused(ServerErrorCode.InvalidRequest, () => Evolve(young, Hoshimochi));
    }

    [Fact]
    public void A_limited_form_runs_out_for_all_players_together()
    {
        GiveEveryItem(999);
        // Ten monsters are just enough to use up the limit of this form.
        var monsters = Enumerable.Range(0, 10).Select(_ => Player.GiveMonster(Quillura, 1).id).ToList();
        AssertRefused(ServerErrorCode.InvalidRequest, () => MakeStar(monsters[0], Quillura)); // its token is still being issued
        Wait(TimeSpan.FromMinutes(10));
        foreach (ulong monster in monsters) MakeStar(monster, Quillura);
        Client.Register("Bob");
        GiveEveryItem(999);
        ulong late = Player.GiveMonster(Quillura, 1).id;
        // The late monster waits out the issue of its token as well. Without this the refusal
        // could be InvalidRequest, as for the first monster above, and would say nothing about the
        // limit.
        Wait(TimeSpan.FromMinutes(10));

        AssertRefused(RefusalCode.EvolutionUsedUp, () => MakeStar(late, Quillura));
        var count = Client.Get<GetStarEvolutionServerCountResponse>($"/star/getEvolutionServerCount?starEvolutionId={Quillura}");
        Assert.Equal(10, count.starEvolutionServerCount.count);
    }

    [Fact]
    public void A_form_of_an_event_is_open_only_while_that_runs_and_runs_low_but_not_out()
    {
        const int Tsururi = 116;
        GiveEveryItem(999);
        ulong[] young = [Player.GiveMonster(Tsururi, 1).id, Player.GiveMonster(Tsururi, 1).id];
        var form = Client.Get<GetCommonTableResponse>("/master/getCommonTable").commonTables.Evolutions.Single(row => row.id == Tsururi);
        var closes = WireTime.Parse(form.endAt)!.Value;
        List<int> taken = [];
        // Samples the count every 12 hours until a day or less is left. This player evolves
        // nothing meanwhile, so any growth comes from the server itself.
        for (var left = closes - Clock.GetUtcNow().UtcDateTime; left > TimeSpan.FromDays(1); left -= TimeSpan.FromHours(12))
        {
            taken.Add(CountOf(Tsururi));
            Wait(TimeSpan.FromHours(12));
        }
        // One minute before the end the form must still be open; the two minutes waited later lead
        // to one minute past it.
        Wait(closes.AddMinutes(-1) - Clock.GetUtcNow().UtcDateTime);
        taken.Add(CountOf(Tsururi));

        Evolve(young[0], Tsururi);
        Assert.Equal(taken[^1] + 1, CountOf(Tsururi));
        // The count may stand still but must not fall, and at the end at least 5 must be left for
        // a player who comes late.
        Assert.Equal(taken.Order(), taken);
        Assert.InRange(taken[^1], 80, form.limitCount - 5);

        Wait(TimeSpan.FromMinutes(2));
        AssertRefused(RefusalCode.EvolutionClosed, () => Evolve(young[1], Tsururi));
    }

    [Fact]
    public void A_star_leaves_the_box_once_and_never_out_of_a_party()
    {
        ulong id = Player.GiveMonster(Hinomiya, level: 30).id;
        GiveEveryItem(99);
        Player.Give("Item:10");
        Use(10, target: id);
        SaveParty(MonsterPartyType.Quest, id);
        AssertRefused(RefusalCode.MonsterInParty, () => MakeStar(id, Hinomiya));
        // Saves the party with another monster, which frees this one; the refusal before it must
        // have left the monster as it was.
        SaveParty(MonsterPartyType.Quest, Player.Monsters[0].id);
        int inBox = Player.User.monsterCountInMonsterBox;

        var answer = MakeStar(id, Hinomiya);

        // The monster behind the star keeps its level 30 while the star itself begins at level 1,
        // and the limit break made with item 10 is carried over to the star.
        Assert.True(answer is { userMonster: { isStar: true, level: 30 }, userStarEvolutionMonster: { level: 1, bp: > 0, limitOverMonsterCount: > 0 } });
        // The monster still exists as a record but no longer takes up a place in the box.
        Assert.Equal(inBox - 1, Player.User.monsterCountInMonsterBox);
        AssertRefused(ServerErrorCode.InvalidRequest, () => MakeStar(id, Hinomiya));

        // A star has no skill level.
        Player.Give("Item:8");
        AssertRefused(ServerErrorCode.InvalidRequest, () => Use(8, target: id));
    }

    [Fact]
    public void The_book_has_no_page_to_mark_for_a_form_that_was_never_owned() =>
        AssertRefused(ServerErrorCode.InvalidRequest, () => Client.Get<object>($"/monster/detail?monsterId={Hinomiya}"));

    [Theory]
    [InlineData(1)]
    [InlineData(11)]
    public void A_bond_grows_by_the_days_however_often_the_player_comes(int visits)
    {
        var before = Player.GiveMonster(Sameko, level: 10);
        // The division must come out even for the wait to be 11 days in all: 1 visit waits 11
        // days, and 11 visits wait 1 day each. With 2 visits it would be only 10 days.
        for (int visit = 0; visit < visits; visit++) Wait(TimeSpan.FromDays(11 / visits));

        // A level a day, with a rest at level 5 until the seventh day.
        var log = BondLog(before.id);
        // Nine entries lead from level 1 to level 10. Days 1 to 4 bring levels 2 to 5, and days 7
        // to 11 bring levels 6 to 10. Each entry must bear the day it was due, even if the player
        // came only once at the end.
        Assert.Equal([1, 2, 3, 4, 7, 8, 9, 10, 11], log.Select(entry => (WireTime.Parse(entry.datetime) - Morning.UtcDateTime)?.Days));
        var after = Stored(before.id);
        Assert.Equal((10, before.bp + log.Sum(entry => entry.upValue)), (after.kizunaLevel, after.bp));
        // The log numbers the stats from 1 while StatSet counts from 0, hence the stat + 1.
        Assert.All(Enumerable.Range(0, StatSet.Count), stat =>
            Assert.Equal(StatSet.BondOf(after)[stat], log.Where(entry => entry.status == stat + 1).Sum(entry => entry.upValue)));
        Assert.Empty(BondLog(Player.Monsters[0].id));
    }
}
