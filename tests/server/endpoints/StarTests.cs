namespace Quillmoor.Server.Tests;

/// <summary>Hinomiya's star and the first party's leader, a Kogari, have a cast time of 1. Akatsukin's star has 2.</summary>
public sealed class StarTests : ServerTest
{
    const int Kogari = 7, Hinomiya = 9, Hinagi = 10, Akatsukin = 12, TokenStar = 136;

    [Theory]
    [InlineData("a monster of another line", ServerErrorCode.InvalidRequest)]
    [InlineData("a monster in a party", RefusalCode.MonsterInParty)]
    [InlineData("the monster behind a star", ServerErrorCode.InvalidRequest)]
    [InlineData("a star of another kind", ServerErrorCode.InvalidRequest)]
    [InlineData("a locked star", RefusalCode.MaterialLocked)]
    [InlineData("an equipped star", RefusalCode.StarEquipped)]
    [InlineData("itself", ServerErrorCode.InvalidRequest)]
    [InlineData("a star named twice", ServerErrorCode.InvalidRequest)]
    public void One_wrong_material_refuses_the_whole_feeding_and_nothing_is_lost(string wrong, int code)
    {
        var target = GiveStar(Hinomiya);
        var twin = GiveStar(Hinomiya);
        var other = GiveStar(Hinomiya);
        List<ulong> monsters = [Player.GiveMonster(Kogari, 1).id], stars = [twin.id];
        switch (wrong)
        {
            case "a monster of another line": monsters.Add(Player.GiveMonster(Hinagi, 1).id); break;
            case "a monster in a party": monsters.Add(Player.Parties[0].userMonsterId1); break;
            case "the monster behind a star": monsters.Add(other.userMonsterId); break;
            case "a star of another kind": stars.Add(GiveStar(Akatsukin).id); break;
            case "itself": stars.Add(target.id); break;
            case "a star named twice": stars.Add(twin.id); break;
            default: stars.Add(other.id); break;
        }
        if (wrong == "an equipped star") Equip(other.id);
        if (wrong == "a locked star")
            Client.Post<MonsterChangeLockStatusResponse>(
                "/monster/changeLockStatus", new MonsterChangeLockStatusRequest { userMonsterId = other.userMonsterId });
        string before = Belongings();

        AssertRefused(code, () => Grow(target, [.. monsters], [.. stars]));
        Assert.Equal(before, Belongings());
    }

    [Fact]
    public void A_token_star_is_never_fed_to_another()
    {
        var (target, twin) = (GiveStar(TokenStar), GiveStar(TokenStar));
        AssertRefused(ServerErrorCode.InvalidRequest, () => Grow(target, [], [twin.id]));
    }

    [Fact]
    public void A_fed_star_passes_on_its_experience_and_limit_breaks_and_takes_its_monster_along()
    {
        var (target, twin) = (GiveStar(Hinomiya), GiveStar(Hinomiya));
        var grownTwin = Grow(twin, [Player.GiveMonster(Kogari, 30).id, Player.GiveMonster(Kogari, 30).id], []).userStarEvolutionMonster;
        ulong last = Player.GiveMonster(Kogari, 1).id, surplus = Player.GiveMonster(Kogari, 1).id;
        var offered = Client.Get<StarGrowTargetListResponse>($"/star/grow/targetList?userStarEvolutionMonsterId={target.id}");
        Assert.Equal([twin.id], offered.targetStars.Select(star => star.id));
        Assert.Equal(3, offered.targetMonsters.Length);

        var answer = Grow(target, [last, surplus], [twin.id]);

        var star = Assert.Single(Player.Stars);
        Assert.Equal((4, 4), (star.limitOverMonsterCount, answer.userMonster?.limitOverMonsterCount));
        Assert.Equal(6, Player.Ask(player => player.Missions.Running
            .Where(mission => mission.Action == MissionActionType.LimitOver).Max(mission => player.Missions.ProgressOf(mission).count)));
        Assert.True(star.totalExp > grownTwin?.totalExp * 0.8 && star.level > 10 && star.attackBuff > twin.attackBuff);
        Assert.Equal(StatSet.Of(Server.Content.Monsters.Stars[star.starEvolutionMonsterId], star.level), StatSet.Of(star));
        Assert.DoesNotContain(Player.Monsters, monster => monster.id == twin.userMonsterId || monster.id == last);
    }

