namespace HalvikInc.Nimbrel.Sdk;

/// <summary>Texts by key, for any thread. A missing key reads as null, and deleting it is no error.</summary>
public interface IStorage
{
    string? Get(string key);

    void Set(string key, string value);

    void Delete(string key);

    Task<string?> GetAsync(string key, CancellationToken cancellation = default);

    Task SetAsync(string key, string value, CancellationToken cancellation = default);

    Task DeleteAsync(string key, CancellationToken cancellation = default);
}

/// <summary>A store whose values the platform protects.</summary>
public interface ISecureStorage : IStorage
{
    bool IsAvailable { get; }
}
