/*
 * Loads the player's own leader from the server and shows it, with ways to the picker, out of the
 * scene, and to having no leader. Each entry makes a new page, which Fetch fills and a confirmed
 * removal empties.
 */
namespace Quillmoor.Screens;

/// <summary>Shows the leader that the server has for the player, and lets them change it or do without.</summary>
sealed class FriendStateLeader(FriendStateManager owner) : FriendState(owner)
{
    FriendLeadMonsterContext page = new();

    protected override void OnEnter(object? argument)
    {
        ShowTitle(FriendTexts.LeaderTitle);
        // The change event reads the field when it fires, so the picker gets the leader shown at
        // that moment, or null.
        page = new()
        {
            OnSelectBackEvent = Owner.Leave,
            OnSelectChangeEvent = () => Owner.ChangeState(FriendStateType.LeaderSelect, page.Leader?.UserMonsterId),
            OnSelectClearEvent = () => Run(ClearLeaderMonsterProcess()),
        };
        Run(Load().Then(() => Show(page)));
    }

    protected override IEnumerator Fetch(PageCalls calls) => calls.Ask(
        new FriendGetLeaderMonsterApi { Request = { isOwn = true } }, answer => page.Show(answer.userMonster.ToMonster()));

    IEnumerator ClearLeaderMonsterProcess()
    {
        var question = Hub.OpenYesNoDialog(new() { text = Texts.Get(FriendTexts.RemoveLeaderQuestion) });
        yield return question;
        if (!question.IsYes) yield break;

        // An id of 0 asks for no leader. The page is emptied only in the answer's callback.
        yield return new FriendSetLeaderMonsterApi { Request = { userMonsterId = 0 } }.SendConnecting(_ => page.Show(leader: null));
    }
}
