/*
 * Checks feeding, where monsters are given up to raise another one in experience, skill level and
 * limit breaks, for gold per helper. Grow names the target and the materials, and the server
 * either takes the request as a whole or refuses it with nothing changed. One test sends codes for
 * the state in which the monsters were chosen, so that one raised since then is not lost. The
 * remaining tests cover what is counted for missions and when a monster is shown as new.
 */
namespace Quillmoor.Server.Tests;

public sealed class FeedingTests : ServerTest
{
    const int Kogari = 7, Kogaribi = 8, Hinomiya = 9, Hinagi = 10, TokenMonster = 116;
    /// <summary>
    /// The price in gold of one helper, charged for each one that is really used.
    /// </summary>
    const int GoldForEach = 40;

    [Theory]
    [InlineData("locked", RefusalCode.MaterialLocked)]
    [InlineData("in a quest party", RefusalCode.MonsterInParty)]
    [InlineData("in an arena party", RefusalCode.MonsterInParty)]
    [InlineData("token", ServerErrorCode.InvalidRequest)]
    [InlineData("the monster behind a star", ServerErrorCode.InvalidRequest)]
    [InlineData("the target", ServerErrorCode.InvalidRequest)]
    [InlineData("named twice", ServerErrorCode.InvalidRequest)]
    [InlineData("another player's", ServerErrorCode.InvalidRequest)]
    [InlineData("one too dear", ServerErrorCode.NotEnoughGold)]
    public void One_wrong_material_refuses_the_whole_feeding_and_nothing_is_lost(string wrong, int code)
    {
        // Given to the first player, before the client registers as a second one and goes on as
        // that.
        ulong foreign = Player.GiveMonster(Hinagi, 1).id;
        Client.Register("Ben");
        ulong target = Player.GiveMonster(Kogari, 1).id, good = Player.GiveMonster(Hinagi, 1).id, other = Player.GiveMonster(Hinagi, 1).id;
        if (wrong == "locked") Client.Post<MonsterChangeLockStatusResponse>("/monster/changeLockStatus", Naming(other));
        if (wrong == "in an arena party") SaveParty(MonsterPartyType.EventArenaAttack1, other);
        // Comes to 79 gold, which pays for the good material but not for the second one. The
        // feeding must not stop halfway with one of them eaten.
        if (wrong == "one too dear") Player.Set($"Gold {2 * GoldForEach - 1}");
        // The gift of a star also creates the monster behind it, whose id is then tried as
        // material.
        if (wrong == "the monster behind a star") Player.Give($"Star:{Hinomiya}");
        // The cases not listed fall to other, which has been locked, put into a party or left as
        // it is by the lines above.
        ulong bad = wrong switch
        {
            "in a quest party" => Player.Parties[0].userMonsterId1,
            "token" => Player.GiveMonster(TokenMonster, 1).id,
            "the monster behind a star" => Player.Stars[^1].userMonsterId,
            "the target" => target,
            "named twice" => good,
            "another player's" => foreign,
            _ => other,
        };
        // Read after the arrangement, so that only the refused feeding lies between the two
        // snapshots.
        string before = Belongings();

        AssertRefused(code, () => Grow(target, good, bad));
        Assert.Equal(before, Belongings());
    }

    [Fact]
    public void Nobody_is_given_away_who_has_been_raised_since_they_were_chosen()
    {
        const int Sunberry = 6, GoldForFirstForms = 61;
        Player.Give($"Star:{Hinomiya}");
        Player.Give($"Star:{Hinomiya}");
        // These are copies from before the feeding below, and their codes are meant to be out of
        // date by the time they are sent.
        var (star, twin) = (Player.Stars[^2], Player.Stars[^1]);
        UserMonsterModel[] chosen = [.. Enumerable.Range(0, 5).Select(_ => Player.GiveMonster(Hinagi, 1))];
        var eater = Player.GiveMonster(Kogari, 1);
        var grow = new MonsterGrowMonsterRequest { targetUserMonsterId = eater.id };
        var trade = new ExchangeExecuteRequest { exchangeId = GoldForFirstForms };
        grow.materialUserMonsterIds = trade.materialUserMonsterIds = Array.ConvertAll(chosen, monster => monster.id);
        // The code for a trade is the sum over the monsters given away; feeding adds the code of
        // the eater, since its state matters as well.
        trade.growth = chosen.Sum(monster => monster.WorthCode);
        grow.growth = trade.growth + eater.GrowthCode;

        Player.Set($"Item:{Sunberry} 18");
        // Raises just one of the five chosen, which must be enough to make the sum differ. The
        // twin is raised through the monster behind it.
        Use(Sunberry, amount: 9, chosen[0].id);
        Use(Sunberry, amount: 9, twin.userMonsterId);

        AssertRefused(ServerErrorCode.InvalidRequest, () => Client.Post<object>("/monster/grow", grow));
        AssertRefused(ServerErrorCode.InvalidRequest, () => Client.Post<object>("/exchange/execute", trade));
        AssertRefused(ServerErrorCode.InvalidRequest, () => Client.Post<object>("/star/grow", new StarGrowRequest
        {
            userStarEvolutionMonsterId = star.id,
            materialUserStarEvolutionMonsterIds = [twin.id],
            growth = star.GrowthCode + twin.WorthCode,
        }));

        // Without a code nothing is compared and the same trade goes through. This shows that the
        // code alone was the reason for the refusal, and that the refused requests had left all
        // five in place.
        trade.growth = null;
        Client.Post<object>("/exchange/execute", trade);
    }

