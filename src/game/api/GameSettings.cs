using System.Text.Json.Serialization;

namespace Quillmoor.Api;

/// <summary>What differs from one installation to the next. The program hands it in with <c>Stage.Provide</c> at the start.</summary>
public sealed record GameSettings
{
    public static GameSettings Current => Stage.Service<GameSettings>();

    /// <summary>The game server, without a closing slash, until its operation config names another.</summary>
    public string ApiUrl { get; init; } = "http://127.0.0.1:8080";

    /// <summary>The file store, with a closing slash, until the operation config names another.</summary>
    public string AssetUrl { get; init; } = "http://127.0.0.1:8080/store/";

    /// <summary>Where the player rates the game, or gets a newer version. Without one, a page of the file store says so.</summary>
    public string? StorePageUrl { get; init; }

    /// <summary>Without one, the page of the file store serves.</summary>
    public string? FaqUrl { get; init; }

    /// <summary>The folder of the notices about payments, with a closing slash. Without one, that of the file store serves.</summary>
    public string? LegalPagesUrl { get; init; }

    // What the title links to. Without these, the pages of the operation config serve.
    public string? JapaneseSocialUrl { get; init; }
    public string? EnglishSocialUrl { get; init; }
    public string? BlogUrl { get; init; }

    /// <summary>The game's web site, without a closing slash. Without one, the file store's page tells about token monsters.</summary>
    public string? WebSiteUrl { get; init; }

    /// <summary>Shown on a token monster's page. It is only a label: nothing talks to a chain.</summary>
    public string ContractAddress { get; init; } = "0x5EED00000000000000000000000000000000E665";

    /// <summary>Where crash reports are posted. Without an address, none is made.</summary>
    public Uri? CrashReportUrl { get; init; }

    public string BundleId { get; init; } = "com.quillmoor.game";

    /// <summary>Must equal the server's.</summary>
    public string PasswordPrefix { get; init; } = WalletPassword.DefaultPrefix;

    /// <summary>The server's RSA key as PEM, for an operation config that brings none.</summary>
    public string PublicKey { get; init; } = "";

    /// <summary>Whether the player is served from outside Japan.</summary>
    public bool IsInternational { get; init; }

    // Pixels at the window's upper and lower edge that a notch or a frame hides, on a system that doesn't report them.
    public int CoveredTop { get; init; }
    public int CoveredBottom { get; init; }

    /// <summary>Where the simulations find their two input files. Without one, the samples in content/simulations serve.</summary>
    public string? SimulationFolder { get; init; }

    /// <summary>Whether the debug panel and the developers' tools are there. Only the command line can say so.</summary>
    [JsonIgnore]
    public bool IsForDevelopers { get; init; }

    /// <summary>Whether the machine has a network at all. It only chooses between two error texts.</summary>
    public Func<bool> IsOnline { get; init; } = () => true;
}
