using Quillmoor.Api;
using Quillmoor.DataBind;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>The game in its window.</summary>
static class RunCommand
{
    public static int Run(CommandLine line)
    {
        string? language = line.Option("--language");
        string? page = line.Option("--open");
        var folders = line.Option("--data") is { } chosen ? Folders.Under(chosen) : Folders.OfSystem(Launch.Title);
        line.End();

        using var log = new LogFile(folders.Data);
        using var stage = new Stage(Machine.PlatformFor(folders, language ?? Machine.Language));
        using var window = new GameWindow(stage, Launch.Title);
        Stage.Provide<IReminderDisplay>(new WindowReminders(window));
        Launch.Game(page);
        ViewWatcher.Start();
        window.Run();
        return 0;
    }
}
