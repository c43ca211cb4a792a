namespace Quillmoor.Protocol;

/// <summary>The days that a monster must have been held for its bond to rise from a level within a range.</summary>
[Updatable]
public sealed partial class MonsterKizunaLevelModel
{
    public int kizunaLevelGroupId;
    public int needDays;
    public int fromLevel;
    public int toLevel;

    public static int NeedDays(IEnumerable<MonsterKizunaLevelModel> table, int groupId, int level)
    {
        const int UsualDays = 30;
        var range = table.FirstOrDefault(row => row.kizunaLevelGroupId == groupId && row.fromLevel <= level && level <= row.toLevel);
        return range?.needDays ?? UsualDays;
    }
}

/// <summary>One rise of a monster's bond level.</summary>
public sealed class KizunaLevelLogModel
{
    public int level;
    public int status;
    public int upValue;
    public string datetime = "";
}
