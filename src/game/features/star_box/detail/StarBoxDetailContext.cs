namespace Quillmoor.Screens;

/// <summary>The page of an owned star, with a second tab for the monster that it was made from.</summary>
public sealed partial class StarBoxDetailContext : StarSheetContext
{
    [EventMethod] public Action? SelectBack;
    [EventMethod] public Action? SelectStarRelease;
    [EventMethod] public Action? SelectStrengthenMonster;
    [EventMethod] public Action? SelectUseItem;
    [EventMethod] public Action? SelectKizunaLog;

    [PropertyName] public partial bool IsShowStarTab { get; set; } = true;
    [PropertyName] public partial MonsterSheetContext Monster { get; set; } = new() { LimitOver = new() { KeepsElement = true } };

    /// <summary>A star is locked by the lock of its monster.</summary>
    [PropertyName] public partial LockContext Lock { get; set; } = new();

    public void Setup(UserStarModel userStar, UserMonsterModel userMonster)
    {
        Fill(userStar);
        Lock.Show(userMonster);
        Monster.Fill(userMonster, splitsBond: true);
    }

    [EventMethod] void SelectStarTab() => IsShowStarTab = true;
    [EventMethod] void SelectMonsterTab() => IsShowStarTab = false;
}