    [Fact]
    public void At_the_cap_only_its_own_kind_is_taken_and_the_experience_counts_under_the_new_cap()
    {
        ulong target = Player.GiveMonster(Kogari, 40).id, stranger = Player.GiveMonster(Hinagi, 30).id;
        // At level 40 the target can gain nothing from a stranger, so the server refuses rather
        // than let it be wasted.
        AssertRefused(RefusalCode.MaterialsWouldBeWasted, () => Grow(target, stranger));
        AssertRefused(ServerErrorCode.InvalidRequest, () => Grow(target));
        // Read before the Kogaribi is given in the call below. The box therefore goes up by 1 and
        // down by 2, which makes the difference of 1 checked at the end.
        var user = Player.User;

        // The stranger is named first, yet its experience counts above level 40, so the limit
        // break from the relative must be applied before the experience. A Kogaribi, the next form
        // of a Kogari, counts as its own kind.
        var answer = Grow(target, stranger, Player.GiveMonster(Kogaribi, 1).id);

        Assert.True(answer.userMonster is { limitOverMonsterCount: 1, level: > 40 });
        Assert.Single(answer.skillLevelSuccess);
        Assert.Equal(user.gold - 2 * GoldForEach, answer.gold);
        Assert.Equal(user.monsterCountInMonsterBox - 1, answer.user?.monsterCountInMonsterBox);
    }

    [Fact]
    public void Tries_end_at_the_highest_skill_level_and_missions_count_each_helper_and_each_level_and_limit_break()
    {
        ulong target = Player.GiveMonster(Kogari, 1).id;
        ulong[] kin = [.. Enumerable.Range(0, 25).Select(_ => Player.GiveMonster(Kogari, 1).id)];

        var answer = Grow(target, kin);

        Assert.Equal((3, 4), (answer.userMonster?.skillLevel, answer.userMonster?.limitOverMonsterCount));
        // The entries tell for each try whether it raised the skill. Two successes lead from level
        // 1 to 3, and the last entry is one of them, because no try is made after the highest
        // level is reached.
        Assert.Equal((2, 1), (answer.skillLevelSuccess.Sum(), answer.skillLevelSuccess[^1]));
        Assert.All(new ulong[] { 21, 161, 163, 171, 291 }, mission => CollectMission(mission));
    }

    [Fact]
    public void Whoever_a_full_grown_monsters_skill_has_not_needed_stays_and_costs_nothing()
    {
        const int LimitCrystal = 10;
        ulong target = Player.GiveMonster(Kogari, 1).id;
        Player.Give($"Item:{LimitCrystal} 4");
        // The four limit breaks and the berries leave the skill as the one thing that relatives
        // can still improve.
        Use(LimitCrystal, amount: 4, target);
        Player.Give("Item:6 9999");
        Player.Give("Gold 9999");
        Use(6, amount: 9999, target);
        ulong[] kin = [.. Enumerable.Range(0, 40).Select(_ => Player.GiveMonster(Kogari, 1).id)];
        // Read after the berries, so that whatever they cost is not mistaken for the price of the
        // helpers.
        int gold = Player.User.gold;

        var answer = Grow(target, kin);

        int tries = answer.skillLevelSuccess.Length;
        Assert.Equal((3, gold - tries * GoldForEach), (answer.userMonster?.skillLevel, answer.gold));
        // If the third level came with the 12th helper, 12 * 40 = 480 gold would be charged, and
        // the other 28 would be named as spared and still be in the box.
        Assert.Equal(kin[tries..], answer.sparedUserMonsterIds);
        Assert.Equal(kin[tries..], Player.Monsters.Select(monster => monster.id).Intersect(kin));
    }

    [Fact]
    public void Missions_count_each_berry()
    {
        const int Sunberry = 6;
        Player.Give($"Item:{Sunberry} 20");
        // All 20 go in one request, yet the mission must count them singly. The feeding with
        // monsters above collects the same mission.
        Use(Sunberry, amount: 20, Player.GiveMonster(Kogari, 1).id);
        CollectMission(163);
    }

    [Fact]
    public void A_monster_is_new_until_the_box_has_listed_it()
    {
        // The order of the calls matters. The list asked for with user id 0 leaves the mark alone,
        // the first one with the player's own id still shows it but clears it, and so the third
        // comes without.
        bool[] shownAsNew = [FirstIsNew(userId: 0), FirstIsNew(Player.User.id), FirstIsNew(Player.User.id)];
        Assert.Equal([true, true, false], shownAsNew);

        bool FirstIsNew(ulong userId) =>
            Client.Get<GetAllUserMonsterResponse>($"/user/getAllUserMonster?userId={userId}").userMonsters?[0].isNew ?? false;
    }

    static MonsterChangeLockStatusRequest Naming(ulong id) => new() { userMonsterId = id };

    /// <summary>
    /// Writes out the monsters in full, so that a changed level or lock would be noticed and not
    /// just a missing monster.
    /// </summary>
    string Belongings() => $"{Player.Count("Gold")} {string.Concat(Player.Monsters.Select(WireJson.Write))}";

    MonsterGrowMonsterResponse Grow(ulong target, params ulong[] materials) => Client.Post<MonsterGrowMonsterResponse>(
        "/monster/grow", new MonsterGrowMonsterRequest { targetUserMonsterId = target, materialUserMonsterIds = materials });
}
