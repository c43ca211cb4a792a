namespace Quillmoor.Server;

/// <summary>The missions that are running, the player's progress, and the rewards.</summary>
sealed class MissionEndpoints(Player player)
{
    const int GroupsOnAPage = 30;

    Missions Missions => player.Missions;

    [Get("/mission/getMasterData")]
    public MissionMasterListResponse Master() => new() { missions = Rows(Missions.Running) };

    [Get("/mission/getAllUserMission")]
    public MissionAllUserListResponse All() => new() { userMissions = Progress(Missions.Running) };

    /// <summary>One that has ended since the client fetched the list is answered too, with the time at which it expired.</summary>
    [Get("/mission/getListByMissionId")]
    public MissionUserListResponse Some(MissionUserListRequest request)
    {
        var missions =
            player.Content.Home.Missions.IntersectBy(PackedList.Integers(request.missionIds), mission => mission.row.id).ToList();
        return new() { userMissions = Progress(missions), missions = Rows(missions) };
    }

    [Post("/mission/reportAction")]
    public MissionClearResponse ReportOpened(MissionClearRequest request)
    {
        var mission = Running((ulong)request.missionId);
        Missions.ReportOpened(mission);
        return new() { userMissions = Progress([mission]), missions = Rows([mission]) };
    }

    [Post("/mission/receiveReward")]
    public MissionReceiveRewardResponse Collect(MissionReceiveRewardRequest request)
    {
        var mission = Running(request.userMissionId);
        Missions.Collect(mission);

        var tab = Missions.Running.Where(other => other.row.type == mission.row.type).ToList();
        return new()
        {
            receivedUserMission = Missions.ProgressOf(mission),
            userMissions = Progress(tab),
            missions = Rows(tab),
            pageNum = request.pageNum,
            maxPageNum = Paging.PageCount(tab.DistinctBy(other => other.row.MissionGroupID).Count(), GroupsOnAPage),
            user = player.User(),
            userItems = [.. player.Items.Changed],
            userEvolutionItems = [.. player.EvolutionItems.Changed],
        };
    }

    Mission Running(ulong id) => Missions.Running.FirstOrDefault(mission => (ulong)mission.row.id == id)
        ?? throw Refusal.Notify(RefusalCode.MissionExpired, "No such mission is running.");

    UserMissionModel[] Progress(IEnumerable<Mission> missions) => [.. missions.Select(Missions.ProgressOf)];

    MissionModel[] Rows(IEnumerable<Mission> missions) => [.. missions.Select(Describe)];

    MissionModel Describe(Mission mission)
    {
        var row = new MissionModel();
        row.Update(mission.row);
        row.condition = player.World.FillAddresses(row.condition);
        row.achieveRewardObjects = $"{(int)mission.reward.Kind}_{mission.reward.Id}_{mission.reward.Amount}";
        return row;
    }
}
