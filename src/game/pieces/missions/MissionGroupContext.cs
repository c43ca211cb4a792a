/*
 * Turns a mission and the player's record of it into a title, a status and a reward, all read once
 * in the constructor. MissionContext builds a group's row on it, and MissionStepsContext makes one
 * for each step.
 */
namespace Quillmoor.Screens;

/// <summary>One step of a group of missions: what it asks, and what it pays.</summary>
public partial class MissionGroupContext : Context
{
    public MissionGroupContext(MissionModel mission)
    {
        Title = PlayerLanguage.Pick(mission.nameJP, mission.nameEN);
        // A step without a record counts as not achieved.
        Status = Caches.User.GetUserMission(mission.id)?.status ?? UserMissionStatus.NotAchieved;
        // The first three parts are type, id and amount, so "3_120_5" pays 5 of id 120 of type 3,
        // and further parts are ignored. With fewer parts, or a null among the three, the reward
        // keeps its empty defaults.
        if (mission.achieveRewardObjects.Split('_').Select(WireNumber.Integer).ToArray() is [{ } type, { } id, { } amount, ..])
        {
            ItemType = (GameObjectType)type;
            ItemCount = amount;
            ItemName = AssetUtility.GetNameByParam(ItemType, id);
            IconPathName = AssetUtility.GetAssetNameByParam(ItemType, id);
        }
    }

    public GameObjectType ItemType { get; }
    public string ItemName { get; } = "";

    [PropertyName] public partial string Title { get; set; }
    [PropertyName] public partial string IconPathName { get; set; } = "";
    [PropertyName] public partial int ItemCount { get; set; }
    [PropertyName] public partial UserMissionStatus Status { get; set; }
}
