namespace Quillmoor.Api;

/// <summary>The language in which the game speaks.</summary>
public static class PlayerLanguage
{
    public const string PreferenceKey = "UserLanguage";

    const int JapanHoursAhead = 9;

    /// <summary>The player's language; until the server has told it, the one last chosen on this device.</summary>
    public static LanguageType Current => OfPlayer != 0 ? OfPlayer : Chosen;

    /// <summary>The language last chosen on this device, whoever plays.</summary>
    public static LanguageType Chosen
    {
        get => Preferences.GetInt(PreferenceKey, (int)OfDevice) == (int)LanguageType.Ja ? LanguageType.Ja : LanguageType.En;
        set => Preferences.SaveInt(PreferenceKey, (int)value);
    }

    public static LanguageType OfDevice => Stage.Current.Platform.Device.Language == "ja" ? LanguageType.Ja : LanguageType.En;

    /// <summary>For a profile that can't be opened: what <see cref="Chosen"/> was there, as a device's language. Null if nobody can tell.</summary>
    public static string? ChosenIn(string folder) => Preferences.PeekInt(folder, PreferenceKey) switch
    {
        (int)LanguageType.Ja => "ja",
        (int)LanguageType.En => "en",
        _ => null,
    };

    /// <summary>How far the times that the player is shown are ahead of UTC.</summary>
    public static int HoursAhead => OfPlayer == LanguageType.Ja ? JapanHoursAhead : 0;

    /// <summary>0 until the server has told it. What has been chosen on this device then holds: another may speak another language.</summary>
    internal static LanguageType OfPlayer =>
        Caches.User.User.CastLangType is var told && (told == 0 || !Preferences.HasKey(PreferenceKey)) ? told : Chosen;

    /// <summary>
    /// Has the server write in this device's language, too: it may have been chosen at the title, before the player was known.
    /// </summary>
    public static IEnumerator Tell(bool isSilent)
    {
        if (!Preferences.HasKey(PreferenceKey) || (int)Chosen == Caches.User.User.langType) yield break;
        var change = UserChangeProfileApi.To(Chosen);
        change.IsSilent = isSilent;
        yield return change.SendRequest();
    }

    public static string Pick(string japanese, string english) => Current == LanguageType.Ja ? japanese : english;

    /// <summary>Like <see cref="Pick"/>, for a row's text that may have several lines.</summary>
    public static string PickLines(string japanese, string english) => Pick(japanese, english).Replace("<NewLine>", "\n");

    /// <summary>The name of the player's variant of a picture that has words in it; empty if there is no picture.</summary>
    public static string AssetVariant(string assetName) => assetName == "" ? "" : assetName + Pick("_jp", "_en");

    /// <summary>The time to show for one in UTC.</summary>
    public static DateTime ToLanguageTime(this DateTime utc) => DateTime.SpecifyKind(utc.AddHours(HoursAhead), DateTimeKind.Unspecified);
}
