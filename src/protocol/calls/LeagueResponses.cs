namespace Quillmoor.Protocol;

/// <summary>An opponent that a search has found, with the parties that defend them.</summary>
public abstract class MatchingResponse
{
    public string userId = "";
    public UserBattleMonsterPartyModel[] userMonsterParties = [];
    public UserBattleMonsterModel[] userMonsters = [];
    public UserStarModel[] targetUserStarEvolutionMonsters = [];
    public UserBattleFormationModel[] targetUserFormations = [];
    public int userPvpBattleLogId;
}

/// <summary>The start of a match.</summary>
public abstract class MatchStartResponse : BattleStartResponse
{
    public int maxTurn;
}

/// <summary>The end of a match.</summary>
public abstract class MatchEndResponse : BattleEndResponse
{
    public bool isForceLose;
    public int rateDiff;
}

/// <summary>What a won match pays in each band of rates, and the rows that those bands name.</summary>
public abstract class RewardInfoResponse
{
    public RewardItemModel[] rewardItemList = [];
    public TokenMonsterSupplyDataModel[]? tokenMonsterSupplyData; // null: unchanged
    public PvpRewardInfoModel[] allRewardData = [];
}
