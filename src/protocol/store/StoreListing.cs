using System.Text.Json;

namespace Quillmoor.Protocol;

/// <summary>One file of the store, and the address to fetch it from.</summary>
public sealed record StoreObject(string name, DateTimeOffset? updated, string mediaLink);

/// <summary>The file store's answer to GET {asset base}list?prefix=…: the files whose names begin so.</summary>
public sealed record StoreListing(StoreObject[]? items)
{
    public const string Path = "list";
    public const string PrefixParameter = "prefix";

    /// <exception cref="JsonException">The bytes are no listing.</exception>
    public static StoreListing Parse(ReadOnlySpan<byte> json) =>
        JsonSerializer.Deserialize(json, StoreJson.Default.StoreListing) ?? new([]);

    public byte[] ToUtf8() => JsonSerializer.SerializeToUtf8Bytes(this, StoreJson.Default.StoreListing);

    /// <summary>A file without a time counts as the oldest.</summary>
    public StoreObject? Newest() =>
        items?.Where(item => item is { mediaLink: not null }).MaxBy(item => item.updated ?? DateTimeOffset.MinValue);
}
