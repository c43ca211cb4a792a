using System.Collections.Concurrent;
using Quillmoor.Api;
using Quillmoor.Engine;
using Quillmoor.Server;
using Quillmoor.Storage;

namespace Quillmoor.Desktop;

enum Showing { Unseen, InWindow, InWindowAtFullSpeed }

/// <summary>
/// The whole game in a sandbox, with a hand to play it. Plays run on it, and so may any test that needs more than a play can say.
/// </summary>
sealed class TestGame : IDisposable
{
    /// <summary>How long, in game time, a step waits for what it needs.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(40);

    // A play of many hours notes some hundred thousand lines.
    const int MostNoted = 20_000;

    // The first server's: to find the primes of new ones takes some tenths of a second.
    static readonly ConcurrentDictionary<string, byte[]> KnownKeys = [];

    readonly ConcurrentQueue<LogEntry> log = new();
    readonly ConcurrentQueue<string> refusals = new();
    readonly PlaySetup setup;
    readonly Sandbox sandbox;
    readonly Showing showing;
    readonly ServerSettings serverSettings;
    readonly string serverAddress;
    readonly InProcessHandler inProcess = new();
    CoverWatch covers = new();
    GameWindow? window;
    LogEntry? fault;
    Platform? otherMachine;
    int machines;

    public TestGame(PlaySetup setup, Showing showing = Showing.Unseen)
    {
        this.setup = setup;
        this.showing = showing;
        SparingPictures.WaitUntilDrawn = showing == Showing.Unseen;
        DiskFlush.IsNeeded = setup.Home is not null;
        sandbox = new Sandbox(Arranged, setup.Date);
        Log.Written += Note;
        sandbox.Ending += End;
        Hand = new Hand(this);
        Camera = new Camera(this, setup.Languages[0]);
        Agreement = new Agreement(this);
        PriceTags = new PriceTags(this);

        serverSettings = Launch.ServerSettingsFor(Stage.Current.Platform) with
        {
            Report = fault => Log.Exception(new InvalidOperationException(fault)),
            Refused = refusals.Enqueue,
            IsForDevelopers = setup.IsForDevelopers,
        };
        if (setup.OtherServer is null) StartFirstServer();
        serverAddress = setup.OtherServer ?? Server.Address;
        serverSettings = serverSettings with { Port = new Uri(serverAddress).Port };
        if (setup.Account == Account.Veteran) Launch.HandOverVeteran(Server);
        MatchServer();
        Open();
    }

    public LocalServer Server => inProcess.Server ?? throw new PlayFailure("The play's own server is not running.");

    /// <summary>Whether the play has a server of its own, and no developer who gives the player things.</summary>
    public bool IsServed => inProcess.Server is not null && !setup.IsForDevelopers;

    public Hand Hand { get; }
    public Camera Camera { get; }
    public Agreement Agreement { get; }
    public PriceTags PriceTags { get; }

    /// <summary>Whether each frame is held against what the server has stored. Only the lines of a play may change that then.</summary>
    public bool IsWatched { get; init; }

    /// <summary>Where the last link has led.</summary>
    public string BrowserAddress { get; private set; } = "";

    /// <summary>How many requests the server may yet refuse, because of what the game can't know.</summary>
    public int ExpectedRefusals { get; set; }

    public IEnumerable<LogEntry> Logged => log;

    /// <summary>The books as a play has last noted them.</summary>
    public AutoPlayAudit Audit
    {
        get => field ?? throw new PlayFailure("Say 'note the books' first.");
        set;
    }

    /// <summary>The page as a play has last noted it.</summary>
    public Impression Impression
    {
        get => field ?? throw new PlayFailure("Say 'note the page' first.");
        set;
    }

    public static TestGame Start(Account account = Account.New) => new(new PlaySetup { Account = account });

    /// <summary>Does what these lines of a play say.</summary>
    public void Do(params string[] lines)
    {
        foreach (string line in lines) Play.ReadStep(line)(this);
    }

    /// <summary>From the first picture through the day's greetings, for a player whose key is saved.</summary>
    public void GoHome() => Do("tap Splash if there", "tap Start", "wait for Quest", "tap Greeting until it is gone");

    /// <summary>Opens the veteran's account on another device as well, which does only what it is told.</summary>
    public PlainClient OpenOtherDevice()
    {
        Server.Open();
        var other = new PlainClient(Server.Address) { Device = "the other device" };
        other.LogIn(Server.Veteran().PrivateKey);
        return other;
    }

