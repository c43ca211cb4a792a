namespace Quillmoor.Protocol;

/// <summary>What a monster of one rarity gives and costs as food, and how far it can grow itself.</summary>
[Updatable]
public sealed partial class MonsterGrowInfoModel
{
    public int rarity;
    public int addExp;
    public int requiredGold;
    public int maxLevel;

    /// <summary>The level cap of a monster that has taken in so many of its own kind.</summary>
    public int GetMaxLevel(LimitOverModel rule, int limitOverMonsterCount) =>
        maxLevel + rule.GetSteps(Math.Min(limitOverMonsterCount, rule.maxMonsterCount)) * rule.perRiseLevel;
}

/// <summary>The experience that one level takes, for one way of growing.</summary>
[Updatable]
public sealed partial class MonsterLevelModel : ILevelModel
{
    public int id;
    public int growType;
    public int level;
    public int needExp;

    public int Level => level;
    public int NeedExp => needExp;
}

/// <summary>How taking in monsters of its own kind lifts a monster's level cap.</summary>
[Updatable]
public sealed partial class LimitOverModel
{
    public int id;
    public int maxMonsterCount; // more monsters than this do not count
    public int perRiseLevel; // levels for each step
    public int needMonsterCount; // monsters for each step
    public int defaultMax; // 1: counts as fully limit-over from the start

    public int FullSteps => GetSteps(maxMonsterCount);

    public int GetSteps(int limitOverMonsterCount) => needMonsterCount == 0 ? 0 : limitOverMonsterCount / needMonsterCount;

    /// <summary>The count of one that comes under this rule, having taken in so many before.</summary>
    public int CountFrom(int limitOverMonsterCount) => defaultMax == 0 ? Math.Min(limitOverMonsterCount, maxMonsterCount) : maxMonsterCount;

    /// <summary>How many monsters it counts for at the exchange. Steps that it was born with add nothing.</summary>
    public int GetCopies(int limitOverMonsterCount) => 1 + (defaultMax == 0 ? GetSteps(limitOverMonsterCount) : 0);

    /// <summary>Which entry of an event's list of bonuses holds after so many steps.</summary>
    public int GetBonusIndex(int steps) => defaultMax == 0 ? steps : 0;
}
