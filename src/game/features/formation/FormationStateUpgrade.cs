/*
 * Runs one paid try at raising a formation's level as nested coroutines: the question, the server
 * call, then a celebration or a failure window. The price, the chance and the level come from the
 * page that the manager holds, so it has to be filled before this state is entered. A no, a failed
 * call and a finished try all lead to the Info state with the same formation id.
 */
namespace Quillmoor.Screens;

/// <summary>Asks, pays for one try at the next level, and shows how it went.</summary>
sealed class FormationStateUpgrade(FormationStateManager owner) : StateBase<FormationStateManager>(owner)
{
    FormationUpgradeContext Page => Owner.FormationUpgradeContext;

    protected override void OnEnter(object? argument) => Run(AskAndTry(argument as ulong? ?? 0));

    IEnumerator AskAndTry(ulong upgradeUserFormationId)
    {
        var question = ShowOver(new FormationUpgradeDialogContext { Gold = Page.Gold, SuccessRate = Page.SuccessRate });
        yield return question;
        if (question.IsYes) yield return Try(upgradeUserFormationId);
        Owner.ChangeState(FormationStateType.Info, upgradeUserFormationId);
    }

    IEnumerator Try(ulong userFormationId)
    {
        var attempt = new FormationTryToLevelUpApi { Request = { userFormationId = userFormationId, level = Page.BeforeLevel } };
        yield return attempt.SendConnecting();
        if (!attempt.Succeeded || attempt.Answer is not { user: { } user, userFormation: { } formation } answer) yield break;

        // The gold spent is the purse before minus the purse after, so this must precede the
        // change of OwnedGold below: 1000 owned and 700 left report 300.
        AnalyticsEvents.StrengthenFormation(formation.formationId, answer.success, Page.OwnedGold - user.gold);
        Hub.UpdatePurse();
        Page.OwnedGold = user.gold;
        yield return answer.success ? Celebrate() : ShowFailure();
    }

    IEnumerator Celebrate()
    {
        SoundManager.Instance.PlaySE(SEType.Win);
        // Clears the flag that the wait below polls; without it the celebration would not end.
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
