using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Ranks the species with which a quest was cleared.</summary>
[ApiPath("/quest/getQuestClearMonsterRanking", HttpMethod.GET)]
public sealed class PartyRankingApi : ApiBase<PartyRankingRequest, PartyRankingResponse>;

/// <summary>Lists the species with which a quest was cleared.</summary>
[UnusedByGame]
[ApiPath("/quest/partyRanking", HttpMethod.GET)]
public sealed class QuestPartyRankingApi : ApiBase<QuestPartyRankingRequest, QuestPartyRankingResponse>;

/// <summary>Fetches one page of a damage challenge's ranking.</summary>
[ApiPath("/questTotalDamageRanking/getRanking", HttpMethod.POST)]
public sealed class GetDamageRankingApi : ApiBase<GetDamageRankingRequest, GetDamageRankingResponse>;

/// <summary>Fetches one page of one day's ranking of an evolution item.</summary>
[ApiPath("/evolutionItemRanking/getRanking", HttpMethod.POST)]
public sealed class GetEvolutionItemRankingApi : ApiBase<GetEvolutionItemRankingRequest, GetEvolutionItemRankingResponse>
{
    protected override void OnSuccess(GetEvolutionItemRankingResponse answer)
    {
        if (answer.rankingList is { } page) User.UpdateOwnRanking(page);
    }
}
