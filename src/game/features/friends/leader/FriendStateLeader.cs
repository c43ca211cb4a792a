namespace Quillmoor.Screens;

/// <summary>Shows the leader that the server has for the player, and lets them change it or do without.</summary>
sealed class FriendStateLeader(FriendStateManager owner) : FriendState(owner)
{
    protected override void OnEnter(object? argument) => Run(Arrive());

    IEnumerator Arrive()
    {
        ShowTitle(FriendTexts.LeaderTitle);
        var look = new FriendGetLeaderMonsterApi { Request = { isOwn = true } };
        yield return look.SendConnecting();

        var page = Show(new FriendLeadMonsterContext(look.Succeeded ? look.Answer.userMonster.ToMonster() : null));
        page.IsEmpty = look.Succeeded && page.Leader is null;
        page.OnSelectBackEvent = Owner.Leave;
        page.OnSelectChangeEvent = () => Owner.ChangeState(FriendStateType.LeaderSelect, page.Leader?.UserMonsterId);
        page.OnSelectClearEvent = () => Run(ClearLeaderMonsterProcess(page));
    }

    static IEnumerator ClearLeaderMonsterProcess(FriendLeadMonsterContext page)
    {
        var question = Hub.OpenYesNoDialog(new() { text = Texts.Get(FriendTexts.RemoveLeaderQuestion) });
        yield return question;
        if (!question.IsYes) yield break;

        yield return new FriendSetLeaderMonsterApi { Request = { userMonsterId = 0 } }.SendConnecting(_ =>
        {
            page.Leader = null;
            page.IsEmpty = true;
        });
    }
}
