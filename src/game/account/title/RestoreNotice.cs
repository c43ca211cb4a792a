namespace Quillmoor.Screens;

/// <summary>Tells the player, before the start button, which of their files was damaged and what has been done about it.</summary>
public sealed class RestoreNotice : Singleton<RestoreNotice>
{
    // Preferences, as only the start that mends something knows of it, and the game may be closed before the player has read it.
    const string CopyOfGame = "UntoldCopyOfGame";
    const string MendedGame = "UntoldMendedGame";
    const string CopyOfSettings = "UntoldCopyOfSettings";

    /// <summary>Whether the game's own server knows nothing of the account that this device logs in to.</summary>
    public bool IsAccountMissing { get; set; }

    /// <summary>Keeps in mind what the player has to be told, until they have read it.</summary>
    /// <param name="savedGameFrom">When the copy was made from which the game's own server has had to start.</param>
    /// <param name="isPartlyMended">Whether that server has had to mend or drop single records, or lacks the latest.</param>
    public static void Note(DateTime? savedGameFrom = null, bool isPartlyMended = false)
    {
        if (savedGameFrom is { } copied) Preferences.SetString(CopyOfGame, WireTime.Format(copied));
        if (isPartlyMended) Preferences.SetInt(MendedGame, 1);
        if (Repairs.Current.HasUsedCopy) Preferences.SetInt(CopyOfSettings, 1);
        Repairs.Current.HasUsedCopy = false;
        Preferences.Save();
    }

    public IEnumerator Show()
    {
        Note();
        bool isGameWhole = !Preferences.HasKey(CopyOfGame) && !Preferences.HasKey(MendedGame) && !IsAccountMissing;
        if (WireTime.Parse(Preferences.GetString(CopyOfGame)) is { } copied)
        {
            yield return Tell(Texts.Format("RESTORED_SAVED_GAME", Age(Time.UtcNow - copied)));
            Forget(CopyOfGame);
        }
        if (Preferences.HasKey(MendedGame))
        {
            yield return Tell(Texts.Get("RESTORED_IN_PART"), "RESTORED_IN_PART_TITLE");
            Forget(MendedGame);
        }
        if (Preferences.HasKey(CopyOfSettings))
        {
            yield return Tell(isGameWhole ? Texts.Get("RESTORED_SETTINGS") : Texts.Get("RESTORED_SETTINGS_TOO"));
            Forget(CopyOfSettings);
        }
        if (Repairs.Current.HasLackedCopy)
        {
            Repairs.Current.HasLackedCopy = false;
            bool isLoginLost = SaveData.Instance.UserData.PrivateKeys.Length == 0 && !IsAccountMissing;
            if (isLoginLost) yield return Tell(Texts.Get("LOGIN_LOST"), "LOGIN_LOST_TITLE");
        }
        if (IsAccountMissing)
        {
            IsAccountMissing = false;
            string text = $"{Texts.Get("ACCOUNT_MISSING")}\n{Stage.Current.Platform.Folders.Data}";
            if (!DataDeletion.IsPending) yield return Tell(text, "ACCOUNT_MISSING_TITLE");
        }
    }

    static void Forget(string key)
    {
        Preferences.DeleteKey(key);
        Preferences.Save();
    }

    static IWait Tell(string text, [TextKey] string title = "RESTORED_TITLE") =>
        Hub.OpenCommonDialog(new() { title = Texts.Get(title), text = text, isTrouble = true });

    // An age, not a date: before the login the game does not know the player's time zone.
    static string Age(TimeSpan age) =>
        age.TotalDays >= 2 ? Texts.Format("RESTORED_DAYS", age.Days)
        : age.TotalHours >= 2 ? Texts.Format("RESTORED_HOURS", (int)age.TotalHours)
        : Texts.Format("RESTORED_MINUTES", Math.Max(2, (int)age.TotalMinutes));
}
