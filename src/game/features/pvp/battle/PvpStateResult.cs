/*
 * Ends a match: the battle is settled with the end request, and GoOn receives the server's answer.
 * No answer leads to the lobby, a forced loss to a dialog and then the lobby, and anything else to
 * the outcome window. A click there hands the same answer on to the Reward state, except after a
 * friend match, which leads straight to the lobby.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Settles the match with the server, then shows its outcome and the new rate.</summary>
public sealed class PvpStateResult(PvpStateManager owner) : PvpState(owner)
{
    /// <summary>
    /// A battle type without an arm here makes the switch throw, so a new type needs its own kind.
    /// </summary>
    static string ReplayKind => BattleType switch
    {
        PvPBattleType.FREE => "free",
        PvPBattleType.RATE => "season",
        PvPBattleType.FRIEND => "friend",
    };

    protected override void OnEnter(object? argument)
    {
        Owner.PvpMenuContext.IsLogMode = false;
        Run(Owner.Battle.Settle(PvpMatching.End(Owner.Battle), ReplayKind, ask: Show, GoOn));
    }

    void GoOn(PvpBattleEndBattleResponse? answer)
    {
        if (answer is null) LeaveForLobby();
        else Run(answer.isForceLose ? LoseByForce() : ShowOutcome(answer));
    }

    static IEnumerator LoseByForce()
    {
        yield return Hub.OpenErrorDialog(new() { text = DuelReport.ExplainForcedLoss(PvpMatching.Period.HasEnded) });
        LeaveForLobby();
    }

    IEnumerator ShowOutcome(PvpBattleEndBattleResponse response)
    {
        Hub.UpdateHeader();
        Report();
        yield return Owner.Battle.Conclude();

        var window = PvpResultContext.Of(Owner.Battle, Owner.PvpMenuContext);
        window.ToReward = window.IsWin && BattleType != PvPBattleType.FRIEND;
        window.CrownColor = Pvp.GetPlayerCrownColor();
        window.CloseOnClick(() => OnClick(response));
        Scene.Object.OpenWindow(new DuelBackdropContext { Land = PvpStateManager.Land, IsWin = window.IsWin });
        // The change announced joins two parts of the answer: a rateDiff of 12 and a timeBonus of
        // 3 count as 15. The Reward state passes them on separately.
        Run(window.Announce(Pvp.GetPlayerRate(), response.rateDiff + response.timeBonus));
        Show(window);
    }

    void Report()
    {
        bool isWin = Owner.Battle.Duel.IsWin;
        if (isWin && BattleType == PvPBattleType.FREE) Hub.Attribution.PvpFreeWin();
        if (isWin && BattleType == PvPBattleType.RATE) Hub.Attribution.PvpWin();

        string outcome = $"{Owner.Battle.Outcome}";
        AnalyticsEvents.EndPvPBattle(outcome, Owner.PvpMenuContext.MyPlayer.PLAYER_RATE_TEXT);
        if (BattleType == PvPBattleType.RATE) AnalyticsEvents.EndSeasonBattle(outcome, Pvp.GetPlayerRate());
    }

    void OnClick(PvpBattleEndBattleResponse response)
    {
        if (BattleType == PvPBattleType.FRIEND) LeaveForLobby();
        else Owner.ChangeState(PvpStateType.Reward, response);
    }
}
