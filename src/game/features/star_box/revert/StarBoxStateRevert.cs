using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Turns the selected star back into its monster, for gems. After a refusal the question still stands.</summary>
sealed class StarBoxStateRevert(StarBoxStateManager owner) : StarBoxState(owner)
{
    StarRevertContext? offer;
    int shownGems;

    protected override void OnEnter(object? argument)
    {
        var offer = this.offer = Show(new StarRevertContext(Owner.Selected.Owned, User.User.gem)
        {
            SelectBack = () => Owner.ChangeState(StarBoxStateType.Detail),
        });
        offer.SelectEvolution = () =>
        {
            if (User.IsMonsterBoxFull) Hub.OpenMonsterBoxFullDialog();
            else Ask(offer);
        };
    }

    // A full box can be made larger from here, and that takes gems.
    protected override void OnUpdate()
    {
        if (User.User.gem.GetTotalGemCount() == shownGems) return;
        shownGems = User.User.gem.GetTotalGemCount();
        offer?.Show(User.User.gem);
    }

    protected override void OnRefetched()
    {
        if (Owner.Selected.IsOwned) offer?.Show(User.User.gem);
        else Owner.ChangeState(StarBoxStateType.List);
    }

    void Ask(StarRevertContext offer)
    {
        offer.Close();
        var question = ShowOver(new StarRevertConfirmContext(Owner.Selected.Star, User.User.gem) { Growth = () => Owner.Selected.GrowthCode });
        question.SelectYes = () => Run(Revert(Owner.Selected, question));
        question.SelectNo = () =>
        {
            question.Close();
            Show(offer);
        };
    }

    IEnumerator Revert(StarFacts star, StarRevertConfirmContext question)
    {
        var revert = new StarRevertApi { Request = { userStarEvolutionMonsterId = star.Id, AskedBy = question } };
        yield return revert.SendConnecting();
        if (!revert.Succeeded) yield break;

        User.RemoveUserStars([star.Id]);
        foreach (var party in User.GetUserMonsterParties()) party.UnequipStar(star.Id);
        User.User.monsterCountInMonsterBox++;
        Hub.UpdateHeader();
        // Whoever was the leader before becoming a star is so again.
        Run(new FriendGetLeaderMonsterApi { Request = { isOwn = true }, IsSilent = true }.SendRequest());

        yield return Hub.OpenCommonDialog(new() { text = Texts.Format("STARBOX_REVERT_COMPLETE_TEXT", star.Name, star.Species.GetName()) });
        Owner.ChangeState(StarBoxStateType.List);
    }
}
