namespace Quillmoor.Protocol;

/// <summary>Whether a monster's plain attack is physical or magical.</summary>
public enum CommonAttackType
{
    Physical = 1,
    Magic = 2,
}

/// <summary>What kind of body a monster has, by which it moves: its <c>raceType</c>.</summary>
public enum MonsterBuild
{
    Biped = 1,
    Bird,
    Bug,
    Cap,
    Finned,
    Golem,
    Puff,
    Quad,
    Serpent,
    Shell,
    Wisp,
    Dragon,
}

/// <summary>The stat that a new bond level raised.</summary>
[UnusedByGame]
public enum KizunaStatusUpType
{
    HP = 1,
    Attack = 2,
    Defense = 3,
    MagicAttack = 4,
    MagicDefense = 5,
    Speed = 6,
}

/// <summary>How well a feeding went.</summary>
public enum MonsterGrowSuccessType
{
    Success = 1,
    GreatSuccess = 2,
    UltraSuccess = 3,
}

/// <summary>The outcome of one attempt to raise a skill level.</summary>
public enum SkillLevelSuccessType
{
    Failure = 0,
    Success = 1,
}

/// <summary>The icon that sums a skill up.</summary>
public enum SkillTypeIconType
{
    Attack = 1,
    Heal = 2,
    Buff = 3,
    Debuff = 4,
    Defense = 5,
    Magic = 6,
}

/// <summary>How a monster came to the player.</summary>
[UnusedByGame]
public enum UserMonsterObtainType
{
    FromEgg = 1,
    FromAdmin = 2,
}

/// <summary>The ledger on which a token monster is kept.</summary>
public enum ChainType
{
    Ethereum = 1,
    Polygon = 2,
}
