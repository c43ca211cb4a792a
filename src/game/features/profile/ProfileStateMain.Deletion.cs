using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

// The end of the account. The device forgets it only after the server has.
sealed partial class ProfileStateMain
{
    const float LeavingSeconds = 1;
    const int MostNamed = 6;

    IEnumerator OnSelectDeleteAccount()
    {
        yield return Owner.RequireWallets();
        if (Owner.UserWalletAddresses is []) yield break;

        var (going, staying) = Divide(Owner.UserTokenMonsters);
        string? ofKey = Account.GetKnownWallet()?.GetPublicAddress();
        var wallets = Owner.UserWalletAddresses.ToLookup(wallet => wallet.address.Equals(ofKey, StringComparison.OrdinalIgnoreCase));
        var question = ShowOver(new ProfileDeleteAccountConfirmDialogContext
        {
            WalletOfKey = wallets[false].Any() || staying.Count > 0 ? Describe(wallets[true], staying) : "",
            OtherWallets = Describe(wallets[false], staying),
            GoingMonsters = NamesOf(going),
        });
        yield return question;
        AnalyticsEvents.DeleteAccount(question.IsYes);
        if (question.IsYes) yield return DeleteAccountProcess();
    }

    (List<UserTokenMonsterModel> Going, List<UserTokenMonsterModel> Staying) Divide(UserTokenMonsterModel[] tokens)
    {
        var isGoing = tokens.ToLookup(token => Owner.GoingWithAccount.Contains(token.userMonsterId));
        return ([.. isGoing[true]], [.. isGoing[false]]);
    }

    /// <summary>The wallets' names and monsters. One that seems empty may still hold the monster behind a star.</summary>
    string Describe(IEnumerable<UserWalletAddressModel> wallets, List<UserTokenMonsterModel> staying) =>
        string.Join('\n', wallets.Select(wallet => NamesOf(staying.Where(wallet.Holds)) is { Length: > 0 } names
            ? Texts.Format("PROFILE_WALLET_HOLDS", Owner.NameOf(wallet), names)
            : Owner.NameOf(wallet)));

    static string NamesOf(IEnumerable<UserTokenMonsterModel> tokens) =>
        MonsterNames.List(tokens.Select(token => Master.GetMonster(token.monsterId)).OfType<MonsterModel>(), MostNamed);

    IEnumerator DeleteAccountProcess()
    {
        // Behind the indicator: if the player left the page now, the device would keep the key of a deleted account.
        var deletion = new DeleteAccountApi { Request = { userId = User.User.id } };
        DataDeletion.IsPending = true;
        yield return deletion.SendConnecting();
        yield return ShowDeleteAccountResultProcess(deletion.Succeeded);
    }

    IEnumerator ShowDeleteAccountResultProcess(bool isDeleted)
    {
        if (isDeleted) DataDeletion.DeleteCacheData();
        yield return ShowOver(new ProfileDeleteAccountResultDialogContext(isDeleted));
        if (isDeleted) Hub.FadeToTitle(LeavingSeconds);
    }
}
