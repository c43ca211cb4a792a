namespace Quillmoor.Screens;

/// <summary>The choice between a new account and an import, and the two documents to agree to before either.</summary>
public partial class LoginContext : EntranceContext
{
    public Action? OnSelectNewAccountEvent;
    public Action? OnSelectImportEvent;
    public Action? OnSelectYesEvent;
    public Action? OnSelectNoEvent;
    [EventMethod("SelectTermsOfService")] public Action? OnSelectTermsOfServiceEvent;
    [EventMethod("SelectPrivacyPolicy")] public Action? OnSelectPrivacyPolicyEvent;

    [PropertyName] public partial bool ShowPrivacyPolicy { get; set; }

    /// <summary>The way leads to an import. Who has no key for it turns back before agreeing to anything.</summary>
    [PropertyName] public partial bool NeedsKey { get; set; }

    [PropertyName] public partial bool IsReadTermsOfService { get; set; }
    [PropertyName] public partial bool IsReadPrivacyPolicy { get; set; }
    [PropertyName] public partial bool IsAgree { get; set; }

    [EventMethod] void SelectNewAcount() => Choose(OnSelectNewAccountEvent, needsKey: false);
    [EventMethod] void SelectImport() => Choose(OnSelectImportEvent, needsKey: true);
    [EventMethod] void ConfirmTermsOfService() => Tick(!IsReadTermsOfService, IsReadPrivacyPolicy);
    [EventMethod] void ConfirmPrivacyPolicy() => Tick(IsReadTermsOfService, !IsReadPrivacyPolicy);

    [EventMethod]
    void SelectYes()
    {
        ShowPrivacyPolicy = false;
        OnSelectYesEvent.SafeInvoke();
    }

    [EventMethod]
    void SelectNo()
    {
        ShowPrivacyPolicy = false;
        Tick(terms: false, privacy: false);
        OnSelectNoEvent.SafeInvoke();
    }

    void Choose(Action? way, bool needsKey)
    {
        NeedsKey = needsKey;
        ShowPrivacyPolicy = true;
        way.SafeInvoke();
    }

    void Tick(bool terms, bool privacy)
    {
        IsReadTermsOfService = terms;
        IsReadPrivacyPolicy = privacy;
        IsAgree = terms && privacy;
    }
}
