namespace Quillmoor.KeyService;

/// <summary>Where the two services are and whose signatures count. Nothing is built in: what is left empty is refused.</summary>
public sealed record Deployment
{
    static Lazy<Deployment> current = new(() => new Deployment());

    public static Deployment Current
    {
        get => current.Value;
        set => current = new Lazy<Deployment>(value);
    }

    /// <summary>The production endpoint of the account and key service.</summary>
    public string ServiceUrl { get; init; } = "";

    /// <summary>The base of the addresses that stamped requests are meant for.</summary>
    public string TurnkeyUrl { get; init; } = "";

    /// <summary>The enclave's key for import and export bundles: an uncompressed P-256 point in hexadecimal.</summary>
    public string SignerPublicKey { get; init; } = "";

    /// <summary>The key that signs session tokens, in the same form.</summary>
    public string NotarizerPublicKey { get; init; } = "";

    internal static void ReadOnFirstUse(Func<Deployment> read) => current = new Lazy<Deployment>(read);
}
