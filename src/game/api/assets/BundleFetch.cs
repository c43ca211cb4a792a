namespace Quillmoor.Api;

/// <summary>Gets one bundle, from the disk or else from the file store. Reading, hashing and decoding stay off the game's thread.</summary>
/// <param name="wantedAsset">The asset to decode on the way, if one is about to be used.</param>
sealed class BundleFetch(string name, string? wantedAsset, AssetBundleHash hashes, BundleDiskCache disk)
{
    public AssetBundle? Bundle { get; private set; }

    /// <summary>Why there is no bundle.</summary>
    public ErrorCode Error { get; private set; } = ErrorCode.FileNotFound;

    /// <summary>Asks the file store for a bundle, or for one of its lists.</summary>
    public static WebExchange Request(Setting source, string name)
    {
        string address = source.CreateURI(name);
        AssetSystemLogger.Log($"Request {address}");
        return new WebExchange(address);
    }

    public IEnumerator Run(Setting source)
    {
        if (!BundleName.IsSafe(name)) yield break;
        if (disk.Has(name))
        {
            AssetSystemLogger.Log($"Request File Cache {name}");
            yield return Take(() => disk.Open(name, hashes));
            if (Bundle is not null) yield break;
            AssetSystemLogger.Log("File Cache Validate Failed. Request new asset bundle.");
        }

        using var download = Request(source, name);
        yield return download;
        if (download.Result != WebResult.Success)
        {
            AssetSystemLogger.Error($"Error {source.CreateURI(name)} \n {download.Error}");
            yield break;
        }

        Error = ErrorCode.ValidateFailed;
        yield return Take(() => Accept(download.Body));
        if (Bundle is null)
            AssetSystemLogger.Error(
                $"Error {source.CreateURI(name)} \n Validate Failed {AssetBundleHash.GenerateHashString(download.Body)}");
    }

    IEnumerator Take(Func<AssetBundle?> open)
    {
        var job = Job.Run(() =>
        {
            var bundle = open();
            if (wantedAsset is not null) bundle?.LoadAsset(wantedAsset);
            return bundle;
        });
        yield return job;
        Bundle = job.Result;
    }

    AssetBundle? Accept(byte[] bytes)
    {
        byte[] digest = AssetBundleHash.GenerateHash(bytes);
        if (!hashes.Validate(name, digest) || AssetBundle.Open(bytes) is not { } bundle) return null;
        disk.Store(name, digest, bytes);
        return bundle;
    }
}