    [Fact]
    public void Turning_back_takes_room_and_gems_and_leaves_no_trace_in_a_party()
    {
        var star = GiveStar(Hinomiya);
        Equip(star.id);
        Player.Set("Gem 499");
        AssertRefused(ServerErrorCode.NotEnoughGems, () => Revert(star));

        Player.Give("Gem:99 11");
        Player.FillBox(roomLeft: 1);
        var answer = Revert(star);

        Assert.True(answer is { userMonster.isStar: false, userGem: { freeGemCount: 0, paidAndroidGemCount: 10 } });
        Assert.Empty(Player.Stars);
        Assert.Equal(0ul, Player.Parties[0].equippedUserStarEvolutionMonsterId1);
        AssertRefused(ServerErrorCode.InvalidRequest, () => Revert(star));

        Player.Give("Gem 500");
        AssertRefused(ServerErrorCode.MonsterBoxFull, () => Revert(GiveStar(Hinomiya)));
    }

    [Fact]
    public void A_star_is_equipped_only_by_its_owner_and_beside_a_monster_of_its_cast_time()
    {
        var foreign = GiveStar(Hinomiya);
        Client.Register("Ben");
        AssertRefused(ServerErrorCode.InvalidRequest, () => Equip(foreign.id));
        AssertRefused(ServerErrorCode.InvalidRequest, () => Equip(GiveStar(Akatsukin).id));
        AssertRefused(ServerErrorCode.InvalidRequest, () => Equip(GiveStar(Hinomiya).id, slot: 4));
        Assert.NotEqual(0ul, Equip(GiveStar(Hinomiya).id).userMonsterParty?.equippedUserStarEvolutionMonsterId1);
    }

    [Fact]
    public void A_limit_crystal_works_on_the_star()
    {
        const int LimitCrystal = 10;
        var star = GiveStar(Hinomiya);
        Player.Set($"Item:{LimitCrystal} 1");
        Use(LimitCrystal, target: star.userMonsterId);
        Assert.True(Player.Stars[^1].limitOverMonsterCount > star.limitOverMonsterCount);
    }

    [Fact]
    public void A_star_in_the_party_learns_from_a_won_quest()
    {
        Equip(GiveStar(Hinomiya).id);
        WinQuest(1);
        Assert.True(Player.Stars[^1].totalExp > 0);
    }

    UserStarModel GiveStar(int kind)
    {
        Player.Give($"Star:{kind}");
        return Player.Stars[^1];
    }

    string Belongings() => string.Concat(Player.Monsters.Select(WireJson.Write)) + string.Concat(Player.Stars.Select(WireJson.Write));

    MonsterPartySaveResponse Equip(ulong starId, int slot = 0)
    {
        var party = Player.Parties[0];
        party.EquipStars([.. Enumerable.Range(0, PartyLineup.MonsterNumber).Select(place => place == slot ? starId : 0)]);
        return SaveParty(party);
    }

    StarGrowResponse Grow(UserStarModel star, ulong[] monsters, ulong[] stars) => Client.Post<StarGrowResponse>(
        "/star/grow",
        new StarGrowRequest
        {
            userStarEvolutionMonsterId = star.id,
            materialUserMonsterIds = monsters,
            materialUserStarEvolutionMonsterIds = stars,
        });

    StarRevertResponse Revert(UserStarModel star) =>
        Client.Post<StarRevertResponse>("/star/revert", new StarRevertRequest { userStarEvolutionMonsterId = star.id });
}
