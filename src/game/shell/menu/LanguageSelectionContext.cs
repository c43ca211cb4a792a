namespace Quillmoor.Shell;

/// <summary>Asks whether to change the language, which belongs to the player's profile, and builds the home anew in it.</summary>
public sealed partial class LanguageSelectionContext : Context
{
    [PropertyName] public partial string Text { get; set; } = "";
    [PropertyName] public partial bool ToJapanese { get; set; }

    public static void Ask(LanguageType language)
    {
        AnalyticsEvents.ChangeLanguage(language);
        bool toJapanese = language == LanguageType.Ja;
        Hub.OverContentParent.OpenWindow(new LanguageSelectionContext
        {
            Text = Texts.Get(toJapanese ? ShellTexts.ToJapaneseQuestion : ShellTexts.ToEnglishQuestion),
            ToJapanese = toJapanese,
        });
    }

    [EventMethod]
    void SelectOK()
    {
        Close();
        var language = ToJapanese ? LanguageType.Ja : LanguageType.En;
        Hub.Leave(() => GlobalCoroutine.Run(OnLanguageSelectionProcess(language, () =>
        {
            Hub.CloseMenu();
            Hub.GoTo(SceneType.MainMenu);
        })));
    }

    [EventMethod] void SelectCancel() => Close();

    static IEnumerator OnLanguageSelectionProcess(LanguageType language, Action callback)
    {
        yield return UserChangeProfileApi.To(language).SendConnecting();

        // Also after a refusal, which the player has been told of: the home then comes back in the old language.
        callback();
    }
}
