namespace Quillmoor.Screens;

/// <summary>Asks, pays for one try at the next level, and shows how it went.</summary>
sealed class FormationStateUpgrade(FormationStateManager owner) : StateBase<FormationStateManager>(owner)
{
    ulong userFormationId;
    FormationUpgradeDialogContext? question;

    FormationUpgradeContext Page => Owner.FormationUpgradeContext;

    bool IsPageOutdated =>
        (Page.OwnedGold, Page.BeforeLevel) != (Caches.User.User.gold, Caches.User.GetUserFormation(userFormationId)?.level ?? 0);

    protected override void OnEnter(object? argument)
    {
        userFormationId = argument as ulong? ?? 0;
        Run(AskAndTry());
    }

    /// <summary>The player may be asked for a price that they can't pay any more: they choose again on the page as it is now.</summary>
    protected override void OnRefetched()
    {
        if (question is { IsOnScreen: true } && IsPageOutdated) Owner.ChangeState(FormationStateType.Info, userFormationId);
    }

    IEnumerator AskAndTry()
    {
        question = ShowOver(new FormationUpgradeDialogContext { Gold = Page.Gold, SuccessRate = Page.SuccessRate });
        yield return question;
        if (question.IsYes) yield return Try();
        Owner.ChangeState(FormationStateType.Info, userFormationId);
    }

    IEnumerator Try()
    {
        var attempt = new FormationTryToLevelUpApi { Request = { userFormationId = userFormationId } };
        yield return attempt.SendConnecting();
        if (!attempt.Succeeded || attempt.Answer is not { user: { } user, userFormation: { } formation } answer) yield break;

        AnalyticsEvents.StrengthenFormation(formation.formationId, answer.success, Page.OwnedGold - user.gold);
        Hub.Header.Gold = user.gold;
        Page.OwnedGold = user.gold;
        yield return answer.success ? Celebrate() : ShowFailure();
    }

    IEnumerator Celebrate()
    {
        SoundManager.Instance.PlaySE(SEType.Win);
        Page.SelectDecide = () => Page.IsSuccess = false;
        Page.IsSuccess = true;
        yield return new WaitUntil(() => !Page.IsSuccess);
    }

    IEnumerator ShowFailure()
    {
        SoundManager.Instance.PlaySE(SEType.LoseFailure);
        yield return ShowOver(new FormationUpgradeFailedDialogContext());
    }
}
