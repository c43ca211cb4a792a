namespace Quillmoor.Screens;

/// <summary>The choice between a new account and an import, and the two documents to agree to before either.</summary>
public partial class LoginContext : EntranceContext
{
    /// <summary>True for a new account.</summary>
    public Action<bool>? OnChoose;

    /// <summary>True if the player agrees.</summary>
    public Action<bool>? OnAnswer;

    [PropertyName] public partial bool ShowPrivacyPolicy { get; set; }
    [PropertyName] public partial bool IsReadTermsOfService { get; set; }
    [PropertyName] public partial bool IsReadPrivacyPolicy { get; set; }
    [PropertyName] public partial bool IsAgree { get; set; }

    [EventMethod] void SelectNewAccount() => Choose(isNewAccount: true);
    [EventMethod] void SelectImport() => Choose(isNewAccount: false);
    [EventMethod] void SelectTermsOfService() => Documents.Show(Document.Terms);
    [EventMethod] void SelectPrivacyPolicy() => Documents.Show(Document.Privacy);
    [EventMethod] void ConfirmTermsOfService() => Tick(!IsReadTermsOfService, IsReadPrivacyPolicy);
    [EventMethod] void ConfirmPrivacyPolicy() => Tick(IsReadTermsOfService, !IsReadPrivacyPolicy);

    [EventMethod]
    void SelectYes()
    {
        ShowPrivacyPolicy = false;
        OnAnswer.SafeInvoke(true);
    }

    [EventMethod]
    void SelectNo()
    {
        ShowPrivacyPolicy = false;
        Tick(terms: false, privacy: false);
        OnAnswer.SafeInvoke(false);
    }

    void Choose(bool isNewAccount)
    {
        ShowPrivacyPolicy = true;
        OnChoose.SafeInvoke(isNewAccount);
    }

    void Tick(bool terms, bool privacy) => (IsReadTermsOfService, IsReadPrivacyPolicy, IsAgree) = (terms, privacy, terms && privacy);
}
