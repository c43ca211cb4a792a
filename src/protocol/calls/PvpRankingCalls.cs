namespace Quillmoor.Protocol;

/// <summary>Asks to count the pages of a season's ranking.</summary>
public sealed class PvpBattleGetRankingInfoRequest : ApiRequest
{
    public int pvpBattleSeasonId;
}

public sealed class PvpBattleGetRankingInfoResponse
{
    public ActivePvpBattleSeasonModel pvpBattleSeason = new();
    public int maxPageNum;
}

/// <summary>Asks to fetch one page of a season's ranking.</summary>
public sealed class PvpBattleGetRankingRequest : ApiRequest
{
    public int pvpBattleSeasonId;
    public int pageNum;
    public bool isOwn;
}

public sealed class PvpBattleGetRankingResponse
{
    public RankingModel[] rankingList = [];
    public int pageNum;
}

/// <summary>Asks to count the pages of a week's ranking.</summary>
public sealed class PvpBattleGetWeeklyRankingInfoRequest : ApiRequest
{
    public int pvpBattleSeasonId;
    public int weekId;
}

public sealed class PvpBattleGetWeeklyRankingInfoResponse
{
    public ActivePvpBattleWeeklyModel pvpBattleSeason = new();
    public int maxPageNum;
}

/// <summary>Asks to fetch one page of a week's ranking.</summary>
public sealed class PvpBattleGetWeeklyRankingRequest : ApiRequest
{
    public int pvpBattleSeasonId;
    public int weekId;
    public int pageNum;
    public bool isOwn;
}

public sealed class PvpBattleGetWeeklyRankingResponse
{
    public WeeklyRankingModel[] rankingList = [];
    public int pageNum;
}

/// <summary>Asks to count the pages of the newcomers' ranking.</summary>
public sealed class PvpBattleGetRookieRankingInfoRequest : ApiRequest
{
    public int pvpBattleSeasonId;
}

public sealed class PvpBattleGetRookieRankingInfoResponse
{
    public ActivePvpBattleSeasonModel pvpBattleSeason = new();
    public int maxPageNum;
    public bool rookieRankingUser;
}

/// <summary>Asks to fetch one page of the newcomers' ranking.</summary>
public sealed class PvpBattleGetRookieRankingRequest : ApiRequest
{
    public int pvpBattleSeasonId;
    public int pageNum;
    public bool isOwn;
}

public sealed class PvpBattleGetRookieRankingResponse
{
    public RankingModel[] rankingList = [];
    public int pageNum;
}

/// <summary>Asks to list what can be won in a season.</summary>
public sealed class PvpGetRewardInfoRequest : ApiRequest
{
    public int pvpBattleSeasonId;
}

public sealed class PvpGetRewardInfoResponse : RewardInfoResponse
{
    public ActivePvpBattleSeasonModel pvpBattleSeason = new();
    public string seasonReward = "";
    public string missionReward = "";
}

/// <summary>Asks to fetch the bands of rates.</summary>
public sealed class GetPvpBattleRankRequest : ApiRequest;

public sealed class GetPvpBattleRankResponse
{
    public PvpBattleRankModel[]? pvpBattleRank; // null: unchanged
}
