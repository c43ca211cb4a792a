/*
 * Asks the server for the season log, by the season id in the cache and by isAttack, and turns
 * each match of the answer into a row. The row leaves the common parts to its base and adds the
 * elapsed seconds as formatted text.
 */
namespace Quillmoor.Screens;

/// <summary>The player's latest matches of the season.</summary>
public sealed class PvPMainMenuBattleLogContext(Component host) : LeagueLogContext(host, "tourney")
{
    protected override IEnumerator Fetch(PageCalls calls, int isAttack, Action<IEnumerable<LeagueLogRowContext>> show) => calls.Ask(
        new GetBattleSeasonLogApi { Request = { pvpBattleSeasonId = Caches.Pvp.GetMatchingUserPvpBattleSeasonId(), isAttack = isAttack } },
        answer => show(answer.userPvpBattleSeasonLogList.Select(match => new PvpMainMenuBattleLogContentContext(match))));
}

/// <summary>One of them, with the time that it took.</summary>
public sealed class PvpMainMenuBattleLogContentContext : LeagueLogRowContext
{
    public PvpMainMenuBattleLogContentContext(BattleSeasonLogModel match) : base(match) =>
        BattleTimeText = Texts.Format("PVP_BATTLELOG_BATTLETIME", match.secondsElapsed);
}
