/*
 * Settles an attempt whose quest is still running, and refuses an expired one. QuestReport does
 * the sending and calls back to ShowLog once it is settled. ShowLog fills contexts that the state
 * manager keeps, so the present mark set here is still there when the result state shows the
 * score.
 */
namespace Quillmoor.Screens;

/// <summary>Hands the score to the server, then shows the whole log. A challenge counts as won however it has ended.</summary>
public sealed class DamageChallengeStateLogResult(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument)
    {
        Time.Scale = 1;
        var report = new QuestReport(Battle.Attempt, Battle.Context, isWin: true);
        if (Battle.Attempt.Quest.IsDuration()) Run(report.Settle(ask: Show, settled: () => ShowLog(report)));
        else QuestReport.RefuseExpiredQuest();
    }

    void ShowLog(QuestReport report)
    {
        Hub.UpdateHeader();
        report.LogFinish();
        var head = Owner.DamageChallengeResultHeadContext;
        // Without an answer the amounts and the present mark are left as they were, and the log
        // still opens.
        if (report.Answer is { } answer)
        {
            head.Gold = answer.AmountOf(GameObjectType.Gold);
            head.UserExp = answer.AmountOf(GameObjectType.UserExp);
            head.MonsterExp = answer.AmountOf(GameObjectType.MonsterExp);
            Owner.DamageChallengeResultContext.HasPresent = answer.BringsPresent();
        }
        Scene.Object.OpenWindow(head);
        Show(Owner.DamageChallengeLogResultContext).SelectNext = () => Owner.ChangeState(DamageChallengeStateType.Result);
    }
}
