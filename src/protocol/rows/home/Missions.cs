namespace Quillmoor.Protocol;

/// <summary>A task with a reward.</summary>
[Updatable]
public sealed partial class MissionModel
{
    public int id;
    public string nameJP = "";
    public string nameEN = "";
    public string descriptionJP = "";
    public string descriptionEN = "";
    public MissionType type;
    public MissionActionType actionType;
    public int periodType;
    public string condition = "";
    public int requireCount;
    public string achieveRewardObjects = "";

    /// <summary>Missions that differ only in how much they ask for share a group.</summary>
    public string MissionGroupID => $"{type:D}-{actionType:D}-{periodType}" + (condition == "" ? "" : $"-{condition}");

    /// <summary>The quests that the condition of a quest mission names, as in "questId_101,questId_102".</summary>
    public IEnumerable<int> GetQuestIds()
    {
        const string Mark = "questId_";
        if (actionType != MissionActionType.Quest) return [];
        return condition.Split(',').Where(term => term.Contains(Mark)).Select(term => WireNumber.Integer(term.Replace(Mark, "")) ?? 0);
    }
}

/// <summary>How far the player has come with a mission.</summary>
[Updatable]
public sealed partial class UserMissionModel
{
    public ulong id;
    public int missionId;
    public int count;
    public UserMissionStatus status;
    public string expireAt = "";
}
