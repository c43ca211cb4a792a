using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The missions about a dungeon's quests: a count on its cell, and a window that only shows them.</summary>
public sealed partial class DungeonMissionsContext : Context
{
    readonly DungeonModel dungeon;

    DungeonMissionsContext(DungeonModel dungeon) => this.dungeon = dungeon;

    [PropertyName] public partial int Count { get; set; }
    [PropertyName] public partial bool HasReward { get; set; }
    [PropertyName] public partial Collection<MissionContext> Missions { get; }

    /// <summary>Asked for each time: an event may have brought some, or taken them along.</summary>
    IEnumerable<List<int>> Groups => dungeon.GetQuestIdList()
        .SelectMany(quest => Master.QuestMissionDic.GetValueOrDefault(quest) ?? [])
        .Distinct()
        .Select(Master.GetMissionIdListByMissionGroupId);

    /// <summary>Null if the dungeon has no mission left to achieve or collect.</summary>
    public static DungeonMissionsContext? Of(DungeonModel dungeon)
    {
        var missions = new DungeonMissionsContext(dungeon);
        missions.Refresh();
        return missions.Missions.Count > 0 ? missions : null;
    }

    public void Show() => GlobalCoroutine.Run(OpenMissionWindow());

    static IEnumerable<UserMissionModel> RecordsOf(IEnumerable<int> missionIds) =>
        missionIds.Select(User.GetUserMission).OfType<UserMissionModel>();

    IEnumerator OpenMissionWindow()
    {
        var list = new MissionUserListApi { Request = { missionIds = string.Join(PackedList.QuerySeparator, Groups.SelectMany(ids => ids)) } };
        yield return list.SendConnecting();
        if (!list.Succeeded) yield break;

        Refresh();
        if (Missions.Count == 0) yield break;
        Hub.OpenInPlaceOfHeader(this);
        this.OnEachHour(calls => MissionContext.Fetch(calls).Then(Refresh));
    }

    void Refresh()
    {
        Missions.Renew(Groups
            .OrderBy(ids => ids[0])
            .Select(ids => MissionContext.Of([.. RecordsOf(ids).Where(record => record.status != UserMissionStatus.ReceivedReward)]))
            .OfType<MissionContext>());
        // What the cell counts are the rows that the window shows.
        Count = Missions.Count;
        HasReward = Missions.Any(mission => mission.Status == UserMissionStatus.Achieved);
    }

    [EventMethod] void SelectClose() => Close();
}
