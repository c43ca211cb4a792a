namespace Quillmoor.Api;

/// <summary>The language in which the game speaks.</summary>
public static class PlayerLanguage
{
    public const string PreferenceKey = "UserLanguage";

    public static LanguageType Current => (LanguageType)Preferences.GetInt(PreferenceKey, (int)OfDevice);

    public static LanguageType OfDevice => Stage.Current.Platform.Device.Language == "ja" ? LanguageType.Ja : LanguageType.En;
}
