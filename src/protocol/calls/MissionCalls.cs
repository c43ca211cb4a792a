namespace Quillmoor.Protocol;

/// <summary>Asks to fetch every mission.</summary>
public sealed class MissionMasterListRequest : ApiRequest;

/// <summary>The answer to <see cref="MissionMasterListRequest"/>.</summary>
public sealed class MissionMasterListResponse
{
    public MissionModel[]? missions; // null: unchanged
}

/// <summary>Asks to fetch the player's progress in every mission.</summary>
public sealed class MissionAllUserListRequest : ApiRequest;

/// <summary>The answer to <see cref="MissionAllUserListRequest"/>.</summary>
public sealed class MissionAllUserListResponse
{
    public UserMissionModel[] userMissions = [];
}

/// <summary>Asks to fetch the player's progress in some missions.</summary>
public sealed class MissionUserListRequest : ApiRequest
{
    public string missionIds = "";
}

/// <summary>The answer to <see cref="MissionUserListRequest"/>.</summary>
public sealed class MissionUserListResponse
{
    public UserMissionModel[] userMissions = [];
    public MissionModel[] missions = [];
}

/// <summary>Asks to fetch one page of missions.</summary>
public sealed class MissionListRequest : ApiRequest
{
    public int pageNum;
    public int type;
}

/// <summary>The answer to <see cref="MissionListRequest"/>.</summary>
public sealed class MissionListResponse
{
    public UserMissionModel[] userMissions = [];
    public MissionModel[]? missions; // null: unchanged
    public int pageNum;
    public int maxPage;
}

/// <summary>Asks to claim a mission's reward.</summary>
public sealed class MissionReceiveRewardRequest : ApiRequest
{
    public ulong userMissionId;
    public int pageNum;
}

/// <summary>The answer to <see cref="MissionReceiveRewardRequest"/>.</summary>
public sealed class MissionReceiveRewardResponse
{
    public UserMissionModel[] userMissions = [];
    public MissionModel[] missions = [];
    public int pageNum;
    public int maxPageNum;
    public UserModel? user;
    public UserItemModel[] userItems = [];
    public UserMissionModel? receivedUserMission;
    public UserEvolutionItemModel[] userEvolutionItems = [];
}

/// <summary>Asks to report that the player has opened a mission's link.</summary>
public sealed class MissionClearRequest : ApiRequest
{
    public int missionId;
}

/// <summary>The answer to <see cref="MissionClearRequest"/>.</summary>
public sealed class MissionClearResponse
{
    public UserMissionModel[] userMissions = [];
    public MissionModel[] missions = [];
}
