namespace Quillmoor.Api;

/// <summary>Counts the pages of an event's ranking.</summary>
[ApiPath("/pvpBattleEvent/getRankingInfo", HttpMethod.GET)]
public sealed class EventArenaGetRankingInfoApi : ApiBase<EventArenaGetRankingInfoRequest, EventArenaGetRankingInfoResponse>;

/// <summary>Fetches one page of an event's ranking.</summary>
[ApiPath("/pvpBattleEvent/getRanking", HttpMethod.GET)]
public sealed class EventArenaGetRankingApi : ApiBase<EventArenaGetRankingRequest, EventArenaGetRankingResponse>;

/// <summary>Lists what can be won in an event.</summary>
[ApiPath("/pvpBattleEvent/getRewardInfo", HttpMethod.GET)]
public sealed class EventArenaGetRewardInfoApi : ApiBase<EventArenaGetRewardInfoRequest, EventArenaGetRewardInfoResponse>
{
    protected override void OnSuccess(EventArenaGetRewardInfoResponse answer) => answer.ApplyRows();
}
