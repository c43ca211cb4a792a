namespace Quillmoor.Api;

/// <summary>Ranked matches and the arena between screens: seasons and weeks, the opponent, the event, the player's choices.</summary>
public sealed partial class PvpDataCache
{
    readonly List<UserPvpBattleSeasonModel> userSeasons = [];
    readonly List<PvpBattleRankModel> rateBands = [];
    List<ActivePvpBattleSeasonModel> seasons = [];
    List<ActivePvpBattleWeeklyModel> weeks = [];
    List<TokenMonsterSupplyDataModel> tokenMonsterSupply = [];

    public List<UserPvpBattleWeeklyModel> UserPvpBattleWeeklys { get; private set; } = [];

    public List<ActivePvpBattleSeasonModel> GetActivePvpBattleSeasons() => seasons;
    public void UpdateActivePvpBattleSeasons(ActivePvpBattleSeasonModel[]? received) => seasons = [.. received ?? []];

    public List<UserPvpBattleSeasonModel> GetUserPvpBattleSeasons() => userSeasons;
    public UserPvpBattleSeasonModel? GetUserPvpBattleSeasonBySeasonId(int id) => userSeasons.Find(row => row.pvpBattleSeasonId == id);

    public void UpdateUserPvpBattleSeasons(UserPvpBattleSeasonModel[]? received) =>
        userSeasons.MergeAll(received, row => row.pvpBattleSeasonId);

    public void UpdateActivePvpBattleWeeklys(ActivePvpBattleWeeklyModel[]? received) => weeks = [.. received ?? []];
    public void UpdateUserPvpBattleWeeklys(UserPvpBattleWeeklyModel[]? received) => UserPvpBattleWeeklys = [.. received ?? []];

    /// <summary>The week to show. A finished week whose result is still on display wins over the running one.</summary>
    public ActivePvpBattleWeeklyModel? GetDisplayPvpBattleWeekly()
    {
        var shown = weeks.FindAll(week => week.IsDurationWeeklyDisp());
        return shown is [var only] ? only : shown.Find(week => week.IsDurationWeeklyDispOnly());
    }

    /// <summary>The first to open of the weeks that have not closed. A week must open a whole hour earlier to go before another.</summary>
    public ActivePvpBattleWeeklyModel? GetNextPvpBattleWeekly()
    {
        ActivePvpBattleWeeklyModel? next = null;
        foreach (var week in weeks.Where(week => !week.IsEndWeekly()))
            if (next is null || WireTime.Parse(next.openAt) - WireTime.Parse(week.openAt) >= TimeSpan.FromHours(1)) next = week;
        return next;
    }

    [UnusedByGame] public List<TokenMonsterSupplyDataModel> GetTokenMonsterSupplyData() => tokenMonsterSupply;
    public void SetTokenMonsterSupplyData(TokenMonsterSupplyDataModel[]? received) => tokenMonsterSupply = [.. received ?? []];

    public List<PvpBattleRankModel> GetPvpBattleRank() => rateBands;
    public void SetPvpBattleRank(PvpBattleRankModel[]? received) => rateBands.Refill(received);
}
