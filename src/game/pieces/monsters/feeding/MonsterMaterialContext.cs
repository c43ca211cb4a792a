namespace Quillmoor.Screens;

/// <summary>A monster or a star that could be fed to another.</summary>
public sealed partial class MonsterMaterialContext(OwnedFacts material, SortType sortType) : MonsterCellContext(material, sortType)
{
    /// <summary>It has the target's element, and so gives half as much again.</summary>
    [PropertyName] public partial bool IsExpUp { get; set; }

    /// <summary>It is the one that is to grow.</summary>
    [PropertyName] public partial bool IsTarget { get; set; }

    /// <summary>Whether it is of the target's group, and so counts towards a limit break and a skill level.</summary>
    public bool IsSameMonsterId { get; set; }

    /// <summary>It is never fed, whatever else is chosen.</summary>
    public bool IsBlocked => IsTarget || IsInAnyParty || Monster.isToken || Facts.IsLock;

    public bool IsInvalid => !IsAvailable;

    protected override bool ShowsNatureOfHp => false;
}
