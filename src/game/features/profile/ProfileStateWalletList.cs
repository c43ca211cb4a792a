namespace Quillmoor.Screens;

/// <summary>Lists the wallets beside the main one.</summary>
sealed class ProfileStateWalletList(ProfileStateManager owner) : ProfileState(owner)
{
    ProfileWalletListContext page = new();

    protected override void OnEnter(object? argument)
    {
        AnalyticsEvents.OpenWalletSetting();
        page = new()
        {
            SelectAddWallet = () => Owner.ChangeState(ProfileStateType.AddWallet),
            SelectBack = () => Owner.ChangeState(ProfileStateType.Main),
        };
        Run(Open());
    }

    protected override IEnumerator Fetch(PageCalls calls) => calls.Ask(new UserGetWalletAddressListApi(), answer =>
    {
        Owner.TakeWallets(answer);
        ShowWallets();
    });

    IEnumerator Open()
    {
        // Everybody has a main wallet. Where there is none, the server has refused to say so far.
        if (Owner.UserWalletAddresses is []) yield return Load();
        else ShowWallets();
        Show(page);
    }

    void ShowWallets() =>
        page.Wallets.Renew(Owner.UserWalletAddresses.Where(wallet => !wallet.isMain).Select(wallet => new ProfileWalletContext
        {
            WalletName = Owner.NameOf(wallet),
            Address = wallet.address,
            TokenCount = Owner.UserTokenMonsters.Count(wallet.Holds),
        }));
}
