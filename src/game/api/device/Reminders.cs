namespace Quillmoor.Api;

/// <summary>Something to tell the player at a time to come (UTC), in the language that they speak by then.</summary>
public sealed record Reminder(string Kind, [TextKey] string TitleKey, [TextKey] string BodyKey, DateTime FireTime)
{
    public string Title => Texts.Get(TitleKey);
    public string Body => Texts.Get(BodyKey);
}

/// <summary>Shows reminders outside the game's picture. The program provides it when it has a window.</summary>
public interface IReminderDisplay
{
    /// <summary>Not to a player who is looking at the game: then it says no.</summary>
    bool TryShow(Reminder reminder);

    void Clear();
}

/// <summary>Waits for the reminders' times. No service of a desktop does that for us, so they ring only while the game runs.</summary>
sealed class Reminders : IFrameSystem
{
    readonly List<Reminder> scheduled = [], untold = [];

    public Phase Phase => Phase.Updates;

    public void Schedule(Reminder reminder)
    {
        Cancel(reminder.Kind);
        scheduled.Add(reminder);
    }

    public void Cancel(string kind)
    {
        scheduled.RemoveAll(reminder => reminder.Kind == kind);
        untold.RemoveAll(reminder => reminder.Kind == kind);
    }

    /// <summary>Whether the time of one has come that nobody outside the game could show: the game tells it itself.</summary>
    public bool AnyUntold => untold.Count > 0;

    public bool IsUntold(string kind) => untold.Exists(reminder => reminder.Kind == kind);

    public Reminder TakeUntold()
    {
        var next = untold[0];
        untold.RemoveAt(0);
        return next;
    }

    public void Step()
    {
        while (scheduled.Find(static reminder => reminder.FireTime <= Time.UtcNow) is { } due)
        {
            scheduled.Remove(due);
            GlobalCoroutine.Instance.StartCoroutine(TellUnlessPutOff(due));
        }
    }

    // Another device may have spent the stamina, or hatched the egg. Then it is due later.
    IEnumerator TellUnlessPutOff(Reminder due)
    {
        if (Caches.User.User.id != 0)
            yield return new UserGetInfoApi { IsSilent = true }.SendRequest(_ => LocalNotificationWrapper.Renew());
        if (scheduled.Exists(later => later.Kind == due.Kind)) yield break;

        Log.Info($"Reminder: {due.Title}");
        if (Stage.Find<IReminderDisplay>()?.TryShow(due) is not true) untold.Add(due);
    }
}
