using System.Text.Json;

namespace Quillmoor.Api;

/// <summary>
/// Brings the bundles of one source into memory, with all that they need. Bundle names reach it in lower case.
/// Every mark that a routine sets here is cleared in a <c>finally</c>, because views stop their loads all the time.
/// </summary>
sealed class AssetBundleLoaderServer(Setting setting)
{
    readonly BundleDiskCache disk = new(GetFieldCachePath());
    readonly HashSet<string> underRequest = [];
    readonly HashSet<string> mirroredMonsters = [];

    AssetBundleHash hashes = new();
    AssetBundleManifest? manifest;
    // The lists are never swapped under a running load, and no load starts while they are.
    int runningLoads, runningReloads;

    Setting Setting { get; set; } = setting;
    public AssetBundleCache Cache { get; } = new();
    public bool IsInitialized => manifest is not null;

    public bool IsNeedUpdate(Setting source) => source != Setting;

    /// <summary>Fetches the hash list and the manifest. The callback runs when both have come, even if the old ones had to stay.</summary>
    public IEnumerator Reload(Setting source, Action? successCallback = null)
    {
        while (runningLoads > 0) yield return null;
        runningReloads++;
        try
        {
            Setting = source;
            using var hashList = BundleFetch.Request(source, source.HashName);
            yield return hashList;
            if (!HasCome(hashList, source.HashName)) yield break;

            using var manifestBundle = BundleFetch.Request(source, source.ManifestName);
            yield return manifestBundle;
            if (!HasCome(manifestBundle, source.ManifestName)) yield break;
            TakeLists(hashList.Body, manifestBundle.Body);
        }
        finally
        {
            runningReloads--;
        }
        successCallback.SafeInvoke();
    }

    public IEnumerator Load<T>(string bundleName, string assetName, Action<ErrorCode, Asset<T>?> callback) where T : class
    {
        var result = ErrorCode.None;
        yield return Bring(bundleName, assetName, code => result = code);

        var asset = result == ErrorCode.None ? Cache.Load<T>(bundleName, assetName) : null;
        if (result == ErrorCode.None && asset is null)
        {
            result = ErrorCode.TypeMissMatch;
            AssetSystemLogger.Error($"AssetBundle {bundleName}, Asset {assetName} Type miss match {typeof(T).Name}");
        }
        callback(result, asset);
    }

    [UnusedByGame] public IEnumerator Download(string bundleName) => Bring(bundleName, wantedAsset: null, _ => { });

    /// <summary>Downloads nothing: it knows of the bundles in memory, and of the mirrored monsters that it was told about.</summary>
    public IEnumerator CheckAssetInBundle(string bundleName, Action<bool> callback)
    {
        while (runningReloads > 0) yield return null;
        callback(IsInitialized && (Cache.HasCacheBundle(bundleName) || mirroredMonsters.Contains(bundleName)));
    }

    public void SetExistenceCheckedAsset(string bundleName)
    {
        if (bundleName.Contains("monster") && bundleName.EndsWith("_r", StringComparison.Ordinal)) mirroredMonsters.Add(bundleName);
    }

    public string[] GetAllAssetBundles() => manifest?.GetAllAssetBundles() ?? [];

    [UnusedByGame] public bool IsDownloaded(string bundleName) => disk.Has(bundleName);

    /// <summary>A bundle that is reached along several paths counts each time.</summary>
    [UnusedByGame]
    public ulong GetDownloadSize(string bundleName) => disk.IsCurrent(bundleName, hashes)
        ? 0
        : DependenciesOf(bundleName).Aggregate(hashes.GetSize(bundleName), (sum, needed) => sum + GetDownloadSize(needed));

    public void Unload(Asset asset)
    {
        if (Cache.Unload(asset)) LetGoOfNeeds(asset.AssetBundleName);
    }

    public void CancelLoad() => underRequest.Clear();

    [UnusedByGame] public void CancelLoad(string bundleName) => underRequest.Remove(bundleName);

    static string GetFieldCachePath() => Path.Combine(Stage.Current.Platform.Folders.Cache, "AssetBundle");

    static bool HasCome(WebExchange list, string name)
    {
        if (list.Result == WebResult.Success) return true;
        AssetSystemLogger.Error($"{name} manifest file load failed");
        return false;
    }

    void TakeLists(byte[] hashList, byte[] manifestBundle)
    {
        try
        {
            // Replaced together: a new hash list beside an old manifest would reject the bundles on the disk.
            (hashes, manifest) = (AssetBundleHash.Parse(hashList), AssetBundleManifest.FromBundle(manifestBundle));
        }
        catch (Exception error) when (error is JsonException or InvalidDataException)
        {
            Log.Error($"The lists of the asset bundles can't be read: {error.Message}");
        }
    }

    IEnumerator Bring(string bundleName, string? wantedAsset, Action<ErrorCode> onError)
    {
        while (runningReloads > 0) yield return null;
        runningLoads++;
        try
        {
            if (IsInitialized) yield return Request(bundleName, wantedAsset, onError);
            else onError(ErrorCode.NotInitialized);
        }
        finally
        {
            runningLoads--;
        }
    }

    IEnumerator Request(string bundleName, string? wantedAsset, Action<ErrorCode> onError)
    {
        while (underRequest.Contains(bundleName) && !Cache.HasCacheBundle(bundleName)) yield return null;
        if (Cache.HasCacheBundle(bundleName)) yield break;

        underRequest.Add(bundleName);
        try
        {
            yield return Fetch(bundleName, wantedAsset, onError);
        }
        finally
        {
            underRequest.Remove(bundleName);
        }
    }

    IEnumerator Fetch(string bundleName, string? wantedAsset, Action<ErrorCode> onError)
    {
        List<string> held = [];
        try
        {
            foreach (string needed in DependenciesOf(bundleName))
            {
                yield return Request(needed, wantedAsset: null, onError);
                if (!Cache.HasCacheBundle(needed)) yield break;
                Cache.Dependent(needed);
                held.Add(needed);
            }

            var fetch = new BundleFetch(bundleName, wantedAsset, hashes, disk);
            yield return fetch.Run(Setting);

            // After a CancelLoad two fetches of one bundle can run side by side; the later one steps back.
            if (Cache.HasCacheBundle(bundleName)) yield break;
            if (fetch.Bundle is { } bundle)
            {
                Cache.SetAssetBundle(bundleName, bundle);
                held.Clear(); // the bundle itself holds them now
            }
            else
            {
                onError(fetch.Error);
            }
        }
        finally
        {
            held.ForEach(LetGo);
        }
    }

    /// <summary>For a bundle that needs this one no more. If nobody else does, it lets go of its own needs in turn.</summary>
    void LetGo(string needed)
    {
        if (Cache.Undependent(needed)) LetGoOfNeeds(needed);
    }

    void LetGoOfNeeds(string bundleName)
    {
        foreach (string needed in DependenciesOf(bundleName)) LetGo(needed);
    }

    IReadOnlyList<string> DependenciesOf(string bundleName) => manifest?.GetAllDependencies(bundleName) ?? [];
}
