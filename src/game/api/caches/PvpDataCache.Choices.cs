namespace Quillmoor.Api;

// What one screen of a league leaves for the next.
public sealed partial class PvpDataCache
{
    bool isPvpBattle;
    bool isToPvpMatching;
    bool isFromPvPPartySelect;
    MonsterPartyType editMonsterPartyType;
    MonsterPartyType selectMonsterPartyType;
    PvPBattleType pvpBattleType;
    EventArenaBattleType eventArenaBattleType;
    int selectedUserMonsterPartyId;
    string targetUserId = "";
    int weeklyRankingSeasonId;
    int weeklyRankingWeekId;
    int playerRate;
    int playerTargetRate;
    int playerRanking;
    int playerCrownColor;
    DateTime rateBattleCountRecoverUtc;
    string seasonRewardContentfulId = "";

    [UnusedByGame] public int SelectedUserMonsterPartyId => selectedUserMonsterPartyId;
    public void UpdateSelectedMonsterPartyId(int id) => selectedUserMonsterPartyId = id;

    [UnusedByGame] public bool GetIsPvpBattle() => isPvpBattle;
    public void SetIsPvpBattle(bool value) => isPvpBattle = value;

    public bool GetIsToPvpMatching() => isToPvpMatching;
    public void SetIsToPvpMatching(bool value) => isToPvpMatching = value;

    /// <summary>
    /// A lobby's own calls are on their way. The first of them takes back a match that hasn't started, and the last tells of one that
    /// was left: the search for an opponent waits until they have ended.
    /// </summary>
    public bool IsLobbyAsking => LobbiesAsking > 0;
    public int LobbiesAsking { get; set; }

    public bool GetIsFromPvPPartySelect() => isFromPvPPartySelect;
    public void SetIsFromPvPPartySelect(bool value) => isFromPvPPartySelect = value;

    [UnusedByGame] public MonsterPartyType GetEditMonsterPartyType() => editMonsterPartyType;
    [UnusedByGame] public void SetEditMonsterPartyType(MonsterPartyType value) => editMonsterPartyType = value;

    public MonsterPartyType GetSelectMonsterPartyType() => selectMonsterPartyType;
    public void SetSelectMonsterPartyType(MonsterPartyType value) => selectMonsterPartyType = value;

    public PvPBattleType GetPvpBattleType() => pvpBattleType;
    public void SetPvpBattleType(PvPBattleType value) => pvpBattleType = value;

    public EventArenaBattleType GetEventArenaBattleType() => eventArenaBattleType;
    public void SetEventArenaBattleType(EventArenaBattleType value) => eventArenaBattleType = value;

    public string GetTargetUserId() => targetUserId;
    public void SetTargetUserId(string value) => targetUserId = value;

    public int GetWeeklyRankingSeasonId() => weeklyRankingSeasonId;
    public void SetWeeklyRankingSeasonId(int value) => weeklyRankingSeasonId = value;

    public int GetWeeklyRankingWeekId() => weeklyRankingWeekId;
    public void SetWeeklyRankingWeekId(int value) => weeklyRankingWeekId = value;

    public int GetPlayerRate() => playerRate;
    public void SetPlayerRate(int value) => playerRate = value;

    public int GetPlayerTargetRate() => playerTargetRate;
    public void SetPlayerTargetRate(int value) => playerTargetRate = value;

    [UnusedByGame] public int GetPlayerRanking() => playerRanking;
    public void SetPlayerRanking(int value) => playerRanking = value;

    public int GetPlayerCrownColor() => playerCrownColor;
    public void SetPlayerCrownColor(int value) => playerCrownColor = value;

    public DateTime GetRateBattleCountRecoverUtc() => rateBattleCountRecoverUtc;
    public void SetRateBattleCountRecoverUtc(DateTime value) => rateBattleCountRecoverUtc = value;

    public string GetSeasonRewardContentfulId() => seasonRewardContentfulId;
    public void SetSeasonRewardContentfulId(string value) => seasonRewardContentfulId = value;
}
