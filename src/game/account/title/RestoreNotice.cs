namespace Quillmoor.Screens;

/// <summary>Tells the player, once and before the start button, which of their files was damaged and what has been done about it.</summary>
public sealed class RestoreNotice : Singleton<RestoreNotice>
{
    /// <summary>When the copy was made from which the game's own server has had to start.</summary>
    public DateTime? SavedGameFrom { get; set; }

    /// <summary>Whether that server has had to mend or drop single records, or lacks the latest.</summary>
    public bool IsPartlyMended { get; set; }

    /// <summary>Whether that server knows nothing of the account that this device logs in to.</summary>
    public bool IsAccountMissing { get; set; }

    public IEnumerator Show()
    {
        bool isGameWhole = SavedGameFrom is null && !IsPartlyMended && !IsAccountMissing;
        if (SavedGameFrom is { } copied)
        {
            SavedGameFrom = null;
            yield return Tell(Texts.Format("RESTORED_SAVED_GAME", Age(Time.UtcNow - copied)));
        }
        if (IsPartlyMended)
        {
            IsPartlyMended = false;
            yield return Tell(Texts.Get("RESTORED_IN_PART"), "RESTORED_IN_PART_TITLE");
        }
        if (Repairs.Current.HasUsedCopy)
        {
            Repairs.Current.HasUsedCopy = false;
            yield return Tell(isGameWhole ? Texts.Get("RESTORED_SETTINGS") : Texts.Get("RESTORED_SETTINGS_TOO"));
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

    static IWait Tell(string text, [TextKey] string title = "RESTORED_TITLE") =>
        Hub.OpenCommonDialog(new() { title = Texts.Get(title), text = text, isTrouble = true });

    // An age, not a date: before the login the game does not know the player's time zone.
    static string Age(TimeSpan age) =>
        age.TotalDays >= 2 ? Texts.Format("RESTORED_DAYS", age.Days)
        : age.TotalHours >= 2 ? Texts.Format("RESTORED_HOURS", (int)age.TotalHours)
        : Texts.Format("RESTORED_MINUTES", Math.Max(2, (int)age.TotalMinutes));
}
