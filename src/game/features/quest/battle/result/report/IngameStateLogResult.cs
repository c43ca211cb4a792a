/*
 * Runs once a battle is over. OnEnter fixes the outcome, and if the quest is still within its
 * time, a QuestReport settles it and calls ShowOutcome at the end. That keeps the server's answer,
 * opens the head window and the log, and OnSelectNext hands the answer to the next state. A quest
 * out of time is not reported: it ends the auto-play run or opens a dialog.
 */
namespace Quillmoor.Screens;

/// <summary>Settles the battle with the server, then shows its outcome and its whole log.</summary>
public sealed class IngameStateLogResult(IngameStateManager owner) : IngameResultState(owner)
{
    QuestEndQuestResponse? response;

    QuestAttempt Fought => Owner.Battle.Attempt;

    public void OnSelectNext()
    {
        if (CloseWindow()) Owner.ChangeState(Owner.IsWin ? IngameStateType.Result : IngameStateType.LostResult, response);
    }

    protected override void OnEnter(object? argument)
    {
        Time.Scale = 1;
        Owner.IsWin = Owner.Logic.IsWin();
        var report = new QuestReport(Fought, Owner.BattleContext, Owner.IsWin);
        if (Fought.Quest.IsDuration()) Run(report.Settle(ask: Show, settled: () => ShowOutcome(report)));
        else if (QuestAutoPlay.Playing is { } run) run.End(QuestAutoPlay.QuestEnded with { Button = null }, Hub.BackToHome);
        else QuestReport.RefuseExpiredQuest();
    }

    void ShowOutcome(QuestReport report)
    {
        // Null after a loss, as only the call for a win fills Answer. The gold is then 0 and the
        // run counts a defeat.
        response = report.Answer;
        report.LogFinish();

        Owner.IngameResultHeadContext = Scene.Object.OpenWindow(new IngameResultHeadContext(Fought)
        {
            IsWin = Owner.IsWin,
            Gold = response?.AmountOf(GameObjectType.Gold) ?? 0,
        });

        ShowStep(new IngameLogResultContext(Owner.LogContents) { SelectNext = OnSelectNext });
        if (!Owner.IsWin) IBattleGuide.Current?.DefeatShown();
        else IBattleGuide.Current?.WinShown(OnSelectNext);

        if (response is null) AutoPlayController.Run?.AutoPlayAddLoseCount();
        else AutoPlayController.Run?.AutoPlayAddWinCount(response.hatchResults, response.rewardItems);
        // Has to come last: it leaves this state, and the run's counts must be up to date by then.
        if (AutoPlayController.IsPlaying) OnSelectNext();
    }
}
