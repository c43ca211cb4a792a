namespace Quillmoor.Protocol;

/// <summary>The kind of thing that a reward, present or price names.</summary>
public enum GameObjectType
{
    Gold = 1,
    Monster = 2,
    UserExp = 3,
    MonsterExp = 4,
    MonsterEffort = 5,
    Egg = 6,
    Item = 8,
    Gem = 9,
    GachaTicket = 10,
    EvolutionItem = 11,
    GachaTicketItem = 12,
    Star = 13,
}

/// <summary>What an item acts on: nothing, if it is only paid with.</summary>
public enum ItemEffectTarget
{
    None = 0,
    QuestEnergy = 1,
    PvpEnergy = 2,
    SkillLevel = 3,
    MonsterExp = 4,
    Egg = 5,
    LimitOver = 6,
    ChangeNature = 7,
}

/// <summary>
/// For energy <see cref="FreeBattle"/>, which serves both leagues; for skill levels and limit breaks the highest rarity that the item
/// suits. The two groups share their values.
/// </summary>
public enum ItemEffectSubTarget
{
    FreeBattle = 1,
    EventBattle = 2,
    RarityOne = 1,
    RarityTwo = 2,
    RarityThree = 3,
    RarityFour = 4,
    RarityFive = 5,
    RaritySix = 6,
}

/// <summary>How an item's value is applied.</summary>
public enum ItemEffectType
{
    Add = 1,
    AddRatio = 2,
    AddProbability = 2,
}

/// <summary>The sub-target of an item that changes natures: which monsters of its own rarity it acts on.</summary>
public enum NatureItemScope
{
    NonToken = 1,
    Token = 2,
    Any = 3,
}