    /// <exception cref="PlayFailure">The game has thrown, or asked for a text or picture that doesn't exist.</exception>
    public void Steps(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            if (window is null) sandbox.Steps();
            else window.Frame(_ => sandbox.Steps());
            if (window is { IsOpen: false }) throw new PlayFailure("The window has been closed.");
            if (fault is not null)
                throw new PlayFailure(fault.Exception is { } thrown ? $"The game has thrown {thrown}" : fault.Message);
            if (!IsWatched) continue;
            NoticeRefusals();
            Agreement.Watch();
            PriceTags.Watch();
            covers.Watch();
        }
    }

    public void Wait(TimeSpan time)
    {
        for (var end = sandbox.Clock.GetUtcNow() + time; sandbox.Clock.GetUtcNow() < end;) Steps();
    }

    /// <summary>Moves the date on, with no frames between.</summary>
    public void Skip(TimeSpan time)
    {
        sandbox.Clock.Advance(time);
        Steps();
    }

    public void WaitFor(Target target, TimeSpan? patience = null) => WaitUntil($"{target} to show", () => Eyes.See(target), patience);

    /// <summary>Insists on all that a thing shows: words, pictures and gauges.</summary>
    public void Read(Target target, string expected)
    {
        WaitFor(target);
        Camera.Settle();
        string found = Eyes.Choose(target, Renderer.Current.Shows) is { } thing ? Impression.ReadOut(thing) : "";
        if (found != expected) throw new Misreading(found);
    }

    public void WaitUntil(string what, Func<bool> condition, TimeSpan? patience = null)
    {
        var end = sandbox.Clock.GetUtcNow() + (patience ?? Patience);
        while (!condition())
        {
            if (sandbox.Clock.GetUtcNow() > end)
                throw new PlayFailure($"Waited {(patience ?? Patience).TotalSeconds} s in vain for {what}.");
            // Looking costs far more than a frame, and no player looks thirty times a second.
            Steps(3);
        }
    }

    /// <summary>Ends the game wherever it is and starts it again: with what it has saved, or with nothing but the same server.</summary>
    public void Restart(bool onNewMachine = false)
    {
        window?.Dispose();
        sandbox.Restart(platform => onNewMachine ? NewMachine(platform) : platform);
        Open();
    }

    /// <summary>Starts the game again on a machine whose clock is wrong. The server's is right.</summary>
    public void RestartWithClock(TimeSpan ahead)
    {
        window?.Dispose();
        sandbox.Restart(platform => platform with { Clock = new WrongClock(sandbox.Clock, ahead) });
        Open();
    }

    /// <summary>Takes turns between two machines on one server; the second begins empty. What was copied comes along.</summary>
    public void ChangeMachines()
    {
        string copied = Clipboard.Text;
        window?.Dispose();
        sandbox.Restart(left =>
        {
            var next = otherMachine ?? NewMachine(left);
            otherMachine = left;
            return next;
        });
        Open();
        Clipboard.Text = copied;
    }

    /// <summary>Ends game and server, does that to the files of the data folder that fit the pattern, and starts both again.</summary>
    public void RestartAfter(Action<string> damage, string pattern)
    {
        window?.Dispose();
        sandbox.Restart(platform =>
        {
            StopServer();
            foreach (string file in Directory.GetFiles(platform.Folders.Data, pattern)) damage(file);
            return platform;
        });
        StartServer();
        MatchServer();
        Open();
    }

    public void StopServer()
    {
        inProcess.Server?.Dispose();
        inProcess.Server = null;
    }

    public void StartServer() => inProcess.Server ??= LocalServer.Start(serverSettings);

    public void Dispose() => sandbox.Dispose();

    void End()
    {
        window?.Dispose();
        StopServer();
        Log.Written -= Note;
    }

    void StartFirstServer()
    {
        string folder = Directory.CreateDirectory(Path.Combine(serverSettings.DataFolder, "keys")).FullName;
        if (Directory.GetFiles(folder).Length == 0)
        {
            foreach (var (name, key) in KnownKeys) File.WriteAllBytes(Path.Combine(folder, name), key);
        }
        StartServer();
        foreach (string file in Directory.GetFiles(folder, "*.pem")) KnownKeys.TryAdd(Path.GetFileName(file), File.ReadAllBytes(file));
    }

    Platform Arranged(Platform plain) => plain with
    {
        Seed = setup.Seed,
        Device = plain.Device with { Language = setup.Languages[0] },
        Folders = setup.Home is null ? plain.Folders : Folders.Under(setup.Home),
        OpenLink = address => BrowserAddress = address.AbsoluteUri,
        Http = inProcess,
    };

    Platform NewMachine(Platform old)
    {
        string name = $"machine-{++machines}";
        return old with { Folders = old.Folders.Sub(name), Device = old.Device with { Id = name }, Seed = old.Seed + 1 };
    }

    void NoticeRefusals()
    {
        if (!refusals.TryDequeue(out string? refusal)) return;
        if (ExpectedRefusals == 0) throw new PlayFailure($"The player was let do what the server refuses: {refusal}");
        ExpectedRefusals--;
    }

    void MatchServer()
    {
        if (inProcess.Server is { } server) inProcess.Server = SavedGame.Match(server, serverSettings);
    }

    void Open()
    {
        covers = new CoverWatch();
        window = showing == Showing.Unseen ? null : new GameWindow(Stage.Current, Launch.Title) { IsPaced = showing == Showing.InWindow };
        if (window is null && setup.Window is var (width, height)) Canvas.Current.Resize(width, height, setup.CoveredEdges);

        setup.Recorder?.Attach();

        // As in a real start, the game doesn't know the address yet: so a play shows what asks for it too early.
        Boot.Prepare();
        Launch.Game(new GameSettings { IsForDevelopers = setup.IsForDevelopers }, serverAddress, setup.Page);
    }

    void Note(LogEntry entry)
    {
        log.Enqueue(entry);
        if (log.Count > MostNoted) log.TryDequeue(out _);
        if (entry.Exception is not null || (entry.IsMissingContent && !setup.AreValuesInvented)) fault ??= entry;
    }
}
