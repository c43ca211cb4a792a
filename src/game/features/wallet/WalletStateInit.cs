namespace Quillmoor.Screens;

/// <summary>Fetches the wallets, and uncovers their list.</summary>
sealed class WalletStateInit(WalletStateManager owner) : StateBase<WalletStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        Hub.CloseMenu();
        Hub.Header.Close();
        Run(Arrive());
    }

    IEnumerator Arrive()
    {
        yield return new TokenGetUserTokenMonsterListApi().SendRequest(answer =>
        {
            Owner.UserWalletAddresses = answer.userWalletAddresses;
            Owner.UserTokenMonsters = answer.userTokenMonsters;
            Owner.TakeMonsters(answer.userMonsters);
        });
        Hub.FadeController.FadeIn();
        Owner.ChangeState(WalletStateType.List);
    }
}
