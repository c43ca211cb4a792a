namespace Quillmoor.Protocol;

/// <summary>The days that each bond level within a range takes.</summary>
[Updatable]
public sealed partial class MonsterKizunaLevelModel
{
    public int kizunaLevelGroupId;
    public int needDays;
    public int fromLevel;
    public int toLevel;
}

/// <summary>One rise of a monster's bond level.</summary>
public sealed class KizunaLevelLogModel
{
    public int level;
    public int status;
    public int upValue;
    public string datetime = "";
}
