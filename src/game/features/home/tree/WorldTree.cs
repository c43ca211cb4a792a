using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Counts down to the world tree's next egg, fetches it when it is ready, and offers the item that saves the wait.</summary>
sealed class WorldTree(MainMenuContext home, HatchReport report)
{
    const int FramesBetweenItemChecks = 10;

    readonly ParsedTime readyAt = new();
    long shownSeconds = -1;
    bool wasReady;

    /// <summary>Shows the same countdown as the home.</summary>
    public WorldTreeEggDataContext? Window { get; set; }

    DateTime? ReadyAt => readyAt.Of(User.User.normalEggEndIncubateAt);

    public static string Countdown(TimeSpan left) =>
        left > TimeSpan.Zero ? $"{left.Hours}:{left.Minutes:00}:{left.Seconds:00}" : "0:00:00";

    public void Update()
    {
        ShowCountdown();
        if (Time.FrameCount % FramesBetweenItemChecks == 0) home.HasRaremonEggItem = User.GetHasRaremonEggItem();
        if (home.HasRaremonEgg && !wasReady && ReadyAt is not null) report.FetchEggs();
        wasReady = home.HasRaremonEgg;
    }

    public void ShowCountdown()
    {
        var left = ReadyAt - Time.UtcNow ?? TimeSpan.MinValue;
        home.HasRaremonEgg = left < TimeSpan.Zero;

        long seconds = Math.Max(0, (long)left.TotalSeconds);
        if (seconds != shownSeconds) (shownSeconds, home.EggTimer) = (seconds, Countdown(left));
        if (Window is not null) (Window.HasRaremonEgg, Window.EggTimer) = (home.HasRaremonEgg, home.EggTimer);
    }
}
