namespace HalvikInc.Nimbrel.Sdk;

/// <summary>A store with nothing to wait for: its asynchronous forms do their work, and throw, within the call.</summary>
public abstract class ImmediateStorage : IStorage
{
    public abstract string? Get(string key);

    public abstract void Set(string key, string value);

    public abstract void Delete(string key);

    public Task<string?> GetAsync(string key, CancellationToken cancellation = default) => Task.FromResult(Get(key));

    public Task SetAsync(string key, string value, CancellationToken cancellation = default)
    {
        Set(key, value);
        return Task.CompletedTask;
    }

    public Task DeleteAsync(string key, CancellationToken cancellation = default)
    {
        Delete(key);
        return Task.CompletedTask;
    }
}
