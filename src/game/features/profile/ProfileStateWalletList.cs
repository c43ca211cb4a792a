namespace Quillmoor.Screens;

/// <summary>Lists the wallets beside the main one.</summary>
sealed class ProfileStateWalletList(ProfileStateManager owner) : ProfileState(owner)
{
    protected override void OnEnter(object? argument)
    {
        AnalyticsEvents.OpenWalletSetting();
        Run(Open());
    }

    IEnumerator Open()
    {
        // Everybody has a main wallet. Where there is none, the server has refused to say so far.
        if (Owner.UserWalletAddresses is [])
            using (new ConnectingScope()) yield return Owner.FetchWallets();

        var page = new ProfileWalletListContext
        {
            SelectAddWallet = () => Owner.ChangeState(ProfileStateType.AddWallet),
            SelectBack = () => Owner.ChangeState(ProfileStateType.Main),
        };
        page.Wallets.AddRange(Owner.UserWalletAddresses.Where(wallet => !wallet.isMain).Select(wallet => new ProfileWalletContext
        {
            WalletName = Owner.NameOf(wallet),
            Address = wallet.address,
            TokenCount = Owner.UserTokenMonsters.Count(wallet.Holds),
        }));
        Show(page);
    }
}
