namespace Quillmoor.Screens;

/// <summary>The page of an owned monster in the box, and the base of the pages that show it growing.</summary>
public partial class MonsterDetailContext : MonsterSheetContext
{
    [EventMethod("SelectOK")] public Action? SelectOKEvent;
    [EventMethod("SelectBack")] public Action? OnSelectBack;

    /// <summary>The page is ready for its main button.</summary>
    [PropertyName] public partial bool IsResult { get; set; }

    [PropertyName] public partial LockContext Lock { get; set; } = new();

    public bool IsFullyGrown => Level.IsLevelMax && Skills.IsSkillLevelMax && LimitOver.IsLimitOverMax;

    /// <summary>Fills it as the box's own page; a result only needs <see cref="MonsterSheetContext.Fill"/>.</summary>
    public void Setup(UserMonsterModel monster)
    {
        Fill(monster, splitsBond: true);
        Lock.Show(monster);
    }
}
