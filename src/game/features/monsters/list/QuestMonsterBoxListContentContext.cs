namespace Quillmoor.Screens;

/// <summary>One cell of a list of owned monsters: the face, and the value that the list is sorted by.</summary>
public sealed partial class QuestMonsterBoxListContentContext : Context
{
    public QuestMonsterBoxListContentContext(MonsterFacts monster, SortType sortType)
    {
        (UserMonster, var species) = (monster.Owned, monster.Species);
        (AssetName, Rarity, ElementType) = (species.iconAssetName, species.rarity, (ElementType)species.elementType);
        (Level, BP, IsToken, LimitedHour) = (UserMonster.level, UserMonster.bp, UserMonster.isToken, UserMonster.GetRemainingLimitedAt());
        (IsSortByLevel, IsAdditionalData) = (sortType == SortType.Level, sortType.IsAdditional());

        (MainValue, float natureFactor, IvValue) = monster.Stat(sortType);
        CcValue = FormattableString.Invariant($"×{(sortType == SortType.HP ? 1 : natureFactor)}");
        TypeText = sortType.ToSortTypeName();
    }

    public UserMonsterModel UserMonster { get; }

    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial int Rarity { get; set; }
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial bool IsToken { get; set; }
    [PropertyName] public partial int BP { get; set; }
    [PropertyName] public partial int Level { get; set; }
    [PropertyName] public partial bool IsSortByLevel { get; set; }

    /// <summary>Whether the list is sorted by a stat, which then shows with its individual value and the nature's factor.</summary>
    [PropertyName] public partial bool IsAdditionalData { get; set; }
    [PropertyName] public partial string TypeText { get; set; } = "";
    [PropertyName] public partial int MainValue { get; set; }
    [PropertyName] public partial int IvValue { get; set; }
    [PropertyName] public partial string CcValue { get; set; } = "";

    // The marks of the screen that shows the list.
    [PropertyName] public partial bool IsSelected { get; set; }
    [PropertyName] public partial bool IsAvailable { get; set; } = true;
    [PropertyName] public partial bool IsLimited { get; set; }
    [PropertyName] public partial int LimitedHour { get; set; }
}
