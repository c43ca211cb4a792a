namespace Quillmoor.Api;

/// <summary>The bundles in memory. One is let go when the last hold on its assets, and the last bundle that needs it, are gone.</summary>
sealed class AssetBundleCache
{
    readonly Dictionary<string, AssetBundleHolder> holders = [];

    public bool HasCacheBundle(string bundleName) => holders.ContainsKey(bundleName);

    [UnusedByGame]
    public bool HasCacheAsset(string bundleName, string assetName) =>
        holders.TryGetValue(bundleName, out var holder) && holder.Assets.ContainsKey(assetName);

    public void SetAssetBundle(string bundleName, AssetBundle bundle) => holders.Add(bundleName, new AssetBundleHolder(bundle));

    /// <summary>Counts one use. Null when the bundle is not in memory, or the asset is held as another type.</summary>
    public Asset<T>? Load<T>(string bundleName, string assetName) where T : class
    {
        if (!holders.TryGetValue(bundleName, out var holder)) return null;
        if (!holder.Assets.TryGetValue(assetName, out var held))
            holder.Assets[assetName] = held = new Refarence(new Asset<T>(bundleName, assetName, holder.Bundle.LoadAsset(assetName) as T));
        if (held.Instance is not Asset<T>) return null;

        holder.DependencyCounter++;
        return (Asset<T>)held.GetRef();
    }

    /// <summary>True when that was the bundle's last use. A hold from before the last <see cref="Clear"/> changes nothing.</summary>
    public bool Unload(Asset asset)
    {
        if (!holders.TryGetValue(asset.AssetBundleName, out var holder)) return false;
        if (!holder.Assets.TryGetValue(asset.AssetName, out var held) || held.Instance != asset) return false;

        holder.DependencyCounter--;
        held.Release();
        if (held.IsUnique()) holder.Assets.Remove(asset.AssetName);
        return holder is { Assets.Count: 0, DependencyCounter: <= 0 } && holders.Remove(asset.AssetBundleName);
    }

    public void Dependent(string bundleName) => holders.GetValueOrDefault(bundleName)?.DependencyCounter += 1;

    /// <summary>True when that was the bundle's last use.</summary>
    public bool Undependent(string bundleName) =>
        holders.TryGetValue(bundleName, out var holder) && --holder.DependencyCounter <= 0 && holders.Remove(bundleName);

    public void Clear() => holders.Clear();

    [UnusedByGame]
    public void OutputLog()
    {
        string rule = new('=', 50);
        foreach (string line in (string[])[rule, $"_assetBundles.Count:{holders.Count}", .. holders.Keys, rule]) Log.Info(line);
    }

    sealed class AssetBundleHolder(AssetBundle bundle)
    {
        public AssetBundle Bundle => bundle;
        public Dictionary<string, Refarence> Assets { get; } = [];

        /// <summary>Holds on its assets, plus bundles in memory that need it.</summary>
        public int DependencyCounter { get; set; }
    }

    /// <summary>An asset in memory, and the count of the holds on it.</summary>
    sealed class Refarence(Asset instance)
    {
        int counter;

        public Asset Instance => instance;

        public Asset GetRef()
        {
            counter++;
            return instance;
        }

        public void Release() => counter--;

        /// <summary>Whether only the cache itself still holds it.</summary>
        public bool IsUnique() => counter < 1;
    }
}
