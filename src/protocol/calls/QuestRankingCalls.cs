namespace Quillmoor.Protocol;

/// <summary>Asks to rank the species with which a quest was cleared.</summary>
public sealed class PartyRankingRequest : ApiRequest
{
    public int questId;
}

public sealed class PartyRankingResponse
{
    public ClearMonsterRankingModel[] clearMonsterRanking = [];
}

/// <summary>Asks to list the species with which a quest was cleared.</summary>
[UnusedByGame]
public sealed class QuestPartyRankingRequest : ApiRequest
{
    public int questId;
}

[UnusedByGame]
public sealed class QuestPartyRankingResponse
{
    public int[] monsterIds = [];
}

/// <summary>Asks to fetch one page of a damage challenge's ranking.</summary>
public sealed class GetDamageRankingRequest : ApiRequest
{
    public int questId;
    public int pageNum;
    public bool isOwn;
}

public sealed class GetDamageRankingResponse
{
    public int pageNum;
    public int lastPageNum;
    public DamageRankingListModel rankingList = new();
}

/// <summary>Asks to fetch one page of one day's ranking of an evolution item.</summary>
public sealed class GetEvolutionItemRankingRequest : ApiRequest
{
    public int evolutionItemId;
    public int pageNum;
    public bool isOwn;
    public string date = "";
}

public sealed class GetEvolutionItemRankingResponse
{
    public int pageNum;
    public int lastPageNum;
    public EvolutionItemRankingListModel? rankingList;
    public EvolutionServerCountModel? evolutionServerCount;
    public StarEvolutionServerCountModel? starEvolutionServerCount;
}
