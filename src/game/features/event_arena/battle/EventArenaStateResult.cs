using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Settles the battle with the server, counts it for auto-play, and shows its outcome and the new rate.</summary>
public sealed class EventArenaStateResult(EventArenaStateManager owner) : EventArenaState(owner)
{
    const float PauseAfterDefeat = 1;

    bool IsWin => Owner.Battle.Duel.IsWin;

    protected override void OnEnter(object? argument) =>
        Run(Owner.Battle.Settle(EndCall(), EventArenaMatching.IsFriendly ? "friend" : "event", ask: Show, GoOn));

    EventArenaEndBattleApi EndCall()
    {
        var end = EventArenaMatching.End(Owner.Battle);
        end.Success = CountForAutoPlay;
        return end;
    }

    void GoOn(EventArenaEndBattleResponse? answer)
    {
        if (answer is null) GiveUp();
        else Run(answer.isForceLose ? LoseByForce() : ShowOutcome(answer));
    }

    void CountForAutoPlay(EventArenaEndBattleResponse response)
    {
        if (response.isForceLose || AutoPlayController.Run is not { } run) return;
        if (IsWin) run.AutoPlayAddWinCount(response.hatchResults, response.rewardItems);
        else run.AutoPlayAddLoseCount();
    }

    static IEnumerator LoseByForce()
    {
        string reason = DuelReport.ExplainForcedLoss(EventArenaMatching.Period.HasEnded);
        if (EventArenaAutoPlay.Playing is { } run)
        {
            // The next scene's own windows would open over the run's result.
            run.End(new(reason), onResultClosed: LeaveForVersus);
            yield break;
        }

        yield return Hub.OpenErrorDialog(new() { text = reason });
        LeaveForVersus();

        static void LeaveForVersus() => Hub.GoTo(SceneType.PvPMainMenu);
    }

    IEnumerator ShowOutcome(EventArenaEndBattleResponse response)
    {
        Hub.UpdateHeader();
        int rate = Standing.rate;
        int change = response.rateDiff + response.winStreakRateBonus;

        // After a win the page of rewards counts from the old rate once more.
        if (!IsWin) Pvp.SetActiveUserEventArenaEventRate(rate + change);

        yield return Owner.Battle.Conclude();
        var window = Owner.ResultContext = PvpResultContext.Of(Owner.Battle, Owner.MenuContext);
        window.ToReward = IsWin && !EventArenaMatching.IsFriendly;
        window.CrownColor = Standing.color;
        window.CloseOnClick(() => OnClick(response));
        Owner.Backdrop = Scene.Object.OpenWindow(new DuelBackdropContext { Land = EventArenaStateManager.Land, IsWin = IsWin });
        var count = Run(window.Announce(rate, change));
        Show(window);

        yield return count;
        yield return AutoPlayController.PressAfter(IsWin ? 0 : PauseAfterDefeat, () => window.SelectClick.SafeInvoke());
    }

    void OnClick(EventArenaEndBattleResponse response)
    {
        if (EventArenaMatching.IsFriendly) LeaveForTop();
        else Owner.ChangeState(EventArenaStateType.Reward, response);
    }
}
