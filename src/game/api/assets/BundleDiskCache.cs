using System.Security.Cryptography;

namespace Quillmoor.Api;

/// <summary>Downloaded bundles on the disk, each behind its digest. Any thread may use it.</summary>
sealed class BundleDiskCache(string folder)
{
    const int DigestSize = SHA256.HashSizeInBytes;

    public bool Has(string name) => BundleName.IsSafe(name) && File.Exists(BundleStore.PathOf(folder, name));

    [UnusedByGame] public bool IsCurrent(string name, AssetBundleHash hashes) => ReadCurrent(name, hashes, _ => []) is not null;

    /// <summary>Null when there is no file, a damaged one, or one that the hash list no longer names.</summary>
    public AssetBundle? Open(string name, AssetBundleHash hashes) =>
        ReadCurrent(name, hashes, file => Read(file, file.Length - DigestSize)) is { } bytes
        && hashes.Validate(name, AssetBundleHash.GenerateHash(bytes))
            ? AssetBundle.Open(bytes)
            : null;

    /// <summary>A disk that refuses only costs another download.</summary>
    public void Store(string name, byte[] digest, byte[] bundle)
    {
        try
        {
            SafeFile.Write(BundleStore.PathOf(folder, name), digest, bundle);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The bundle {name} is not kept on the disk: {error.Message}");
        }
    }

    byte[]? ReadCurrent(string name, AssetBundleHash hashes, Func<FileStream, byte[]> readBody)
    {
        if (!Has(name)) return null;
        try
        {
            using var file = File.OpenRead(BundleStore.PathOf(folder, name));
            return hashes.Validate(name, Read(file, DigestSize)) ? readBody(file) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static byte[] Read(FileStream file, long count)
    {
        var bytes = new byte[count];
        file.ReadExactly(bytes);
        return bytes;
    }
}
