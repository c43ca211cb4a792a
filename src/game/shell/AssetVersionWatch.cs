namespace Quillmoor.Shell;

/// <summary>Asks now and then whether the server has newer texts and pictures, and loads their lists while the game goes on.</summary>
sealed class AssetVersionWatch
{
    const string KeptKey = "WEB_PICTURES_Version";

    static readonly TimeSpan Interval = TimeSpan.FromMinutes(15);

    DateTime? nextCheck;
    int version;
    int serverVersion;

    public bool IsDue => nextCheck < Time.UtcNow;

    public void Schedule() => nextCheck = Time.UtcNow + Interval;

    /// <summary>For the title, which loads the texts itself. After a return to it, the bundles' lists are still those of before.</summary>
    public IEnumerator Adopt()
    {
        yield return AskServer();
        bool hasBundles = version >= serverVersion || !AssetBundleManager.IsInitialized();
        if (!hasBundles) yield return AssetBundleManagerWrapper.Reload(Setting.Current, () => hasBundles = true);
        if (!hasBundles) yield break;
        version = serverVersion;

        // A new version of the game may have other pictures under the same address.
        if (version == 0 || Preferences.GetInt(KeptKey) == version) yield break;
        LocalTextureCache.DeleteAll();
        Preferences.SaveInt(KeptKey, version);
    }

    /// <summary>If either reload fails the version stays behind, so the next check repeats both.</summary>
    public IEnumerator AssetVersionCheck()
    {
        Schedule();
        yield return AskServer();
        if (version >= serverVersion) yield break;

        bool hasTexts = false;
        bool hasBundles = false;
        yield return TextStringManager.Instance.Load(() => hasTexts = true, isReload: true);
        yield return AssetBundleManagerWrapper.Reload(Setting.Current, () => hasBundles = true);
        if (hasTexts && hasBundles) version = serverVersion;
    }

    IEnumerator AskServer() => new GetAssetVersionApi().SendRequest(answer => serverVersion = answer.assetVersion);
}
