namespace Quillmoor.Api;

/// <summary>Something to tell the player at a time to come (UTC).</summary>
public sealed record Reminder(string Kind, string Title, string Body, DateTime FireTime);

/// <summary>Shows reminders outside the game's picture. The program provides it when it has a window.</summary>
public interface IReminderDisplay
{
    void Show(Reminder reminder);
    void Clear();
}

/// <summary>Waits for the reminders' times. No service of a desktop does that for us, so they ring only while the game runs.</summary>
sealed class Reminders : IFrameSystem
{
    readonly List<Reminder> scheduled = [];

    public Phase Phase => Phase.Updates;

    public void Schedule(Reminder reminder)
    {
        Cancel(reminder.Kind);
        scheduled.Add(reminder);
    }

    public void Cancel(string kind) => scheduled.RemoveAll(reminder => reminder.Kind == kind);

    public void Step()
    {
        while (scheduled.Find(static reminder => reminder.FireTime <= Time.UtcNow) is { } due)
        {
            scheduled.Remove(due);
            Log.Info($"Reminder: {due.Title}");
            Stage.Find<IReminderDisplay>()?.Show(due);
        }
    }
}
