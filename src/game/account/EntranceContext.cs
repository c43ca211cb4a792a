/*
 * Holds the language, version and menu values that a view binds to, and turns the view's named
 * events into changes of them. Both language buttons go through Speak, which stores the choice and
 * then moves the flag; the link buttons only open something and leave the values alone.
 */
namespace Quillmoor.Screens;

/// <summary>What the title and the login menu both offer: the two languages, and a little menu with the pages about the game.</summary>
public abstract partial class EntranceContext : Context
{
    [PropertyName] public partial bool IsJapanese { get; set; } = PlayerLanguage.Chosen == LanguageType.Ja;
    [PropertyName] public partial string VersionText { get; set; } = $"v{VersionManager.AppVersion}";
    [PropertyName] public partial bool IsMenuOpen { get; set; }

    [EventMethod("SelectJapanese")] void OnChangeToJapanese() => Speak(LanguageType.Ja);
    [EventMethod("SelectEnglish")] void OnChangeToEnglish() => Speak(LanguageType.En);
    [EventMethod] void OpenMenu() => IsMenuOpen = true;
    [EventMethod] void CloseMenu() => IsMenuOpen = false;
    [EventMethod("SelectContact")] void OnContact() => Hub.OnSelectContact();
    [EventMethod("SelectTwitter")] void OnTwitter() => ApplicationExtensions.OpenURL(Links.SocialPageIn(PlayerLanguage.Chosen));
    [EventMethod("SelectMedium")] void OnMedium() => ApplicationExtensions.OpenURL(Links.Blog);

    /// <summary>
    /// IsJapanese reads the stored choice once, at construction, so it has to be set here again or
    /// it would keep the old language.
    /// </summary>
    void Speak(LanguageType language)
    {
        PlayerLanguage.Chosen = language;
        IsJapanese = language == LanguageType.Ja;
    }
}
