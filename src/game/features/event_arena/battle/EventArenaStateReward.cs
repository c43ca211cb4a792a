using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>After a win: a new rank, the eggs that hatch, then all rewards and the rate. Then back, or on to a run's next battle.</summary>
public sealed class EventArenaStateReward(EventArenaStateManager owner) : EventArenaState(owner)
{
    const float AutoPlayRankUpSeconds = 2, AutoPlayRewardSeconds = 1;

    protected override void OnEnter(object? argument)
    {
        var response = Expect<EventArenaEndBattleResponse>(argument);
        if (Owner.ResultContext.IsWin) Run(Process(response));
        else GoOn();
    }

    IEnumerator Process(EventArenaEndBattleResponse response)
    {
        int rate = Standing.rate;
        Pvp.SetActiveUserEventArenaEventRate(rate + Owner.ResultContext.RateChange);

        var rewards = new DuelRewards(response, Owner.Battle.Before);
        yield return rewards.Celebrate(ShowRankUp);

        var window = new EventArenaRewardContext(response, Standing);
        window.CloseOnClick(GoOn);
        window.Fill(rewards, Owner.MenuContext.MyPlayer);
        Run(window.Finds.Reveal());
        var count = Run(window.CountRate(rate, response.rateDiff, response.winStreakRateBonus));
        Show(window);

        yield return count;
        yield return AutoPlayController.PressAfter(AutoPlayRewardSeconds, () => window.SelectClick.SafeInvoke());
    }

    RankUpContext ShowRankUp(RankUpContext rankUp)
    {
        Run(AutoPlayController.PressAfter(AutoPlayRankUpSeconds, rankUp.Close));
        return Show(rankUp);
    }

    void GoOn()
    {
        if (EventArenaAutoPlay.Playing is not { } run) LeaveForTop();
        else if (run.FindStop() is { } stop) run.End(stop, onResultClosed: LeaveForTop);
        else Run(AutoPlayRetryProcess(run));
    }

    // Stopping the run prevents the next battle only until its energy has been paid.
    IEnumerator AutoPlayRetryProcess(EventArenaAutoPlay run)
    {
        yield return run.GetReady();
        var search = EventArenaMatching.Search();
        if (EventArenaAutoPlay.Playing == run) yield return search.SendRequest();
        if (!search.Succeeded || EventArenaAutoPlay.Playing != run) GiveUp();
        else if (search.Answer.userId == "") run.End(EventArenaAutoPlay.NoOpponent, onResultClosed: LeaveForTop);
        else yield return PayAndFight();
    }

    IEnumerator PayAndFight()
    {
        var payment = EventArenaMatching.ConsumeStamina();
        yield return payment.SendRequest();
        if (!payment.Succeeded)
        {
            GiveUp();
            yield break;
        }

        yield return Hub.FadeController.FadeOut(isShowTips: false);
        Owner.ChangeState(EventArenaStateType.Init);
    }
}
