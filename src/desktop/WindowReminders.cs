using Quillmoor.Api;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>Shows a reminder in the window's title, where a player who is busy with something else sees it in the task bar.</summary>
sealed class WindowReminders(GameWindow window) : IReminderDisplay
{
    public void Show(Reminder reminder)
    {
        window.SetTitle($"{Launch.Title}: {reminder.Body}");
        window.AskForAttention();
    }

    public void Clear() => window.SetTitle(Launch.Title);
}
