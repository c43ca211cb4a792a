namespace Quillmoor.Screens;

/// <summary>Asks whether the account that was found is the one meant.</summary>
public partial class LoginConfirmAccountImportContext : LoginStepContext
{
    [PropertyName] public partial string UserName { get; set; } = "";
}

/// <summary>Moves an account to this device. Who has played before is spared the story and the tour.</summary>
sealed class LoginStateConfirmImport(LoginStateManager owner) : LoginStep<LoginConfirmAccountImportContext>(owner)
{
    FoundAccount account = new("", "", "");

    protected override int SectionNumber => 2;

    protected override LoginStateType Before => LoginStateType.Import;

    protected override void Fill(object? argument)
    {
        account = Expect<FoundAccount>(argument);
        Page.UserName = account.Name;
    }

    protected override IEnumerator Proceed()
    {
        var inherit = new UserInheritApi();
        inherit.Request.Sign(account.PrivateKey, account.Address);
        yield return inherit.SendConnecting();
        if (inherit is not { Succeeded: true, Answer.user: { mainWalletAddress.Length: > 0 } user })
        {
            yield return Refusals.Explain(AccountTexts.NotVerified);
            Owner.ChangeState(LoginStateType.Init);
            yield break;
        }

        yield return LoginStateManager.Keep(user, user.mainWalletAddress, account.PrivateKey, inherit.Answer.token);
        FirstPlay.PutBehind();
        Owner.ChangeState(LoginStateType.Welcome);
    }
}
