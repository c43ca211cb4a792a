namespace Quillmoor.Server.Tests;

public sealed class PartyRuleTests : ServerTest
{
    [Theory]
    [InlineData(MonsterPartyType.PvpAttack1, 1, true)]
    [InlineData(MonsterPartyType.PvpAttack1, 2, false)]
    [InlineData(MonsterPartyType.PvpDefense, 2, true)]
    [InlineData(MonsterPartyType.EventArenaAttack1, 1, true)]
    [InlineData(MonsterPartyType.EventArenaAttack1, 2, false)]
    public void A_monster_stands_in_one_party_of_each_type(MonsterPartyType type, int number, bool isAllowed)
    {
        ulong monster = Player.Monsters[0].id;
        SaveParty(MonsterPartyType.PvpAttack1, monster);
        var party = new UserMonsterPartyModel { partyType = type, partyNumber = number, formationId = 1, userMonsterId4 = monster };

        if (isAllowed) Assert.Equal(monster, SaveParty(party).userMonsterParty?.userMonsterId4);
        else AssertRefused(ServerErrorCode.InvalidRequest, () => SaveParty(party));
    }

    [Fact]
    public void Two_of_a_group_do_not_fight_other_players_together()
    {
        var first = Player.Monsters[0];
        Player.Give($"Monster:{first.monsterId} 1");
        AssertRefused(ServerErrorCode.InvalidRequest, () => SaveParty(MonsterPartyType.PvpAttack1, first.id, Player.Monsters[^1].id));
    }
}
