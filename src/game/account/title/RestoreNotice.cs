namespace Quillmoor.Screens;

/// <summary>Tells the player, once and before the start button, that a damaged file has been replaced by its spare copy.</summary>
public sealed class RestoreNotice : Singleton<RestoreNotice>
{
    /// <summary>When the copy was made from which the game's own server has had to start.</summary>
    public DateTime? SavedGameFrom { get; set; }

    public IEnumerator Show()
    {
        if (SavedGameFrom is { } copied)
        {
            SavedGameFrom = null;
            yield return Tell(Texts.Format("RESTORED_SAVED_GAME", Age(Time.UtcNow - copied)));
        }
        if (SpareCopies.Current.WasUsed)
        {
            SpareCopies.Current.WasUsed = false;
            yield return Tell(Texts.Get("RESTORED_SETTINGS"));
        }
    }

    static IWait Tell(string text) => Hub.OpenCommonDialog(new() { title = Texts.Get("RESTORED_TITLE"), text = text });

    // An age, not a date: before the login the game does not know the player's time zone.
    static string Age(TimeSpan age) =>
        age.TotalDays >= 2 ? Texts.Format("RESTORED_DAYS", age.Days)
        : age.TotalHours >= 2 ? Texts.Format("RESTORED_HOURS", (int)age.TotalHours)
        : Texts.Format("RESTORED_MINUTES", Math.Max(2, (int)age.TotalMinutes));
}
