using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The player's card, and the ways on from it. The change of name and the deletion are dialogs of this state.</summary>
sealed partial class ProfileStateMain(ProfileStateManager owner) : ProfileState(owner)
{
    ProfileContext ProfileContext { get; set; } = new();

    protected override void OnEnter(object? argument)
    {
        NewUserNameText = "";
        ProfileContext = Show(new ProfileContext
        {
            WalletAddress = Account.MainAddress.ToLowerInvariant(),
            SelectChangeUserName = OnSelectUserName,
            SelectPrivateKey = OnSelectPrivateKey,
            SelectWalletList = OnSelectWalletList,
            SelectCopy = OnSelectCopy,
            SelectDeleteAccount = () => Run(OnSelectDeleteAccount()),
            SelectBack = () => Hub.GoTo(SceneType.MainMenu),
        });
        ShowPlayer();

        // Everybody has a wallet. Where there is none, the server has refused to say so far.
        if (Owner.UserWalletAddresses is []) Renew();
        Hub.TryShowPasswordTips();
    }

    protected override void OnRefetched()
    {
        TakeOverName();
        ShowPlayer();
        base.OnRefetched();
    }

    protected override IEnumerator Fetch(PageCalls calls) => calls.Ask(new UserGetWalletAddressListApi(), answer =>
    {
        Owner.TakeWallets(answer);
        ShowPlayer();
    });

    void ShowPlayer()
    {
        // Without a leader, the strongest stands on the card.
        var leader = User.GetUserMonster(User.LeaderId) ?? User.GetUserMonsterList().MaxBy(monster => monster.bp);
        ProfileContext.Leader = leader?.Species.iconAssetName ?? "";
        ProfileContext.UserName = Account.UserName;
        ProfileContext.Rank = User.User.rank;
        ProfileContext.EggCount = User.User.totalHatchedEggCount;

        // The server spells both addresses alike.
        ProfileContext.TokenCount = Owner.UserTokenMonsters.Count(token => token.ownerAddress == Account.MainAddress);
        ProfileContext.KnowsTokens = Owner.UserWalletAddresses.Length > 0;
    }

    void OnSelectCopy()
    {
        AnalyticsEvents.CopyWalletAddress();
        ProfileContext.Copy(Account.MainAddress);
    }

    void OnSelectWalletList() => Owner.ChangeState(ProfileStateType.WalletList);

    void OnSelectPrivateKey() => ShowOver(new ProfilePrivateKeyConfirmDialogContext { SelectOK = OnSelectShowPrivateKey });

    void OnSelectShowPrivateKey() => Owner.ChangeState(ProfileStateType.PrivateKey);
}
