/*
 * OnEnter starts Begin, which loads the save data and branches on whether it holds a private key.
 * With one it logs in, after settling any deletion still pending. Without one it shows the
 * LoginContext, whose callbacks note the choice in Owner.IsNewAccount and, once the player agrees,
 * lead to CreateAccount or Import. Later pages come back to this state, so Begin can run more than
 * once in a login.
 */
namespace Quillmoor.Screens;

/// <summary>Logs in with the saved key. Without one, offers a new account or an import, each behind the terms.</summary>
sealed class LoginStateInit(LoginStateManager owner) : StateBase<LoginStateManager>(owner)
{
    protected override void OnEnter(object? argument) => Run(Begin());

    IEnumerator Begin()
    {
        yield return SaveData.Instance.Load();
        AnalyticsEvents.Login();
        if (SaveData.Instance.UserData.PrivateKeys.Length > 0)
        {
            yield return DataDeletion.IsPending ? SettleDeletion() : LogIn();
            yield break;
        }

        Owner.ShowBackdrop();
        Show(new LoginContext
        {
            OnSelectNewAccountEvent = () => Choose(isNewAccount: true),
            OnSelectImportEvent = () => Choose(isNewAccount: false),
            OnSelectYesEvent = () => Answer(agrees: true),
            OnSelectNoEvent = () => Answer(agrees: false),
            OnSelectTermsOfServiceEvent = () => Read(new TermsOfServiceDialogContext()),
            OnSelectPrivacyPolicyEvent = () => Read(new PrivacyPolicyDialogContext()),
        });
        Hub.FadeController.FadeIn();
    }

    /// <summary>The answer to a deletion never came. Only the server knows whether it went through.</summary>
    IEnumerator SettleDeletion()
    {
        var wallet = SaveData.Instance.UserData.GetWallet(0);
        var info = UserGetInheritInfoApi.About(wallet.GetPublicAddress(), wallet.PrivateKey);
        yield return info.SendConnecting();
        // A successful answer without a wallet address means that the account is gone, so the
        // device's data goes too. A successful answer with one means that the account still
        // stands, so the pending mark is dropped below. A failed request proves neither, and the
        // mark stays for the next time.
        if (info.Succeeded && info.Answer.user is not { mainWalletAddress.Length: > 0 })
        {
            DataDeletion.DeleteCacheData();
            Hub.OpenCommonDialog(new() { text = Texts.Get(AccountTexts.Deleted), selectOk = ShellServices.BackToTitle });
            yield break;
        }

        if (info.Succeeded) DataDeletion.IsPending = false;
        // The check below is only meaningful once open dialogs are closed; otherwise a login could
        // start while the player is about to be led back to the title.
        yield return Refusals.UntilRead();
        if (!ShellServices.IsGoingBackToTitle) yield return LogIn();
    }

    IEnumerator LogIn()
    {
        var login = new UserLoginApi();
        using (new ConnectingScope()) yield return Relogin.Instance.Run(login);
        if (login.Succeeded)
        {
            Owner.ChangeState(LoginStateType.Exit);
            yield break;
        }

        yield return Refusals.Explain("LOGIN_FAILED");
        // Explain may end with the return to the title already under way, and this keeps it from
        // being asked for twice.
        if (!ShellServices.IsGoingBackToTitle) ShellServices.BackToTitle();
    }

    void Choose(bool isNewAccount)
    {
        // Comes before the analytics call, because AccountType is derived from it. Answer reads it
        // later to pick the next state.
        Owner.IsNewAccount = isNewAccount;
        AnalyticsEvents.SelectCreateAccountButton(Owner.AccountType);
    }

    void Read(LoginDocumentContext document) => ShowOver(document, "ScrollDialog");

    void Answer(bool agrees)
    {
        AnalyticsEvents.AgreePrivacyPolicyForCreateAccount(Owner.AccountType, agrees);
        // A no needs no change of state: LoginContext has by then hidden the documents and cleared
        // both ticks.
        if (agrees) Owner.ChangeState(Owner.IsNewAccount ? LoginStateType.CreateAccount : LoginStateType.Import);
    }
}
