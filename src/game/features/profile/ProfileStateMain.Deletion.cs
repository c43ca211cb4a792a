using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

// The end of the account. The device forgets it only after the server has.
sealed partial class ProfileStateMain
{
    const float LeavingSeconds = 1;
    const int MostNamed = 6;

    IEnumerator OnSelectDeleteAccount()
    {
        // The page may be old: another device finds monsters too, and what stays depends on the account's age.
        var wealth = new UserGetWalletAddressListApi();
        yield return wealth.SendConnecting(Owner.TakeWallets);
        if (!wealth.Succeeded) yield break;

        var (going, staying) = Divide(wealth.Answer);
        string? ofKey = Account.GetKnownWallet()?.GetPublicAddress();
        var wallets = Owner.UserWalletAddresses.ToLookup(wallet => wallet.address.Equals(ofKey, StringComparison.OrdinalIgnoreCase));
        var question = ShowOver(new ProfileDeleteAccountConfirmDialogContext
        {
            WalletOfKey = Describe(wallets[true], staying),
            OtherWallets = Describe(wallets[false], staying),
            GoingMonsters = NamesOf(going),
        });
        yield return question;
        AnalyticsEvents.DeleteAccount(question.IsYes);
        if (question.IsYes) yield return DeleteAccountProcess();
    }

    /// <summary>A star counts as the monster that it was, which is what a wallet keeps of it.</summary>
    static (List<UserTokenMonsterModel> Going, List<UserTokenMonsterModel> Staying) Divide(UserGetWalletAddressListResponse wealth)
    {
        var isGoing = wealth.userTokenMonsters.Concat(wealth.userTokenStars)
            .ToLookup(token => wealth.goingWithAccount.Contains(token.userMonsterId));
        return ([.. isGoing[true]], [.. isGoing[false]]);
    }

    /// <summary>The wallets' names and monsters. There is nothing to bring back from one in which none stays.</summary>
    string Describe(IEnumerable<UserWalletAddressModel> wallets, List<UserTokenMonsterModel> staying) =>
        string.Join(
            '\n',
            from wallet in wallets
            let names = NamesOf(staying.Where(wallet.Holds))
            where names.Length > 0
            select Texts.Format("PROFILE_WALLET_HOLDS", Owner.NameOf(wallet), names));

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
