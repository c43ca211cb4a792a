using System.Collections.Concurrent;

namespace HalvikInc.Nimbrel.Sdk;

/// <summary>Writes nothing to disk: its session ends with the process.</summary>
public sealed class InMemoryStorage : ImmediateStorage
{
    readonly ConcurrentDictionary<string, string> values = new();

    public override string? Get(string key) => values.GetValueOrDefault(key);

    public override void Set(string key, string value) => values[key] = value;

    public override void Delete(string key) => values.TryRemove(key, out _);
}
