namespace Quillmoor.Screens;

/// <summary>An account that has been found, with the key exactly as the player typed it.</summary>
sealed record FoundAccount(string Name, string PrivateKey, string Address);

/// <summary>Asks the server about the account behind a private key. The player must know its name as well.</summary>
sealed class LoginStateImport(LoginStateManager owner) : LoginStep<LoginAccountImportContext>(owner)
{
    protected override int SectionNumber => 1;

    protected override IEnumerator Proceed()
    {
        if (new QuillmoorWallet(Page.PrivateKey).FindPublicAddress() is not { } address)
        {
            yield return Refusals.Say(AccountTexts.MalformedImportKey);
            yield break;
        }

        string privateKey = Page.PrivateKey;
        string name = PlayerName.Clean(Page.EnteredUserName);
        var info = UserGetInheritInfoApi.About(address, privateKey);
        yield return info.SendConnecting();

        bool isFound = info is { Succeeded: true, Answer.user: { mainWalletAddress.Length: > 0 } user } && PlayerName.Clean(user.name) == name;
        if (isFound) AnalyticsEvents.CreateAccount(Owner.AccountType, name);
        if (info.Answer.inheritableAt is not null)
        {
            yield return Refusals.Say(AccountTexts.MovedTooRecently);
            Owner.ChangeState(LoginStateType.Init);
        }
        else if (isFound)
        {
            Owner.ChangeState(LoginStateType.ConfirmImport, new FoundAccount(name, privateKey, address));
        }
        else
        {
            yield return Refusals.Explain(AccountTexts.NothingToImport);
        }
    }
}
