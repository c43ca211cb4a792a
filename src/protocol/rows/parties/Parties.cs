namespace Quillmoor.Protocol;

/// <summary>Five monsters, a star beside each, and a formation.</summary>
[Updatable]
public abstract partial class PartyLineup
{
    public const int MonsterNumber = 5;

    /// <summary>So many parties of each type a player can have.</summary>
    public const int MostOfAType = 3;

    public int partyNumber;
    public ulong userMonsterId1; // 0 is an empty slot
    public ulong userMonsterId2;
    public ulong userMonsterId3;
    public ulong userMonsterId4;
    public ulong userMonsterId5;
    public int formationId;
    public ulong equippedUserStarEvolutionMonsterId1;
    public ulong equippedUserStarEvolutionMonsterId2;
    public ulong equippedUserStarEvolutionMonsterId3;
    public ulong equippedUserStarEvolutionMonsterId4;
    public ulong equippedUserStarEvolutionMonsterId5;

    public ulong[] userMonsterIds => [userMonsterId1, userMonsterId2, userMonsterId3, userMonsterId4, userMonsterId5];

    public ulong[] equippedUserStarEvolutionMonsterIds =>
    [
        equippedUserStarEvolutionMonsterId1, equippedUserStarEvolutionMonsterId2, equippedUserStarEvolutionMonsterId3,
        equippedUserStarEvolutionMonsterId4, equippedUserStarEvolutionMonsterId5,
    ];

    /// <param name="monsterIds">By place; 0 leaves one empty, and so does the end of the list.</param>
    public void PlaceMonsters(IReadOnlyList<ulong> monsterIds)
    {
        userMonsterId1 = monsterIds.ElementAtOrDefault(0);
        userMonsterId2 = monsterIds.ElementAtOrDefault(1);
        userMonsterId3 = monsterIds.ElementAtOrDefault(2);
        userMonsterId4 = monsterIds.ElementAtOrDefault(3);
        userMonsterId5 = monsterIds.ElementAtOrDefault(4);
    }

    /// <param name="starIds">By place, likewise.</param>
    public void EquipStars(IReadOnlyList<ulong> starIds)
    {
        equippedUserStarEvolutionMonsterId1 = starIds.ElementAtOrDefault(0);
        equippedUserStarEvolutionMonsterId2 = starIds.ElementAtOrDefault(1);
        equippedUserStarEvolutionMonsterId3 = starIds.ElementAtOrDefault(2);
        equippedUserStarEvolutionMonsterId4 = starIds.ElementAtOrDefault(3);
        equippedUserStarEvolutionMonsterId5 = starIds.ElementAtOrDefault(4);
    }

    public void UnequipStar(ulong starId) => EquipStars(Array.ConvertAll(equippedUserStarEvolutionMonsterIds, id => id == starId ? 0 : id));
}

/// <summary>One of the player's saved parties.</summary>
[Updatable]
public sealed partial class UserMonsterPartyModel : PartyLineup
{
    public int id;
    public MonsterPartyType partyType;

    public UserBattleMonsterPartyModel ToUserBattleMonsterPartyModel()
    {
        var party = new UserBattleMonsterPartyModel();
        party.Update(this);
        return party;
    }
}

/// <summary>A party as it enters a battle, the opponent's included.</summary>
public sealed class UserBattleMonsterPartyModel : PartyLineup;

/// <summary>Says that one type of party uses the party of another.</summary>
[Updatable]
public sealed partial class UserMonsterPartyCopyModel
{
    public int id;
    public int userId;
    public MonsterPartyType partyType;
    public MonsterPartyType originalPartyType; // the type whose party is used
}
