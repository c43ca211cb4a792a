namespace Quillmoor.Screens;

/// <summary>What the cells of dungeons and of quests have in common.</summary>
public abstract partial class QuestCellContext : MultiplePrefabContext
{
    const int LastToWait = 5;

    public int Id { get; protected init; }

    [PropertyName] public partial string Title { get; set; } = "";
    [PropertyName] public partial string AssetPath { get; set; } = "";
    [PropertyName] public partial bool IsLock { get; set; }

    /// <summary>What opens a locked one, in words.</summary>
    [PropertyName] public partial string LockReason { get; set; } = "";

    /// <summary>The first cells of a list rise one after another; this one lets so many go first.</summary>
    [PropertyName] public partial int Turn { get; set; }

    /// <summary>Shakes its head.</summary>
    [ViewEvent] public partial void Refuse();

    public void StandAt(int index) => Turn = Math.Clamp(index, 0, LastToWait);
}
