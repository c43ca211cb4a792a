using System.Security.Cryptography;
using System.Text.Json;

namespace Quillmoor.Protocol;

/// <summary>The hash list: which content of each bundle is the genuine one, and how large it is.</summary>
public sealed class AssetBundleHash
{
    public const string FileName = "Hash";

    readonly OrderedDictionary<string, Data> bundles = [];

    public static byte[] GenerateHash(ReadOnlySpan<byte> bytes) => SHA256.HashData(bytes);

    public static string GenerateHashString(ReadOnlySpan<byte> bytes) => Convert.ToHexString(GenerateHash(bytes));

    /// <exception cref="JsonException">The bytes are no hash list.</exception>
    public static AssetBundleHash Parse(ReadOnlySpan<byte> json)
    {
        var list = new AssetBundleHash();
        foreach (var entry in JsonSerializer.Deserialize(json, StoreJson.Default.Stored)?._datas ?? throw new JsonException("No list."))
        {
            if (entry is { AssetBundleName: not null }) list.Add(entry.AssetBundleName, entry.Hash, entry.Size);
        }
        return list;
    }

    public byte[] ToUtf8() => JsonSerializer.SerializeToUtf8Bytes(new Stored([.. bundles.Values]), StoreJson.Default.Stored);

    /// <summary>Of two entries with one name, the first counts.</summary>
    public void Add(string assetBundleName, string hash, ulong size) =>
        bundles.TryAdd(assetBundleName, new Data(assetBundleName, hash, size));

    public void Add(string assetBundleName, byte[] bytes, ulong size) => Add(assetBundleName, GenerateHashString(bytes), size);

    public bool Validate(string assetBundleName, string hash) => bundles.TryGetValue(assetBundleName, out var entry) && entry.Hash == hash;

    /// <summary>The bytes are the digest; they are not hashed again.</summary>
    public bool Validate(string assetBundleName, byte[] hash) => Validate(assetBundleName, Convert.ToHexString(hash));

    [UnusedByGame] public ulong GetSize(string assetBundleName) => bundles.TryGetValue(assetBundleName, out var entry) ? entry.Size : 0;

    internal sealed record Data(string AssetBundleName, string Hash, ulong Size);

    internal sealed record Stored(Data[]? _datas);
}
