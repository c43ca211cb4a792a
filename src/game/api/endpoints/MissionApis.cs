/*
 * Fetches missions and the player's progress in them, claims rewards and reports opened links. The
 * missions themselves go to Master, the progress to User, so a screen that shows both needs a call
 * of each kind. Claims and reports also answer with progress, which goes through the same User
 * updates as the fetches.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Fetches every mission.</summary>
[ApiPath("/mission/getMasterData", HttpMethod.GET)]
public sealed class MissionMasterListApi : ApiBase<MissionMasterListRequest, MissionMasterListResponse>
{
    protected override void OnSuccess(MissionMasterListResponse answer)
    {
        // Null leaves the cached missions alone, but an empty list is still passed on.
        if (answer.missions is not null) Master.UpdateMissions(answer.missions);
    }
}

/// <summary>Fetches the player's progress in every mission.</summary>
[ApiPath("/mission/getAllUserMission", HttpMethod.GET)]
public sealed class MissionAllUserListApi : ApiBase<MissionAllUserListRequest, MissionAllUserListResponse>
{
    protected override void OnSuccess(MissionAllUserListResponse answer) => User.UpdateUserMissions(answer.userMissions);
}

/// <summary>Fetches the player's progress in some missions.</summary>
[ApiPath("/mission/getListByMissionId", HttpMethod.GET)]
public sealed class MissionUserListApi : ApiBase<MissionUserListRequest, MissionUserListResponse>
{
    protected override void OnSuccess(MissionUserListResponse answer) => User.UpdateUserMissions(answer.userMissions);
}

/// <summary>Fetches one page of missions.</summary>
[UnusedByGame]
[ApiPath("/mission/list", HttpMethod.GET)]
public sealed class MissionListApi : ApiBase<MissionListRequest, MissionListResponse>
{
    protected override void OnSuccess(MissionListResponse answer)
    {
        if (answer.missions is not null) Master.UpdateMissions(answer.missions);
    }
}

/// <summary>Claims a mission's reward.</summary>
[ApiPath("/mission/receiveReward", HttpMethod.POST)]
public sealed class MissionReceiveRewardApi : ApiBase<MissionReceiveRewardRequest, MissionReceiveRewardResponse>
{
    /// <summary>
    /// A claim can change the player's record, items, evolution items and progress at once, so each
    /// part goes to its own update.
    /// </summary>
    protected override void OnSuccess(MissionReceiveRewardResponse answer)
    {
        User.UpdateUser(answer.user);
        User.UpdateUserMissions(answer.userMissions);
        User.UpdateUserItems(answer.userItems);
        // Comes after the list of missions, so if the claimed one is in that list too, this record
        // is applied last.
        User.UpdateUserMission(answer.receivedUserMission);
        User.UpdateUserEvolutionItems(answer.userEvolutionItems);
    }
}

/// <summary>Reports that the player has opened a mission's link.</summary>
[ApiPath("/mission/reportAction", HttpMethod.POST)]
public sealed class MissionClearApi : ApiBase<MissionClearRequest, MissionClearResponse>
{
    /// <summary>
    /// Takes a list, since the answer can bring progress for more than one mission.
    /// </summary>
    protected override void OnSuccess(MissionClearResponse answer) => User.UpdateUserMissions(answer.userMissions);
}
