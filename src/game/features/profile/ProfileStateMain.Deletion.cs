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

        string? ofKey = Account.GetKnownWallet()?.GetPublicAddress();
        var wallets = Owner.UserWalletAddresses.ToLookup(
            wallet => wallet.address.Equals(ofKey, StringComparison.OrdinalIgnoreCase), Describe);
        var question = ShowOver(new ProfileDeleteAccountConfirmDialogContext
        {
            WalletOfKey = string.Join('\n', wallets[true]),
            OtherWallets = string.Join('\n', wallets[false]),
        });
        yield return question;
        AnalyticsEvents.DeleteAccount(question.IsYes);
        if (question.IsYes) yield return DeleteAccountProcess();
    }

    /// <summary>The wallet's name and its monsters. One that seems empty may still hold the monster behind a star.</summary>
    string Describe(UserWalletAddressModel wallet)
    {
        var monsters = Owner.UserTokenMonsters.Where(wallet.Holds)
            .Select(token => Master.GetMonster(token.monsterId)).OfType<MonsterModel>().ToList();
        if (monsters.Count == 0) return Owner.NameOf(wallet);

        var names = monsters.Take(MostNamed).Select(monster => monster.GetName());
        if (monsters.Count > MostNamed) names = names.Append(Texts.Format("PRECIOUS_OTHERS", monsters.Count - MostNamed));
        return Texts.Format("PROFILE_WALLET_HOLDS", Owner.NameOf(wallet), string.Join(Texts.Get("LIST_SEPARATOR"), names));
    }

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
