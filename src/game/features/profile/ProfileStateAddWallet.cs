namespace Quillmoor.Screens;

/// <summary>Registers a further wallet by its key. The key stays on the device: the server sees only a signature.</summary>
sealed class ProfileStateAddWallet(ProfileStateManager owner) : ProfileState(owner)
{
    ProfileAddWalletContext AddWalletContext { get; set; } = new();

    protected override void OnEnter(object? argument) =>
        AddWalletContext = Show(new ProfileAddWalletContext { SelectDecide = () => Run(OnSelectDecide()), SelectBack = OnSelectBack });

    void OnSelectBack() => Owner.ChangeState(ProfileStateType.WalletList);

    IEnumerator OnSelectDecide()
    {
        yield return OnProcess(new QuillmoorWallet(AddWalletContext.PrivateKey));
        OnSelectBack();
    }

    IEnumerator OnProcess(QuillmoorWallet wallet)
    {
        if (wallet.FindPublicAddress() is not { } address || Account.GetKnownWallet() is not { } own)
        {
            yield return Hub.OpenErrorDialog(new() { text = Texts.Get(AccountTexts.MalformedWalletKey) });
            yield break;
        }

        string ownAddress = own.GetPublicAddress();
        var add = new ImportWalletApi
        {
            Request =
            {
                mainAddress = ownAddress,
                mainAddressKey = WalletUtility.GetPassword(own.PrivateKey, ownAddress),
                newAddress = address,
                newAddressKey = WalletUtility.GetPassword(wallet.PrivateKey, address),
            },
        };
        AddWalletContext.IsConnecting = true;
        yield return add.SendRequest();

        bool isAdded = add is { Succeeded: true, Answer.alreadyExists: false };

        // The server knows the main wallet, but this device may have been let in with another one's key.
        bool isMainKeyNew = add.Answer.alreadyExists && address == Account.MainAddress && Account.GetMainWallet() is null;
        AnalyticsEvents.ImportWallet(isAdded);
        if (isAdded || isMainKeyNew)
        {
            Account.PrivateKeys = [.. Account.PrivateKeys.Append(wallet.PrivateKey).Distinct()];
            yield return AccountSaving.Insist("WALLET_NOT_SAVED");
            yield return Owner.FetchWallets();
        }

        AddWalletContext.IsConnecting = false;
        if (isMainKeyNew) yield return Hub.OpenCommonDialog(new() { text = Texts.Get("PROFILE_MAIN_KEY_KEPT") });
        else if (add.Answer.alreadyExists) yield return Hub.OpenErrorDialog(new() { text = Texts.Get(AccountTexts.WalletAlreadyAdded) });
    }
}
