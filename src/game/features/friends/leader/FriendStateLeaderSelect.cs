/*
 * Lets the player choose a monster from the box as leader, after a question, and goes back to the
 * leader state. Holding a cell shows its details instead. The id given on entry places the tick at
 * first; Fetch replaces it with the server's.
 */
namespace Quillmoor.Screens;

/// <summary>The picker, entered with the id of the present leader if there is one. Of its tools, only the order is remembered.</summary>
sealed class FriendStateLeaderSelect(FriendStateManager owner) : FriendState(owner)
{
    FriendLeadMonsterSelectListContext? list;

    protected override void OnEnter(object? argument)
    {
        var list = this.list = new(Host)
        {
            LeaderId = argument as ulong?,
            ControlHeader = true,
            SelectCell = cell => Run(Choose(cell.UserMonsterId)),
            HoldCell = cell => ShowMonsterDetails(new(cell.UserMonster, showLock: false)),
        };
        list.Load(onShown: () => Show(new FriendLeadMonsterSelectContext(list) { OnSelectBackEvent = BackToLeader }));
    }

    protected override IEnumerator Fetch(PageCalls calls) => calls.Ask(new FriendGetLeaderMonsterApi { Request = { isOwn = true } }, answer =>
    {
        if (list is null) return;
        // Must be set before the reload, since the list compares its cells with LeaderId when a
        // page of them is shown.
        list.LeaderId = answer.userMonster?.id;
        list.Reload();
    });

    IEnumerator Choose(ulong userMonsterId)
    {
        var question = Hub.OpenYesNoDialog(new()
        {
            text = Texts.Get(FriendTexts.SetLeaderQuestion),
            isOver = () => !Caches.User.HasInBox(userMonsterId),
        });
        yield return question;
        if (!question.IsYes) yield break;

        yield return new FriendSetLeaderMonsterApi { Request = { userMonsterId = userMonsterId } }.SendConnecting();
        // Reached whether or not the call succeeded; the leader state asks the server anew which
        // leader holds.
        BackToLeader();
    }

    void BackToLeader() => Owner.ChangeState(FriendStateType.Leader);
}
