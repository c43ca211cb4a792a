/*
 * Sends the result of an attempt whose quest is still running, and refuses an expired one. Process
 * prepares the report, then Settle sends it. Without an answer the player may send the same report
 * again or give up; with one, the log opens and leads on to the result.
 */
namespace Quillmoor.Screens;

/// <summary>Hands the score to the server, then shows the whole log. A challenge counts as won however it has ended.</summary>
public sealed class DamageChallengeStateLogResult(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument)
    {
        Time.Scale = 1;
        if (Battle.Attempt.Quest.IsDuration()) Run(Process());
        else QuestReport.RefuseExpiredQuest();
    }

    IEnumerator Process()
    {
        var report = new QuestReport(Battle.Attempt, Battle.Context);
        using (new ConnectingScope()) yield return report.Prepare();
        Hub.Attribution.QuestClear(Battle.Attempt.Quest.id);
        yield return Settle(report);
    }

    /// <summary>
    /// Sending again enters here and not at Process, so the report isn't prepared twice and the
    /// clear isn't passed to Attribution twice.
    /// </summary>
    IEnumerator Settle(QuestReport report)
    {
        using (new ConnectingScope()) yield return report.SendWin();
        // On the way back to the title, neither the offer nor the log may open.
        if (ShellServices.IsGoingBackToTitle) yield break;

        if (report.Answer is null) OfferToSendAgain(report);
        else ShowLog(report);
    }

    void OfferToSendAgain(QuestReport report) => Show(new IngameUnsentWinContext(
        sendAgain: () => Run(Settle(report)), giveUp: () => QuestScene.ReturnBy(QuestFromType.DamageChallengeResult)));

    void ShowLog(QuestReport report)
    {
        Hub.UpdateHeader();
        report.LogFinish(isWin: true);
        Scene.Object.OpenWindow(new IngameResultHeadContext(Battle.Attempt) { IsWin = true });

        var log = new IngameLogResultContext { SelectNext = () => Owner.ChangeState(DamageChallengeStateType.Result) };
        log.LogContents.Refill(Owner.LogContents);
        Show(log);
    }
}
