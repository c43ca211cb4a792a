namespace Quillmoor.Screens;

/// <summary>The season that is on, and the player's standing in it.</summary>
/// <param name="Row">The season.</param>
/// <param name="Standing">The cache's own row, which later answers update in place.</param>
sealed record RunningSeason(ActivePvpBattleSeasonModel Row, UserPvpBattleSeasonModel Standing)
{
    /// <summary>Null if the answer has no season that is on, or none with the player in it.</summary>
    public static RunningSeason? In(PvpBattleShowTopResponse top) =>
        top.activePvpBattleSeasons?.FirstOrDefault(season => season.IsDurationSeason()) is { } running
        && Caches.Pvp.GetUserPvpBattleSeasonBySeasonId(running.id) is { } standing
            ? new(running, standing)
            : null;
}
