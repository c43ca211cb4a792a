using Quillmoor.Api;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>What the player's window has beside the game: an icon, and reminders in its title bar.</summary>
static class WindowDressing
{
    public static void Furnish(GameWindow window) => Stage.Provide<IReminderDisplay>(new TitleBarReminders(window));

    public static void SetIcon(GameWindow window)
    {
        try
        {
            window.SetIcon(File.ReadAllBytes(PictureFile("title/icon")));
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The window stays without its icon: {trouble.Message}");
        }
    }

    static string PictureFile(string name) => Path.Combine(Stage.Current.Platform.Folders.ReadOnly, "packed", "builtin", $"{name}.png");

    /// <summary>A reminder stands in the title bar, and makes the window ask for attention.</summary>
    sealed class TitleBarReminders(GameWindow window) : IReminderDisplay
    {
        public bool TryShow(Reminder reminder) => window.Announce($"{reminder.Title} – {reminder.Body}");

        public void Clear() => window.Announce(null);
    }
}
