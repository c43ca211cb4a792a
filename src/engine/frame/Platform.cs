namespace Quillmoor.Engine;

/// <summary>Everything of the outside world that a game is handed instead of fetching it.</summary>
public sealed record Platform
{
    public required TimeProvider Clock { get; init; }
    public required Folders Folders { get; init; }
    public int Seed { get; init; }
    public Device Device { get; init; } = new("unknown", "desktop", "unknown", "en", "1.0.0");

    /// <summary>
    /// The way to the network; whoever makes a client on it leaves it open. No proxy could reach a server on this machine.
    /// </summary>
    public System.Net.Http.HttpMessageHandler Http { get; init; } = new System.Net.Http.SocketsHttpHandler { UseProxy = false };

    /// <summary>The link that the game was started by, if any.</summary>
    public string? StartLink { get; init; }

    /// <summary>Shows a web address in the player's browser, begins a mail, or opens a folder.</summary>
    public Action<Uri> OpenLink { get; init; } = _ => { };
}

/// <summary>The machine, as a server gets to know it. <paramref name="Language"/> is a two-letter code.</summary>
public sealed record Device(string Id, string Model, string System, string Language, string AppVersion);
