namespace Quillmoor.Protocol;

/// <summary>What a saved party is for.</summary>
public enum MonsterPartyType
{
    Quest = 0,
    PvpAttack1 = 1,
    PvpAttack2 = 3,
    PvpDefense = 4,
    EventArenaAttack1 = 100,
    EventArenaAttack2 = 101,
    EventArenaDefense = 102,
}

/// <summary>The row of a formation in which a slot stands.</summary>
public enum FormationSideType
{
    Vanguard = 1,
    Rearguard = 2,
}

/// <summary>The stat that a formation raises.</summary>
public enum ParameterType
{
    Attack = 1,
    Defense = 2,
}

/// <summary>How far a party has come in its quest.</summary>
public enum UserMonsterPartyStatus
{
    PROGRESSING = 1,
    CLEARED = 2,
}
