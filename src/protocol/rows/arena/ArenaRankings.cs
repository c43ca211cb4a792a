namespace Quillmoor.Protocol;

/// <summary>A band of rates, with the colour of its crown.</summary>
public sealed class PvpBattleRankModel
{
    public int id;
    public int minRate;
    public int maxRate;
    public int color;
}

/// <summary>What can be won within a band of rates.</summary>
public sealed class PvpRewardInfoModel
{
    public int maxRate;
    public RewardItemModel[] rewardItemList = [];
    public TokenMonsterSupplyDataModel[] tokenMonsterSupplyData = [];
    public EventMonsterModel[] eventMonsters = [];
    public EventArenaSpecialDropModel[] specialDropList = [];
}

/// <summary>One player in the ranking by rate.</summary>
[Updatable]
public sealed partial class RankingModel : IRankingEntry
{
    public string userName = "";
    public int ranking;
    public RankingPartyModel[] partyList = [];
    public int rate;
    public int color;
    public bool isOwn;

    int IRankingEntry.Place => ranking;
    string IRankingEntry.Name => userName;
    int IRankingEntry.Score => rate;
    bool IRankingEntry.IsOwn => isOwn;
}

/// <summary>One player in a week's ranking by wins.</summary>
[Updatable]
public sealed partial class WeeklyRankingModel : IRankingEntry
{
    public string userName = "";
    public int ranking;
    public RankingPartyModel[] partyList = [];
    public int wins;
    public bool isOwn;

    int IRankingEntry.Place => ranking;
    string IRankingEntry.Name => userName;
    int IRankingEntry.Score => wins;
    bool IRankingEntry.IsOwn => isOwn;
}

/// <summary>The species in a ranked player's party.</summary>
[Updatable]
public sealed partial class RankingPartyModel
{
    public MonsterPartyType partyType;
    public int[] partyMonsterIdList = [];
}
