namespace Quillmoor.Protocol;

/// <summary>How many players cleared a quest with a species.</summary>
public sealed class ClearMonsterRankingModel
{
    public int monsterId;
    public int UU; // the number of players
}

/// <summary>One page of a damage challenge's ranking.</summary>
public sealed class DamageRankingListModel
{
    public int questId;
    public int pageNum;
    public int pageSize;
    public string damageRankingRewardAssetName = "";
    public DamageRankingModel[] userRankings = [];
}

/// <summary>One player in a damage challenge's ranking.</summary>
[Updatable]
public sealed partial class DamageRankingModel : IRankingEntry
{
    public int ranking;
    public string username = "";
    public int totalDamage;
    public string monsterIds = "";
    public bool isOwn;
    public int leaderMonsterId;

    int IRankingEntry.Place => ranking;
    string IRankingEntry.Name => username;
    int IRankingEntry.Score => totalDamage;
    bool IRankingEntry.IsOwn => isOwn;
}

/// <summary>The days on which gathering a dungeon's evolution item is ranked.</summary>
[Updatable]
public sealed partial class DungeonEvolutionItemRankingModel
{
    public int id;
    public int dungeonId;
    public int evolutionItemId;
    public string startAt = "";
    public string endAt = "";
    [Keep] public string rewardRankingStartDate = "";
    [Keep] public string rewardRankingEndDate = "";
    [Keep] public string rewardRankingNameJp = "";
    [Keep] public string rewardRankingNameEn = "";

    public bool InDuration(DateTime now) => Period.Of(startAt, endAt).IsUndatedOrContains(now);
}

/// <summary>One page of one day's ranking of an evolution item.</summary>
public sealed class EvolutionItemRankingListModel
{
    public int evolutionItemId;
    public string date = "";
    public int pageNum;
    public int pageSize;
    public bool isStarEvolution;
    public EvolutionItemRankingModel[] userRankings = [];
}

/// <summary>One player in the ranking of an evolution item.</summary>
[Updatable]
public sealed partial class EvolutionItemRankingModel : IRankingEntry
{
    public int ranking;
    public string username = "";
    public int amount;
    public int leaderMonsterId;
    public bool isOwn;
    public bool isRewardReserved;

    int IRankingEntry.Place => ranking;
    string IRankingEntry.Name => username;
    int IRankingEntry.Score => amount;
    bool IRankingEntry.IsOwn => isOwn;
}
