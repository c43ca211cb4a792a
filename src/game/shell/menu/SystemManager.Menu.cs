namespace Quillmoor.Shell;

public sealed partial class SystemManager
{
    readonly HelpPage help = new();

    public HumbergerContext Humberger { get; } = new();

    /// <summary>Opens the side menu, or closes it.</summary>
    public void OnSelectHumberger()
    {
        Header.IsHumberger = !Header.IsHumberger;
        if (Header.IsHumberger) Humberger.Open();
        else Humberger.Close();
    }

    public void CloseMenu()
    {
        Humberger.Close();
        Header.IsHumberger = false;
    }

    public void OnSelectUser() => Leave(SceneType.Profile);

    public void OnSelectWallet() => Leave(SceneType.Wallet);

    public void OnSelectHelp() => help.ShowHelp();

    public void OnSelectLanguage_En() => LanguageSelectionContext.Ask(LanguageType.En);

    public void OnSelectLanguage_Ja() => LanguageSelectionContext.Ask(LanguageType.Ja);
}
