namespace Quillmoor.Screens;

enum ProfileStateType { Init, Main, PrivateKey, AddWallet, WalletList }

/// <summary>The profile's screens, and what the server has told them.</summary>
sealed class ProfileStateManager(SceneBase scene) : StateManager<ProfileStateManager, ProfileStateType>(scene)
{
    public UserWalletAddressModel[] UserWalletAddresses { get; private set; } = [];
    public UserTokenMonsterModel[] UserTokenMonsters { get; private set; } = [];

    /// <summary>After a failure, the lists stay as they were.</summary>
    public IEnumerator FetchWallets() => new UserGetWalletAddressListApi().SendRequest(TakeWallets);

    public void TakeWallets(UserGetWalletAddressListResponse answer)
    {
        UserWalletAddresses = answer.userWalletAddresses;
        UserTokenMonsters = answer.userTokenMonsters;
    }

    /// <summary>The further ones are numbered from 1.</summary>
    public string NameOf(UserWalletAddressModel wallet)
    {
        if (wallet.isMain) return Texts.Get(AccountTexts.MainWallet);
        int index = UserWalletAddresses.Where(other => !other.isMain).ToList().IndexOf(wallet);
        return $"{Texts.Get(AccountTexts.WalletInProfile)}{index + 1}";
    }

    protected override void Create()
    {
        Register(ProfileStateType.Init, new ProfileStateInit(this));
        Register(ProfileStateType.Main, new ProfileStateMain(this));
        Register(ProfileStateType.PrivateKey, new ProfileStatePrivateKey(this));
        Register(ProfileStateType.AddWallet, new ProfileStateAddWallet(this));
        Register(ProfileStateType.WalletList, new ProfileStateWalletList(this));
    }
}

/// <summary>One screen of the profile.</summary>
abstract class ProfileState(ProfileStateManager owner) : StateBase<ProfileStateManager>(owner)
{
    protected static UserData Account => SaveData.Instance.UserData;

    /// <summary>They differ after a change of name on another device, or if the game was closed before the answer to one had come.</summary>
    protected static void TakeOverName()
    {
        if (Account.UserName == Caches.User.User.name) return;
        Account.UserName = Caches.User.User.name;
        SaveData.Instance.SaveNow();
    }
}
