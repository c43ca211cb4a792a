namespace Quillmoor.Screens;

/// <summary>Keeps the icons of a battle's monsters and skills in memory, so that a row of the log has its pictures at once.</summary>
public sealed class HeldIcons : IDisposable
{
    readonly Dictionary<string, Coroutine> requests = [];
    readonly List<Asset<Sprite>?> cachedAsset = [];

    /// <summary>Loads in the background, and each icon only once.</summary>
    public void Hold(string folder, string assetName)
    {
        string bundle = $"{PictureFolders.BundlePrefix}{folder}/{Path.GetFileNameWithoutExtension(assetName)}";
        if (assetName == "" || requests.ContainsKey(bundle)) return;
        requests[bundle] = GlobalCoroutine.Instance.StartCoroutine(
            AssetBundleManagerWrapper.Load<Sprite>(bundle, assetName, (_, icon) => cachedAsset.Add(icon)));
    }

    public IWait AwaitAll() => new WaitWhile(() => requests.Values.Any(request => !request.IsDone));

    public void Dispose()
    {
        foreach (var request in requests.Values) request.Stop();
        foreach (var icon in cachedAsset) AssetBundleManager.Unload(icon);
        requests.Clear();
        cachedAsset.Clear();
    }
}
