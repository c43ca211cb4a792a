namespace Quillmoor.Screens;

/// <summary>One kind of monster in the book's list.</summary>
public sealed partial class DictionaryMonsterContext : PortraitContext
{
    /// <param name="monster">The kind.</param>
    /// <param name="sortType">If it is a stat, the cell shows that.</param>
    /// <param name="entry">Null if the player has never had one.</param>
    public DictionaryMonsterContext(MonsterModel monster, SortType sortType, UserMonsterBookModel? entry)
    {
        Monster = monster;
        Introduce(monster);
        BookId = monster.bookId;
        IsKnow = entry is not null;
        IsNew = entry is { isNew: true };
        if (!IsKnow) ShadowPath = $"monsters/{monster.iconAssetName}";
        TypeText = sortType.ToSortTypeName();
        MainValue = DictionaryMonsterListHelper.MainValue(monster, sortType);
    }

    public MonsterModel Monster { get; }

    [PropertyName] public partial int BookId { get; set; }
    [PropertyName] public partial bool IsKnow { get; set; }
    [PropertyName] public partial bool IsNew { get; set; }

    /// <summary>Empty for a known monster, whose silhouette never shows and need not be made.</summary>
    [PropertyName] public partial string ShadowPath { get; set; } = "";

    [PropertyName] public partial string TypeText { get; set; } = "";
    [PropertyName] public partial int MainValue { get; set; }
}
