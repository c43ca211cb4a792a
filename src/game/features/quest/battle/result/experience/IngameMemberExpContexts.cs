using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The gauge of a monster or a star that went into the battle.</summary>
public abstract partial class IngameMemberExpContext : ExpContext
{
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string IconPath { get; set; } = "";
    [PropertyName] public partial ElementType ElementType { get; set; }

    /// <summary>The battle power that its new levels have brought.</summary>
    [PropertyName] public partial int GainedBP { get; set; }

    /// <summary>Where the battle has brought it; none if the server has not said.</summary>
    public LevelProgress? Goal { get; protected init; }
}

/// <summary>The gauge of one of the party.</summary>
public sealed class IngameMonsterExpContext : IngameMemberExpContext
{
    readonly int growType, maxLevel;

    public IngameMonsterExpContext(MonsterModel species, UserMonsterModel before, UserMonsterModel? after)
    {
        (Name, IconPath, ElementType) = (species.GetName(), "icons/monsters/" + species.iconAssetName, (ElementType)species.elementType);
        growType = species.growType;
        maxLevel = Master.GetMonsterGrowInfo(species.rarity)?.GetMaxLevel(species, before.limitOverMonsterCount) ?? 0;
        Show(new(before.level, before.exp));
        if (after is not null) (Goal, GainedBP) = (new(after.level, after.exp), after.bp - before.bp);
    }

    protected override int GetNeedExp(int level) => level < maxLevel ? GetLevelModel(level + 1)?.needExp ?? 0 : 0;

    MonsterLevelModel? GetLevelModel(int level) => Master.GetMonsterLevel(level, growType);
}

/// <summary>The gauge of a star that the party carries.</summary>
public sealed class IngameStarExpContext : IngameMemberExpContext
{
    readonly int growType, maxLevel;

    public IngameStarExpContext(StarModel kind, UserStarModel before, UserStarModel? after)
    {
        (Name, IconPath, ElementType) = (kind.GetName(), "icons/stars/" + kind.iconAssetName, (ElementType)kind.GetElementType());
        growType = kind.growType;
        maxLevel = kind.GetMaxLevel(User.GetUserMonster(before.userMonsterId)?.limitOverMonsterCount ?? before.limitOverMonsterCount);
        Show(new(before.level, before.exp));
        if (after is not null) (Goal, GainedBP) = (new(after.level, after.exp), after.bp - before.bp);
    }

    protected override int GetNeedExp(int level) => level < maxLevel ? GetLevelModel(level + 1)?.needExp ?? 0 : 0;

    StarLevelModel? GetLevelModel(int level) => Master.GetStarLevel(growType, level);
}
