namespace Quillmoor.Protocol;

/// <summary>Asks to fetch the seasons of ranked matches and their weeks, with the player's standing in them.</summary>
public sealed class PvpBattleShowTopRequest : NoticeRequest;

public sealed class PvpBattleShowTopResponse
{
    public ActivePvpBattleSeasonModel[]? activePvpBattleSeasons; // null: unchanged
    public UserPvpBattleSeasonModel[] userPvpBattleSeasons = [];
    public ActivePvpBattleWeeklyModel[]? activePvpBattleWeeklys; // null: unchanged
    public UserPvpBattleWeeklyModel[]? userPvpBattleWeeklys; // null: unchanged
    public int color;
    public MasterDataListModel masterDataList = new();
    public int defenceRate;
    public int eventArenaOpenFlag;
    public string eventArenaPeriod = "";
}

/// <summary>Asks to find an opponent for a ranked match.</summary>
public sealed class PvpBattleMatchingRequest : AgreedRequest
{
    public PvPBattleType battleType;
    public int pvpBattleSeasonId;
    public string targetUserId = "";
    public int debug;
}

public sealed class PvpBattleMatchingResponse : MatchingResponse
{
    public OtherUserModel user = new();
    public OtherUserPvpBattleSeasonModel userPvpBattleSeason = new();
    public MatchingUserType userType;
}

/// <summary>Asks to pay the energy for a ranked match that has been found.</summary>
public sealed class PvpConsumeStaminaRequest : ApiRequest
{
    public int pvpBattleSeasonId;
    public PvPBattleType battleType;
    public string targetUserId = "";
    public int userPvpBattleLogId;
    public MatchingUserType userType;
}

public sealed class PvpConsumeStaminaResponse
{
    public UserPvpBattleSeasonModel userPvpBattleSeason = new();
}

/// <summary>Asks to start a ranked match.</summary>
public sealed class PvpBattleStartBattleRequest : ApiRequest
{
    public PvPBattleType battleType;
    public MonsterPartyType attackPartyType;
    public string targetUserId = "";
    public int pvpBattleSeasonId;
    public int result;
    public MatchingUserType userType;
    public int debug;
}

public sealed class PvpBattleStartBattleResponse : MatchStartResponse;

/// <summary>Asks to report how a ranked match ended.</summary>
public sealed class PvpBattleEndBattleRequest : ApiRequest
{
    public PvPBattleType battleType;
    public MatchingUserType userType;
    public string targetUserId = "";
    public int pvpBattleSeasonId;
    public string result = "";
    public MonsterPartyType attackPartyType;
}

public sealed class PvpBattleEndBattleResponse : MatchEndResponse
{
    public UserPvpBattleSeasonModel? userPvpBattleSeason;
    public int timeBonus;
}

/// <summary>Asks to learn whether the player left a ranked match by closing the game.</summary>
public sealed class PvpBattleGetTaskKillInfoRequest : NoticeRequest
{
    public int pvpBattleSeasonId;
}

public sealed class PvpBattleGetTaskKillInfoResponse
{
    public ActivePvpBattleSeasonModel pvpBattleSeason = new();
    public int taskKillCount;
    public int isTaskKilled;
}

/// <summary>Asks to list the player's attacks or defences of a season.</summary>
public sealed class GetBattleSeasonLogApiRequest : ApiRequest
{
    public int pvpBattleSeasonId;
    public int isAttack;
}

public sealed class GetBattleSeasonLogApiResponse
{
    public BattleSeasonLogModel[] userPvpBattleSeasonLogList = [];
}

/// <summary>Asks to list the friends who can be challenged to a match.</summary>
public sealed class PvpFriendListRequest : ApiRequest
{
    public int pvpBattleSeasonId;
}

public sealed class PvpFriendListResponse
{
    public PvpFriendListUserModel[] friendList = [];
    public PvpFriendListUserModel userData = new();
}
