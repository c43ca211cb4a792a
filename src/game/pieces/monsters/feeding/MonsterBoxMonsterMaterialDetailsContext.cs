namespace Quillmoor.Screens;

/// <summary>A closer look at a monster in a list to choose from. The player's own materials can be locked here.</summary>
public sealed partial class MonsterBoxMonsterMaterialDetailsContext : MonsterWindowContext
{
    /// <summary>It has been closed. The monster's row tells whether it is locked now.</summary>
    public Action? SelectClose;

    /// <param name="monster">Another player's leader comes as a row that is in no cache.</param>
    /// <param name="showLock">Only for the player's own.</param>
    public MonsterBoxMonsterMaterialDetailsContext(UserMonsterModel monster, bool showLock)
    {
        Fill(monster);
        ShowLock = showLock;
    }

    [PropertyName] public partial bool ShowLock { get; set; }
    [PropertyName] public partial LockContext Lock { get; set; } = new();

    public override void Fill(UserMonsterModel monster, bool splitsBond = false)
    {
        base.Fill(monster, splitsBond);
        Lock.Show(monster);
    }

    [EventMethod("SelectClose")]
    void OnSelectClose()
    {
        Close();
        SelectClose.SafeInvoke();
    }
}
