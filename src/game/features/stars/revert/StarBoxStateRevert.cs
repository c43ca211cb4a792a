using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Turns the selected star back into its monster, for gems. After a refusal the question still stands.</summary>
sealed class StarBoxStateRevert(StarBoxStateManager owner) : StarBoxState(owner)
{
    protected override void OnEnter(object? argument) => Offer();

    void Offer()
    {
        var page = Show(new StarRevertContext(Owner.Selected.Owned, User.User.gem)
        {
            SelectBack = () => Owner.ChangeState(StarBoxStateType.Detail),
        });
        page.SelectEvolution = () => Replace(page, Ask);
    }

    void Ask()
    {
        var question = ShowOver(new StarRevertConfirmContext(Owner.Selected.Star, User.User.gem));
        question.SelectNo = () => Replace(question, Offer);
        question.SelectYes = () => Run(Revert(Owner.Selected));
    }

    static void Replace(Context window, Action openNext)
    {
        window.Close();
        openNext();
    }

    IEnumerator Revert(StarFacts star)
    {
        var revert = new StarRevertApi { Request = { userStarEvolutionMonsterId = star.Id } };
        yield return revert.SendConnecting();
        if (!revert.Succeeded) yield break;

        User.RemoveUserStars([star.Id]);
        foreach (var party in User.GetUserMonsterParties()) party.UnequipStar(star.Id);
        User.User.monsterCountInMonsterBox++;
        Hub.UpdateHeader();

        yield return Hub.OpenCommonDialog(new() { text = Texts.Format("STARBOX_REVERT_COMPLETE_TEXT", star.Name, star.Species.GetName()) });
        Owner.ChangeState(StarBoxStateType.List);
    }
}
