namespace Quillmoor.Shell;

/// <summary>The side menu: who is playing, the volumes, and the ways to everything that has no button of its own.</summary>
public sealed partial class HumbergerContext : Context
{
    const int AddressLetters = 20;

    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string WalletAddress { get; set; } = "";
    [PropertyName] public partial bool IsJapanese { get; set; }
    [PropertyName] public partial string BGM_VALUE { get; set; } = "";
    [PropertyName] public partial string SE_VALUE { get; set; } = "";

    public override void Open()
    {
        if (Holder is null) SystemManager.NewSafeLayer(Depth.Menu).AddView(this);
        string address = SaveData.Instance.UserData.MainAddress;
        Name = Caches.User.User.name;
        WalletAddress = address.Length > AddressLetters ? address[..AddressLetters] + "..." : address;
        IsJapanese = PlayerLanguage.Current == LanguageType.Ja;
        base.Open();
    }

    [EventMethod] void SelectHumberger() => Hub.CloseMenu();
    [EventMethod] void SelectUser() => Hub.OnSelectUser();
    [EventMethod] void SelectWallet() => Hub.OnSelectWallet();
    [EventMethod] void SelectItemBox() => Hub.OnSelectItemBox();
    [EventMethod] void SelectEvolutionItemBox() => Hub.OnSelectEvolutionItemBox();
    [EventMethod] void SelectTutorial() => Hub.OnSelectTutorial();
    [EventMethod] void SelectHelp() => Hub.OnSelectHelp();
    [EventMethod] void SelectLanguage_En() => Hub.OnSelectLanguage_En();
    [EventMethod] void SelectLanguage_Ja() => Hub.OnSelectLanguage_Ja();
    [EventMethod] void SelectFAQ() => Hub.OnSelectFAQ();
    [EventMethod] void SelectContact() => Hub.OnSelectContact();
    [EventMethod] void SelectOfficialSite() => Hub.OnSelectOfficialSite();
    [EventMethod] void SelectOfficialX() => Hub.OnSelectOfficialX();
    [EventMethod] void SelectEula() => Hub.OnSelectEula();
    [EventMethod] void SelectPrivacyPolicy() => Hub.OnSelectPrivacyPolicy();
    [EventMethod] void SelectLicense() => Hub.OnSelectLicense();
    [EventMethod] void SelectCredit() => Hub.OnSelectCredit();
}
