using System.Diagnostics;
using Quillmoor.Api;
using Quillmoor.DataBind;
using Quillmoor.Engine;
using Quillmoor.Screens;
using Quillmoor.Server;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>The game in its window, with its own server unless it is told of another.</summary>
sealed class RunCommand(CommandLine line)
{
    // The title makes its calls one after another, and each answer waits for the next frame.
    const int StartFrameRate = 500;
    const float LongestHurry = 3;

    static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(2);

    readonly string? otherServer = line.WebAddress("--server");
    readonly string? language = line.Choice("--language", Launch.Languages);
    readonly string? page = line.Option("--open");
    readonly string? home = line.Option("--data");
    readonly string? link = line.Option("--link");
    readonly bool isForDevelopers = line.Flag("--dev");
    readonly Account account = line.Choice("--account", "new", "veteran") == "veteran" ? Account.Veteran : Account.New;
    readonly InProcessHandler inProcess = new();
    Task<InstallationKeys>? keys;
    bool hasReachedTitle;

    public static int Run(CommandLine line) => Run(line, afterFrame: _ => { });

    public static int Run(CommandLine line, Action<GameWindow> afterFrame)
    {
        var command = new RunCommand(line);
        line.End();
        return command.Run(afterFrame);
    }

    GameSettings Settings => field ??= SettingsFile.Read(AppContext.BaseDirectory) with { IsForDevelopers = isForDevelopers };

    bool IsTitleGettingReady =>
        page is null && Time.UnscaledElapsed < LongestHurry && SceneLoader.Current is null or TitleScene { IsStarted: false };

    int Run(Action<GameWindow> afterFrame)
    {
        var all = home is null ? Folders.OfSystem(Launch.Title) : Folders.Under(home);
        var folders = all.Sub(ProfileName(all));
        Machine.KeepPrivate(folders.Data);
        try
        {
            using var onlyCopy = FolderLock.Take(folders.Data);
            using var log = new LogFile(folders.Data);
            PlayAndLogFailure(folders, afterFrame);
            return 0;
        }
        catch (Exception trouble) when (IsStartFailure(trouble))
        {
            ErrorOutput.WriteLine($"The game can't go on: {trouble.Message}");
            StartFailure.Show(trouble, folders.Data, language ?? PlayerLanguage.ChosenIn(folders.Data) ?? Machine.Language);
            return 1;
        }
    }

    /// <summary>Before the title that is everything but a wrong command and a missing display, which only a console can tell of.</summary>
    bool IsStartFailure(Exception trouble) =>
        StartFailure.IsOfFiles(trouble) || (!hasReachedTitle && trouble is not (UsageException or WindowException));

    void PlayAndLogFailure(Folders folders, Action<GameWindow> afterFrame)
    {
        try
        {
            Play(folders, afterFrame);
        }
        catch (Exception trouble) when (IsStartFailure(trouble) || trouble is WindowException)
        {
            Log.Warning($"The game can't start. {trouble}");
            throw;
        }
    }

    void Play(Folders folders, Action<GameWindow> afterFrame)
    {
        ProgramFiles.RequireAll(folders.ReadOnly);

        // While the window opens, a core has nothing to do.
        if (otherServer is null) keys = InstallationKeys.Prepare(Launch.ServerFolderOf(folders));
        var platform = Machine.PlatformFor(folders, language ?? Machine.Language) with
        {
            Http = inProcess,
            OpenLink = OpenLink,
            StartLink = link,
        };

        // It outlives all that has to be saved: a terminal that closes says so twice.
        Stage? playing = null;
        using var signals = new StopSignals(() => playing?.Quit());

        // The server outlives the game, whose last calls it may still be answering.
        var starting = new Task<LocalServer?>(() => otherServer is null ? LocalServer.Start(ServerSettingsFor(platform)) : null);
        try
        {
            using var stage = playing = new Stage(platform);
            if (page is null) Boot.ReadFirstPicture();
            using var window = new GameWindow(stage, Launch.Title);
            if (page is null) Boot.ShowFirstPicture();
            Frame();
            HurryToTitle(window, starting, Frame);

            // The player reads the title's note now, and waits for none of these.
            Boot.LoadClasses();
            WindowDressing.SetIcon(window);
            ViewWatcher.Start();
            while (window.IsOpen) Frame();

            var leaving = Boot.Leave();
            for (var patience = Stopwatch.StartNew(); leaving is { IsDone: false } && patience.Elapsed < LongestFarewell;) Frame();

            void Frame()
            {
                window.Frame(stage.Step);
                afterFrame(window);
            }
        }
        finally
        {
            if (starting.IsCompletedSuccessfully) starting.Result?.Dispose();
            inProcess.Server?.Dispose();
        }
    }

    /// <summary>Behind the first picture: starts the server, and the game as soon as that answers.</summary>
    void HurryToTitle(GameWindow window, Task<LocalServer?> server, Action frame)
    {
        // Only now: loading the web server would hold up the first picture, behind which it has time enough.
        server.Start();
        if (language is not null) PlayerLanguage.Chosen = Launch.LanguageOf(language);
        Boot.ReadViews();
        if (page is null) Boot.ReadTitlePictures();
        WindowDressing.Furnish(window);
        Boot.Prepare();
        // The server is asked for this account as soon as it answers.
        _ = SaveData.Instance.UserData;
        window.FrameRate = StartFrameRate;
        while (window.IsOpen && !server.IsCompleted) frame();
        Begin(server.GetAwaiter().GetResult());
        window.CoveredEdges = new Insets(0, Settings.CoveredTop, 0, Settings.CoveredBottom);
        while (window.IsOpen && IsTitleGettingReady) frame();
        window.FrameRate = null;
        hasReachedTitle = true;
    }

    ServerSettings ServerSettingsFor(Platform platform) =>
        Launch.ServerSettingsFor(platform) with
        {
            PasswordPrefix = Settings.PasswordPrefix,
            IsForDevelopers = isForDevelopers,
            Keys = keys,
        };

    void Begin(LocalServer? server)
    {
        if (server is not null)
        {
            if (account == Account.Veteran) Launch.HandOverVeteran(server);
            inProcess.Server = SavedGame.Match(server, ServerSettingsFor(Stage.Current.Platform));
        }
        Launch.Game(Settings, inProcess.Server?.Address ?? otherServer ?? "", page);
    }

    void OpenLink(Uri address)
    {
        if (address is { IsLoopback: true, IsFile: false }) inProcess.Server?.Open();
        if (!Machine.OpenInBrowser(address)) ShellServices.Open(new ErrorDialogParameter { text = Texts.Get("NO_BROWSER") });
    }

    /// <summary>Each account, and each other server, has preferences and a cache of its own.</summary>
    string ProfileName(Folders all)
    {
        if (otherServer is null) return account.ToString().ToLowerInvariant();
        if (account == Account.Veteran) throw new UsageException("The veteran lives on the game's own server only.");

        // This computer has several names. Whichever was used first, its profile serves for all.
        var address = new Uri(otherServer);
        string[] hosts = address.IsLoopback ? [address.IdnHost, "127.0.0.1", "localhost", "::1"] : [address.IdnHost];
        string[] names = Array.ConvertAll(hosts, host => $"{host.Replace(':', '-')}-{address.Port}");
        return Array.Find(names, name => Directory.Exists(all.Sub(name).Data)) ?? names[0];
    }
}
