namespace Quillmoor.Screens;

/// <summary>Fetches the wallets and the leader, and uncovers the profile.</summary>
sealed class ProfileStateInit(ProfileStateManager owner) : ProfileState(owner)
{
    protected override void OnEnter(object? argument)
    {
        Hub.CloseMenu();
        Hub.Header.Close();
        Run(OnProcess());
    }

    IEnumerator OnProcess()
    {
        TakeOverName();
        yield return Owner.FetchWallets();
        yield return new FriendGetLeaderMonsterApi { Request = { isOwn = true } }.SendRequest();
        Hub.FadeController.FadeIn();
        Owner.ChangeState(ProfileStateType.Main);
    }
}
