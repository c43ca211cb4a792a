namespace Quillmoor.Protocol;

/// <summary>Asks to fetch every mission.</summary>
public sealed class MissionMasterListRequest : ApiRequest;

public sealed class MissionMasterListResponse
{
    public MissionModel[]? missions; // null: unchanged
}

/// <summary>Asks to fetch the player's progress in every mission.</summary>
public sealed class MissionAllUserListRequest : ApiRequest;

public sealed class MissionAllUserListResponse
{
    public UserMissionModel[] userMissions = [];
}

/// <summary>Asks to fetch the player's progress in some missions.</summary>
public sealed class MissionUserListRequest : ApiRequest
{
    public string missionIds = "";
}

public sealed class MissionUserListResponse
{
    public UserMissionModel[] userMissions = [];
    public MissionModel[] missions = [];
}

/// <summary>Asks to fetch one page of missions.</summary>
[UnusedByGame]
public sealed class MissionListRequest : ApiRequest
{
    public int pageNum;
    public int type;
}

[UnusedByGame]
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

    /// <summary>What it has no place for goes to the present box.</summary>
    public static bool HasPlaceFor(GameObjectType reward) =>
        reward is not (GameObjectType.Monster or GameObjectType.Star or GameObjectType.GachaTicket);
}

/// <summary>Asks to report that the player has opened a mission's link.</summary>
public sealed class MissionClearRequest : ApiRequest
{
    public int missionId;
}

public sealed class MissionClearResponse
{
    public UserMissionModel[] userMissions = [];
    public MissionModel[] missions = [];
}
