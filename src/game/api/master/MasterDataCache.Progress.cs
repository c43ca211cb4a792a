namespace Quillmoor.Api;

public sealed partial class MasterDataCache
{
    readonly List<PlayerRankModel> playerRanks = [];
    readonly List<MissionModel> missions = [];

    /// <summary>For each group of missions, their ids: the one that asks for least comes first.</summary>
    public Dictionary<string, List<int>> MissionGroupDic { get; } = [];

    /// <summary>For each quest, the groups of missions that are about it.</summary>
    public Dictionary<int, List<string>> QuestMissionDic { get; } = [];

    public PlayerRankModel? GetPlayerRank(int rank) => playerRanks.Find(row => row.rank == rank);
    public void UpdatePlayerRank(PlayerRankModel[]? rows) => playerRanks.MergeAll(rows, row => row.rank);

    public MissionModel? GetMission(int id) => missions.Find(row => row.id == id);
    public List<MissionModel> GetMissionList() => missions;
    public List<int> GetMissionIdListByMissionGroupId(string groupId) => MissionGroupDic.GetValueOrDefault(groupId) ?? [];

    /// <summary>Replaces all missions.</summary>
    public void UpdateMissions(MissionModel[] rows)
    {
        missions.Clear();
        missions.MergeAll([.. rows.OrderBy(row => row.id)], row => row.id);

        MissionGroupDic.Clear();
        foreach (var group in missions.GroupBy(mission => mission.MissionGroupID))
            MissionGroupDic[group.Key] = [.. group.OrderBy(mission => mission.requireCount).Select(mission => mission.id)];

        QuestMissionDic.Clear();
        var links = missions.SelectMany(mission => mission.GetQuestIds(), (mission, questId) => (questId, mission.MissionGroupID));
        foreach (var quest in links.Distinct().GroupBy(link => link.questId, link => link.MissionGroupID))
            QuestMissionDic[quest.Key] = [.. quest];
    }
}
