using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The gauge of a monster or a star that went into the battle.</summary>
public abstract partial class IngameMemberExpContext : LevelContext
{
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string IconPath { get; set; } = "";
    [PropertyName] public partial ElementType ElementType { get; set; }

    /// <summary>The battle power that its new levels have brought.</summary>
    [PropertyName] public partial int GainedBP { get; set; }

    /// <summary>Where the battle has brought it; null if the server has not said.</summary>
    public LevelProgress? Goal { get; protected init; }
}

/// <summary>The gauge of one of the party.</summary>
public sealed class IngameMonsterExpContext : IngameMemberExpContext
{
    public IngameMonsterExpContext(MonsterModel species, UserMonsterModel before, UserMonsterModel? after)
    {
        Name = species.GetName();
        IconPath = "icons/monsters/" + species.iconAssetName;
        ElementType = species.elementType;
        Show(before);
        if (after is null) return;
        Goal = new(after.level, after.exp);
        GainedBP = after.bp - before.bp;
    }
}

/// <summary>The gauge of a star that the party carries.</summary>
public sealed class IngameStarExpContext : IngameMemberExpContext
{
    public IngameStarExpContext(StarModel kind, UserStarModel before, UserStarModel? after)
    {
        Name = kind.GetName();
        IconPath = "icons/stars/" + kind.iconAssetName;
        ElementType = kind.GetElementType();
        int limitOverMonsterCount = User.GetUserMonster(before.userMonsterId)?.limitOverMonsterCount ?? before.limitOverMonsterCount;
        Show(kind, new(before.level, before.exp), kind.GetMaxLevel(limitOverMonsterCount));
        if (after is null) return;
        Goal = new(after.level, after.exp);
        GainedBP = after.bp - before.bp;
    }
}
