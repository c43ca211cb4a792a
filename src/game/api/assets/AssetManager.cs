namespace Quillmoor.Api;

/// <summary>Bundles of one's own, held apart from those of <see cref="AssetBundleManager"/>. Asset names are taken as they are.</summary>
[UnusedByGame]
public sealed class AssetManager
{
    AssetBundleLoaderServer? loader;

    /// <summary>Starts over with empty memory, even if that source is in use already.</summary>
    public IEnumerator Setup(Setting setting)
    {
        loader = new AssetBundleLoaderServer(setting);
        yield return loader.Reload(setting);
    }

    public void Clear()
    {
        loader?.Cache.Clear();
        loader = null;
    }

    public IEnumerator Load<T>(string bundleName, string assetName, Action<ErrorCode, Asset<T>?> callback) where T : class
    {
        if (loader is null) callback(ErrorCode.NotInitialized, null);
        else yield return loader.Load(bundleName.ToLowerInvariant(), assetName, callback);
    }

    public bool IsLoaded(string bundleName, string assetName) =>
        loader?.Cache.HasCacheAsset(bundleName.ToLowerInvariant(), assetName) ?? false;

    public void Unload(Asset asset) => loader?.Unload(asset);
}
