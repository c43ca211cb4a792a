namespace Quillmoor.Api;

/// <summary>The game's asset bundles, named in any case. Screens load through <see cref="AssetBundleManagerWrapper"/>.</summary>
public static class AssetBundleManager
{
    static AssetBundleLoaderServer? Loader
    {
        get => Stage.Service<Slot>().Loader;
        set => Stage.Service<Slot>().Loader = value;
    }

    /// <summary>Does nothing when that source is in use already; any other makes the game start over with empty memory.</summary>
    public static IEnumerator Setup(Setting setting)
    {
        if (Loader is { IsInitialized: true } loader && !loader.IsNeedUpdate(setting)) yield break;
        Clear();
        Loader = new AssetBundleLoaderServer(setting);
        yield return Loader.Reload(setting);
    }

    /// <summary>Fetches the hash list and the manifest anew, and keeps what is in memory.</summary>
    public static IEnumerator Reload(Setting setting, Action? successCallback = null)
    {
        if (Loader is { } loader) yield return loader.Reload(setting, successCallback);
    }

    public static void Clear()
    {
        Loader?.Cache.Clear();
        Loader = null;
    }

    public static bool IsInitialized() => Loader is { IsInitialized: true };

    /// <summary>One attempt, without a dialog. Folder and extension of the asset's name are left out.</summary>
    public static IEnumerator Load<T>(string bundleName, string assetName, Action<ErrorCode, Asset<T>?> callback) where T : class
    {
        if (Loader is { } loader) yield return loader.Load(Lower(bundleName), Path.GetFileNameWithoutExtension(assetName), callback);
        else callback(ErrorCode.NotInitialized, null);
    }

    /// <summary>A hold on an asset whose bundle is in memory; null otherwise. The asset's name is taken as it is.</summary>
    public static Asset<T>? LoadCache<T>(string bundleName, string assetName) where T : class =>
        Loader?.Cache.Load<T>(Lower(bundleName), assetName);

    /// <inheritdoc cref="AssetBundleLoaderServer.CheckAssetInBundle"/>
    public static IEnumerator CheckAssetInBundle(string bundleName, Action<bool> callback)
    {
        if (Loader is { } loader) yield return loader.CheckAssetInBundle(Lower(bundleName), callback);
        else callback(false);
    }

    public static void Unload(Asset? asset)
    {
        if (asset is not null) Loader?.Unload(asset);
    }

    /// <summary>Brings a bundle onto the disk and into memory, where it stays.</summary>
    [UnusedByGame]
    public static IEnumerator Download(string bundleName)
    {
        if (Loader is { } loader) yield return loader.Download(Lower(bundleName));
    }

    [UnusedByGame] public static ulong GetDownloadSize(string bundleName) => Loader?.GetDownloadSize(Lower(bundleName)) ?? 0;

    public static string[] GetAllAssetBundles() => Loader?.GetAllAssetBundles() ?? [];

    /// <summary>Notes a bundle of a mirrored monster for <see cref="CheckAssetInBundle"/>; other names are ignored.</summary>
    public static void SetExistenceCheckedAsset(string bundleName) => Loader?.SetExistenceCheckedAsset(bundleName);

    [UnusedByGame] public static bool IsDownloaded(string bundleName) => Loader?.IsDownloaded(Lower(bundleName)) ?? false;

    [UnusedByGame]
    public static bool IsLoaded(string bundleName, string assetName) => Loader?.Cache.HasCacheAsset(Lower(bundleName), assetName) ?? false;

    [UnusedByGame] public static void OutputLog() => Loader?.Cache.OutputLog();

    /// <summary>Loads that wait for another load of their bundle go on, and fetch it themselves.</summary>
    public static void CancelLoad() => Loader?.CancelLoad();

    /// <inheritdoc cref="CancelLoad()"/>
    [UnusedByGame] public static void CancelLoad(string bundleName) => Loader?.CancelLoad(Lower(bundleName));

    static string Lower(string bundleName) => bundleName.ToLowerInvariant();

    sealed class Slot
    {
        public AssetBundleLoaderServer? Loader { get; set; }
    }
}
