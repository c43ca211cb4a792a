using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Counts the pages of a season's ranking.</summary>
[ApiPath("/pvpBattle/getRankingInfo", HttpMethod.GET)]
public sealed class PvpBattleGetRankingInfoApi : ApiBase<PvpBattleGetRankingInfoRequest, PvpBattleGetRankingInfoResponse>;

/// <summary>Fetches one page of a season's ranking.</summary>
[ApiPath("/pvpBattle/getRanking", HttpMethod.GET)]
public sealed class PvpBattleGetRankingApi : ApiBase<PvpBattleGetRankingRequest, PvpBattleGetRankingResponse>;

/// <summary>Counts the pages of a week's ranking.</summary>
[ApiPath("/pvpBattle/getRankingWeeklyInfo", HttpMethod.GET)]
public sealed class PvpBattleGetWeeklyRankingInfoApi : ApiBase<PvpBattleGetWeeklyRankingInfoRequest, PvpBattleGetWeeklyRankingInfoResponse>;

/// <summary>Fetches one page of a week's ranking.</summary>
[ApiPath("/pvpBattle/getRankingWeekly", HttpMethod.GET)]
public sealed class PvpBattleGetWeeklyRankingApi : ApiBase<PvpBattleGetWeeklyRankingRequest, PvpBattleGetWeeklyRankingResponse>;

/// <summary>Counts the pages of the newcomers' ranking.</summary>
[ApiPath("/pvpBattle/getRookieRankingInfo", HttpMethod.GET)]
public sealed class PvpBattleGetRookieRankingInfoApi : ApiBase<PvpBattleGetRookieRankingInfoRequest, PvpBattleGetRookieRankingInfoResponse>;

/// <summary>Fetches one page of the newcomers' ranking.</summary>
[ApiPath("/pvpBattle/getRookieRanking", HttpMethod.GET)]
public sealed class PvpBattleGetRookieRankingApi : ApiBase<PvpBattleGetRookieRankingRequest, PvpBattleGetRookieRankingResponse>;

/// <summary>Lists what can be won in a season.</summary>
[ApiPath("/pvpBattle/getRewardInfo", HttpMethod.GET)]
public sealed class PvpGetRewardInfoApi : ApiBase<PvpGetRewardInfoRequest, PvpGetRewardInfoResponse>
{
    protected override void OnSuccess(PvpGetRewardInfoResponse answer) => answer.ApplyRows();
}

/// <summary>Fetches the bands of rates.</summary>
[ApiPath("/pvpBattle/getPvpBattleRank", HttpMethod.GET)]
public sealed class GetPvpBattleRankApi : ApiBase<GetPvpBattleRankRequest, GetPvpBattleRankResponse>
{
    protected override void OnSuccess(GetPvpBattleRankResponse answer)
    {
        if (answer.pvpBattleRank is not null) Pvp.SetPvpBattleRank(answer.pvpBattleRank);
    }
}
