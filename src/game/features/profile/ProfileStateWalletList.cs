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
        yield return Owner.RequireWallets();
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
