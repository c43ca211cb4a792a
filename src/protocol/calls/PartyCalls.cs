namespace Quillmoor.Protocol;

/// <summary>Asks to fetch the parties of one type, or of several joined with commas.</summary>
public sealed class MonsterPartyListRequest : ApiRequest
{
    public string partyType = "";
}

public sealed class MonsterPartyListResponse
{
    public UserMonsterPartyModel[] userMonsterParties = [];
    public UserMonsterModel[] userMonsters = [];
    public UserFormationModel[] userFormations = [];
    public int formationMaxLevel;
    public UserMonsterPartyCopyModel[] userMonsterPartyCopyList = [];
    public UserStarModel[] userStarEvolutionMonsters = [];
}

/// <summary>Asks to save a party.</summary>
public sealed class MonsterPartySaveRequest : ApiRequest
{
    public int partyNumber;
    public ulong userMonsterId1;
    public ulong userMonsterId2;
    public ulong userMonsterId3;
    public ulong userMonsterId4;
    public ulong userMonsterId5;
    public int formationId;
    public MonsterPartyType partyType;
    public ulong equippedUserStarEvolutionMonsterId1;
    public ulong equippedUserStarEvolutionMonsterId2;
    public ulong equippedUserStarEvolutionMonsterId3;
    public ulong equippedUserStarEvolutionMonsterId4;
    public ulong equippedUserStarEvolutionMonsterId5;

    public ulong[] equippedUserStarEvolutionMonsterIds =>
    [
        equippedUserStarEvolutionMonsterId1, equippedUserStarEvolutionMonsterId2, equippedUserStarEvolutionMonsterId3,
        equippedUserStarEvolutionMonsterId4, equippedUserStarEvolutionMonsterId5,
    ];

    /// <summary>Asks for the party just as it is given.</summary>
    public void Fill(UserMonsterPartyModel party)
    {
        partyType = party.partyType;
        partyNumber = party.partyNumber;
        formationId = party.formationId;
        userMonsterId1 = party.userMonsterId1;
        userMonsterId2 = party.userMonsterId2;
        userMonsterId3 = party.userMonsterId3;
        userMonsterId4 = party.userMonsterId4;
        userMonsterId5 = party.userMonsterId5;
        Check(party);
    }

    /// <summary>A star stays only beside the monster that it stood beside in the saved party, whatever was filled in.</summary>
    public void Check(UserMonsterPartyModel saved)
    {
        equippedUserStarEvolutionMonsterId1 = userMonsterId1 == saved.userMonsterId1 ? saved.equippedUserStarEvolutionMonsterId1 : 0;
        equippedUserStarEvolutionMonsterId2 = userMonsterId2 == saved.userMonsterId2 ? saved.equippedUserStarEvolutionMonsterId2 : 0;
        equippedUserStarEvolutionMonsterId3 = userMonsterId3 == saved.userMonsterId3 ? saved.equippedUserStarEvolutionMonsterId3 : 0;
        equippedUserStarEvolutionMonsterId4 = userMonsterId4 == saved.userMonsterId4 ? saved.equippedUserStarEvolutionMonsterId4 : 0;
        equippedUserStarEvolutionMonsterId5 = userMonsterId5 == saved.userMonsterId5 ? saved.equippedUserStarEvolutionMonsterId5 : 0;
    }
}

public sealed class MonsterPartySaveResponse
{
    public UserMonsterPartyModel? userMonsterParty;
}

/// <summary>Asks to link a type of party to its league's first attack.</summary>
public sealed class MonsterPartyCopyRequest : ApiRequest
{
    public MonsterPartyType partyType;
}

public sealed class MonsterPartyCopyResponse;

/// <summary>Asks to pay for a chance to raise a formation's level.</summary>
public sealed class FormationTryToLevelUpRequest : ApiRequest
{
    public ulong userFormationId;

    /// <summary>The one whose price and chance the player has agreed to; 0 if the sender doesn't say.</summary>
    public int level;
}

public sealed class FormationTryToLevelUpResponse
{
    public UserFormationModel? userFormation;
    public bool success;
    public UserModel? user;
}
