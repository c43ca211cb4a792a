using System.Text.Json;

namespace Quillmoor.Protocol;

/// <summary>Every bundle's name, with all bundles that it needs, directly or not, in the order in which they load.</summary>
public sealed class AssetBundleManifest(Dictionary<string, string[]> dependencies)
{
    public const string FileName = "Manifest";

    const string AssetName = "AssetBundleManifest";

    public string[] GetAllAssetBundles() => [.. dependencies.Keys];

    public IReadOnlyList<string> GetAllDependencies(string assetBundleName) => dependencies.GetValueOrDefault(assetBundleName) ?? [];

    /// <exception cref="InvalidDataException">The bytes are no bundle, or one without a sound manifest.</exception>
    /// <exception cref="JsonException">The manifest in it is damaged.</exception>
    public static AssetBundleManifest FromBundle(byte[] bundle)
    {
        var asset = BundleFile.Read(bundle).FirstOrDefault(asset => asset.Name == AssetName)
            ?? throw new InvalidDataException($"The bundle has no {AssetName}.");
        var manifest = new AssetBundleManifest(JsonSerializer.Deserialize(asset.Bytes.Span, StoreJson.Default.Dependencies) ?? []);
        return manifest.GetAllAssetBundles().All(manifest.IsFreeOfCircles)
            ? manifest
            : throw new InvalidDataException("Bundles of the manifest need each other, or a list of needs is not complete.");
    }

    public byte[] ToBundle()
    {
        byte[] json = JsonSerializer.SerializeToUtf8Bytes(dependencies, StoreJson.Default.Dependencies);
        return BundleFile.Write(new BundleAsset(AssetName, AssetKind.Text, json));
    }

    // The lists are complete, so whatever a bundle needs has a shorter list than the bundle itself.
    bool IsFreeOfCircles(string name) =>
        GetAllDependencies(name).All(needed => needed is not null && GetAllDependencies(needed).Count < GetAllDependencies(name).Count);
}
