namespace Quillmoor.Screens;

/// <summary>A monster of the party whose stars are being chosen.</summary>
/// <param name="monster">Null for an empty place.</param>
public sealed partial class StarEquipMonsterSlotContext(UserMonsterModel? monster) : Context
{
    [PropertyName] public partial bool IsEmpty { get; set; } = monster is null;
    [PropertyName] public partial string AssetName { get; set; } = monster?.Species.iconAssetName ?? "";
    [PropertyName] public partial ElementType ElementType { get; set; } = monster?.Species.elementType ?? ElementType.None;
    [PropertyName] public partial int BP { get; set; } = monster?.bp ?? 0;
}

/// <summary>The cord above such a monster, and the star that hangs on it.</summary>
/// <param name="slotIndex">From 0.</param>
/// <param name="monster">Null for an empty place, which has no cord.</param>
public sealed partial class StarEquipSlotContext(int slotIndex, UserMonsterModel? monster) : Context
{
    public int SlotIndex => slotIndex;

    [PropertyName] public partial bool IsShow { get; set; } = monster is not null;

    /// <summary>What a star must have to fit.</summary>
    [PropertyName] public partial int EquipCastTime { get; set; } = monster is null ? 0 : monster.Species.GetStarCastTime();

    [PropertyName] public partial bool IsEmpty { get; set; } = true;
    [PropertyName] public partial string StarAssetName { get; set; } = "";

    /// <summary>It is the chosen slot, or can take the chosen star.</summary>
    [PropertyName] public partial bool IsHighlighted { get; set; }

    /// <summary>Another star has been hung on it.</summary>
    [ViewEvent] public partial void Swing();

    public void Show(UserStarModel? star)
    {
        string assetName = star?.Kind.iconAssetName ?? "";
        bool isOther = star is not null && assetName != StarAssetName;
        IsEmpty = star is null;
        StarAssetName = assetName;
        if (isOther) Swing();
    }
}

/// <summary>A star that the party might carry.</summary>
public sealed partial class StarEquipListContentContext(StarFacts star, SortType sortType) : StarCellContext(star, sortType)
{
    /// <summary>It hangs on one of the cords.</summary>
    [PropertyName] public partial bool ShowFlag { get; set; }
}
