namespace Quillmoor.Protocol;

/// <summary>Asks to fetch the event arena's events and their bonuses.</summary>
public sealed class EventArenaShowTopRequest : NoticeRequest;

public sealed class EventArenaShowTopResponse
{
    public EventArenaEventModel[] activePvpBattleEvents = [];
    public UserEventArenaEventModel[] userPvpBattleEvents = [];
    public int defenceRate;
    public EventArenaSpecialBuffModel[] monsterSpecificBuffList = [];
    public EventArenaHoldingMonsterBuffModel[] monsterWinResultBuffList = [];
}

/// <summary>Asks to find an opponent in the event arena.</summary>
public sealed class EventArenaBattleMatchingRequest : AgreedRequest
{
    public int pvpBattleEventId;
    public string targetUserId = "";
    public int debug;
    public EventArenaBattleType battleType;
}

public sealed class EventArenaBattleMatchingResponse : MatchingResponse
{
    public OtherUserModel? user;
    public OtherUserPvpBattleSeasonModel? userPvpBattleEvent;
}

/// <summary>Asks to pay the energy for a matched event battle.</summary>
public sealed class EventArenaConsumeStaminaRequest : ApiRequest
{
    public int pvpBattleEventId;
    public string targetUserId = "";
    public int userPvpBattleLogId;
}

public sealed class EventArenaConsumeStaminaResponse
{
    public UserEventArenaEventModel? userPvpBattleEvent;
}

/// <summary>Asks to start an event battle.</summary>
public sealed class EventArenaStartBattleRequest : ApiRequest
{
    public int pvpBattleEventId;
    public MonsterPartyType attackPartyType;
    public string targetUserId = "";
    public int debug;
}

public sealed class EventArenaStartBattleResponse : MatchStartResponse;

/// <summary>Asks to report how an event battle ended.</summary>
public sealed class EventArenaEndBattleRequest : ApiRequest
{
    public int pvpBattleEventId;
    public string targetUserId = "";
    public MonsterPartyType attackPartyType;
    public string result = "";
    public EventArenaBattleType battleType;
}

public sealed class EventArenaEndBattleResponse : MatchEndResponse
{
    public UserEventArenaEventModel? userPvpBattleEvent;
    public EventArenaSpecialDropModel[] specialDropList = [];
    public int winStreakRateBonus;
    public bool autoQuestPlayFlag;
}

/// <summary>Asks to learn whether the player left an event battle by closing the game.</summary>
public sealed class EventArenaGetTaskKillInfoRequest : NoticeRequest
{
    public int pvpBattleEventId;
}

public sealed class EventArenaGetTaskKillInfoResponse
{
    public EventArenaEventModel pvpBattleEvent = new();
    public int taskKillCount;
    public bool isTaskKilled;
}

/// <summary>Asks to list the player's attacks or defences of an event.</summary>
public sealed class GetBattleEventLogRequest : ApiRequest
{
    public int pvpBattleEventId;
    public int isAttack;
}

public sealed class GetBattleEventLogResponse
{
    public BattleSeasonLogModel[] userPvpBattleEventLogList = [];
}

/// <summary>Asks to list the friends who can be challenged in the event arena.</summary>
public sealed class EventArenaFriendListRequest : ApiRequest
{
    public int pvpBattleEventId;
}

public sealed class EventArenaFriendListResponse
{
    public PvpFriendListUserModel[] friendList = [];
    public PvpFriendListUserModel userData = new();
}
