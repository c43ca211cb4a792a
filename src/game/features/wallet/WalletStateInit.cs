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
        var list = new TokenGetUserTokenMonsterListApi();
        yield return list.SendRequest();
        if (!list.Succeeded)
        {
            // Without an answer there is nothing to show or to move.
            WalletStateManager.GoHome();
            yield break;
        }

        Owner.Take(list.Answer);
        yield return PartyMarks.FetchPartiesAndLeader();
        Hub.FadeController.FadeIn();
        Owner.ChangeState(WalletStateType.List);
    }
}
