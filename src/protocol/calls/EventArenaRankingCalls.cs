namespace Quillmoor.Protocol;

/// <summary>Asks to count the pages of an event's ranking.</summary>
public sealed class EventArenaGetRankingInfoRequest : ApiRequest
{
    public int pvpBattleEventId;
}

public sealed class EventArenaGetRankingInfoResponse
{
    public EventArenaEventModel pvpBattleEvent = new();
    public int maxPageNum;
}

/// <summary>Asks to fetch one page of an event's ranking.</summary>
public sealed class EventArenaGetRankingRequest : ApiRequest
{
    public int pvpBattleEventId;
    public int pageNum;
    public bool isOwn;
}

public sealed class EventArenaGetRankingResponse
{
    public RankingModel[] rankingList = [];
    public int pageNum;
}

/// <summary>Asks to list what can be won in an event.</summary>
public sealed class EventArenaGetRewardInfoRequest : ApiRequest
{
    public int pvpBattleEventId;
}

public sealed class EventArenaGetRewardInfoResponse : RewardInfoResponse
{
    public EventArenaEventModel pvpBattleEvent = new();
    public EventArenaSpecialDropModel[] specialDropList = [];
}
