namespace Quillmoor.Api;

/// <summary>The language of the player's record. Unlike <see cref="PlayerLanguage"/>, it takes an unknown player for Japanese.</summary>
[UnusedByGame]
public static class LanguageChecker
{
    public static LanguageType GetCurrentLanguageType() => IsEnglish() ? LanguageType.En : LanguageType.Ja;

    public static bool IsEnglish() => PlayerLanguage.OfPlayer == LanguageType.En;

    public static bool IsJapanese() => !IsEnglish();
}
