namespace Quillmoor.Api;

/// <summary>Where a set of asset bundles lies.</summary>
public sealed record Setting
{
    /// <summary>The bundles of this app in the file store that the game knows now.</summary>
    public static Setting Current =>
        new() { Host = NetworkManager.Instance.Asset + "assets/", Version = NetworkManager.Instance.AssetBundleVersion };

    /// <summary>With a closing slash.</summary>
    public string Host { get; init; } = "";

    /// <summary>A folder such as "0000"; may be empty.</summary>
    public string Version { get; init; } = "";

    public string ManifestName { get; init; } = AssetBundleManifest.FileName;
    public string HashName { get; init; } = AssetBundleHash.FileName;

    public string CreateURI(string name) => $"{Host}{(Version.Length > 0 ? Version + "/" : "")}{BundleStore.PlatformFolder}/{name}";
}
