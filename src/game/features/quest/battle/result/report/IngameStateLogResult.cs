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
        if (Fought.Quest.IsDuration()) Run(Process());
        else if (QuestAutoPlay.Playing is { } run) run.End(QuestAutoPlay.QuestEnded with { Button = null }, Hub.BackToHome);
        else QuestReport.RefuseExpiredQuest();
    }

    IEnumerator Process()
    {
        var report = new QuestReport(Fought, Owner.BattleContext);
        using (new ConnectingScope()) yield return report.Prepare();
        if (Owner.IsWin) Hub.Attribution.QuestClear(Fought.Quest.id);
        yield return Settle(report);
    }

    IEnumerator Settle(QuestReport report)
    {
        using (new ConnectingScope()) yield return Owner.IsWin ? report.SendWin() : QuestReport.SendDefeat();
        if (ShellServices.IsGoingBackToTitle) yield break;

        response = report.Answer;
        if (Owner.IsWin && response is null) OfferToSendAgain(report);
        else ShowOutcome(report);
    }

    // The next quest would take this attempt's place on the server, and the win would be gone: so the player is asked first.
    void OfferToSendAgain(QuestReport report) => Show(new IngameUnsentWinContext(
        sendAgain: () => Run(Settle(report)), giveUp: () => QuestScene.ReturnBy(QuestFromType.IngameResult)));

    void ShowOutcome(QuestReport report)
    {
        report.LogFinish(Owner.IsWin);

        Owner.IngameResultHeadContext = Scene.Object.OpenWindow(new IngameResultHeadContext(Fought)
        {
            IsWin = Owner.IsWin,
            Gold = response?.AmountOf(GameObjectType.Gold) ?? 0,
        });

        var log = new IngameLogResultContext { SelectNext = OnSelectNext };
        log.LogContents.Refill(Owner.LogContents);
        ShowStep(log);
        if (!Owner.IsWin) IBattleGuide.Current?.DefeatShown();
        else if (IBattleGuide.Current is { } guide) guide.WinShown(OnSelectNext);
        else QuestTips.TryShowQuestTips(Fought.Quest.id);

        if (response is null) AutoPlayController.Run?.AutoPlayAddLoseCount();
        else AutoPlayController.Run?.AutoPlayAddWinCount(response.hatchResults, response.rewardItems);
        if (AutoPlayController.IsPlaying) OnSelectNext();
    }
}
