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
            yield return LogIn();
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

    IEnumerator LogIn()
    {
        var login = new UserLoginApi();
        using (new ConnectingScope()) yield return Relogin.Run(login);
        if (login.Succeeded)
        {
            GlobalCoroutine.Instance.StartCoroutine(new GetAllUserMonsterApi().SendRequest());
            Owner.ChangeState(LoginStateType.Exit);
            yield break;
        }

        yield return Refusals.Explain(AccountTexts.NotVerified);
        if (!ShellServices.IsGoingBackToTitle) ShellServices.BackToTitle();
    }

    void Choose(bool isNewAccount)
    {
        Owner.IsNewAccount = isNewAccount;
        AnalyticsEvents.SelectCreateAccountButton(Owner.AccountType);
    }

    void Read(LoginDocumentContext document) => ShowOver(document, "ScrollDialog");

    void Answer(bool agrees)
    {
        if (!IsCurrent) return;
        AnalyticsEvents.AgreePrivacyPolicyForCreateAccount(Owner.AccountType, agrees);
        if (agrees) Owner.ChangeState(Owner.IsNewAccount ? LoginStateType.CreateAccount : LoginStateType.Import);
    }
}
