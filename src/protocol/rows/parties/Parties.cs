namespace Quillmoor.Protocol;

/// <summary>A saved party: five monsters, a star beside each, and a formation.</summary>
[Updatable]
public sealed partial class UserMonsterPartyModel
{
    public const int MonsterNumber = 5;

    public int id;
    public int partyType; // MonsterPartyType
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

    public UserBattleMonsterPartyModel ToUserBattleMonsterPartyModel() => new()
    {
        partyNumber = partyNumber,
        userMonsterId1 = userMonsterId1,
        userMonsterId2 = userMonsterId2,
        userMonsterId3 = userMonsterId3,
        userMonsterId4 = userMonsterId4,
        userMonsterId5 = userMonsterId5,
        formationId = formationId,
        equippedUserStarEvolutionMonsterId1 = equippedUserStarEvolutionMonsterId1,
        equippedUserStarEvolutionMonsterId2 = equippedUserStarEvolutionMonsterId2,
        equippedUserStarEvolutionMonsterId3 = equippedUserStarEvolutionMonsterId3,
        equippedUserStarEvolutionMonsterId4 = equippedUserStarEvolutionMonsterId4,
        equippedUserStarEvolutionMonsterId5 = equippedUserStarEvolutionMonsterId5,
    };
}

/// <summary>What a battle needs to know of a party, the opponent's included.</summary>
[Updatable]
public sealed partial class UserBattleMonsterPartyModel
{
    public const int MonsterNumber = UserMonsterPartyModel.MonsterNumber;

    public int partyNumber;
    public ulong userMonsterId1;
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
}

/// <summary>Says that one type of party uses the party of another.</summary>
[Updatable]
public sealed partial class UserMonsterPartyCopyModel
{
    public int id;
    public int userId;
    public int partyType;
    public int originalPartyType; // the type whose party is used
}
