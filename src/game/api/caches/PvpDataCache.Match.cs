namespace Quillmoor.Api;

// The opponent whom the last matching found, in either league.
public sealed partial class PvpDataCache
{
    OtherUserModel matchingUser = new();
    string matchingUserId = "";
    MatchingUserType matchingUserType;
    int matchingUserPvpBattleSeasonId;
    int opponentPlayerRate;
    int opponentPlayerCrownColor;
    List<UserBattleMonsterPartyModel> opponentParties = [];
    List<UserBattleMonsterModel> opponentMonsters = [];
    List<UserStarModel> opponentStars = [];
    List<UserBattleFormationModel> opponentFormations = [];

    public int UserPvpBattleLogId { get; private set; }

    public void SetUserPvpBattleLogId(int id) => UserPvpBattleLogId = id;

    public OtherUserModel GetMatchingUser() => matchingUser;
    public void SetMatchingUser(OtherUserModel value) => matchingUser = value;

    public string GetMatchingUserId() => matchingUserId;
    public void SetMatchingUserId(string value) => matchingUserId = value;

    public MatchingUserType GetMatchingUserType() => matchingUserType;
    public void SetMatchingUserType(MatchingUserType value) => matchingUserType = value;

    /// <summary>The running season or, while the player is in the arena, its event: the calls of both leagues name it.</summary>
    public int GetMatchingUserPvpBattleSeasonId() => matchingUserPvpBattleSeasonId;
    public void SetMatchingUserPvpBattleSeasonId(int value) => matchingUserPvpBattleSeasonId = value;

    public int GetOpponentPlayerRate() => opponentPlayerRate;
    public void SetOpponentPlayerRate(int value) => opponentPlayerRate = value;

    public int GetOpponentPlayerCrownColor() => opponentPlayerCrownColor;
    public void SetOpponentPlayerCrownColor(int value) => opponentPlayerCrownColor = value;

    public List<UserBattleMonsterPartyModel> GetMatchingUserMonsterParties() => opponentParties;
    [UnusedByGame] public List<UserBattleMonsterPartyModel> GetMatchingUserMonsterPartys() => opponentParties;
    public UserBattleMonsterPartyModel? GetMatchingUserMonsterParty(int number) => opponentParties.Find(row => row.partyNumber == number);
    public void SetMatchingUserMonsterParties(UserBattleMonsterPartyModel[]? received) => opponentParties = [.. received ?? []];

    public UserBattleMonsterModel? GetMatchingUserMonster(ulong id) => opponentMonsters.Find(monster => monster.id == id);
    public int GetMatchingUserMonsterId(ulong id) => GetMatchingUserMonster(id)?.monsterId ?? 0;
    public void SetMatchingUserMonsters(UserBattleMonsterModel[]? received) => opponentMonsters = [.. received ?? []];

    public UserStarModel? GetMatchingUserStar(ulong id) => opponentStars.Find(star => star.id == id);
    public void SetMatchingUserStars(UserStarModel[]? received) => opponentStars = [.. received ?? []];

    public List<UserBattleFormationModel> GetMatchingUserFormations() => opponentFormations;
    public void SetMatchingUserFormations(UserBattleFormationModel[]? received) => opponentFormations = [.. received ?? []];
}
