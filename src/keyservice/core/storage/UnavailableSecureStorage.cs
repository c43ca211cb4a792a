namespace HalvikInc.Nimbrel.Sdk;

/// <summary>For platforms without a secure store: it refuses everything rather than keep a secret badly.</summary>
public sealed class UnavailableSecureStorage : ImmediateStorage, ISecureStorage
{
    public bool IsAvailable => false;

    public override string? Get(string key) => throw Unavailable();

    public override void Set(string key, string value) => throw Unavailable();

    public override void Delete(string key) => throw Unavailable();

    static NimbrelError Unavailable() => new(
        NimbrelErrorCode.SecureStorageUnavailable,
        "ISecureStorage is not available on this platform. Wire a platform-specific implementation or use InMemoryStorage explicitly. "
        + "See docs/security/storage-threat-model.md.");
}
