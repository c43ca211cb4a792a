namespace Quillmoor.Screens;

/// <summary>The picker, entered with the id of the present leader if there is one. Of its tools, only the order is remembered.</summary>
sealed class FriendStateLeaderSelect(FriendStateManager owner) : FriendState(owner)
{
    protected override void OnEnter(object? argument)
    {
        var list = new FriendLeadMonsterSelectListContext(Host, leaderId: argument as ulong?)
        {
            ControlHeader = true,
            SelectCell = cell => Run(Choose(cell.UserMonsterId)),
            HoldCell = cell => ShowMonsterDetails(new(cell.UserMonster, showLock: false)),
        };
        list.Load(onShown: () => Show(new FriendLeadMonsterSelectContext(list) { OnSelectBackEvent = BackToLeader }));
    }

    IEnumerator Choose(ulong userMonsterId)
    {
        var question = Hub.OpenYesNoDialog(new() { text = Texts.Get(FriendTexts.SetLeaderQuestion) });
        yield return question;
        if (!question.IsYes) yield break;

        yield return new FriendSetLeaderMonsterApi { Request = { userMonsterId = userMonsterId } }.SendConnecting();
        BackToLeader();
    }

    void BackToLeader() => Owner.ChangeState(FriendStateType.Leader);
}
