using System.Text.Json;

namespace Quillmoor.Protocol;

/// <summary>Every bundle's name, with all bundles that it needs, directly or not, in the order in which they load.</summary>
public sealed class AssetBundleManifest(Dictionary<string, string[]> dependencies)
{
    public const string FileName = "Manifest";

    const string AssetName = "AssetBundleManifest";

    public string[] GetAllAssetBundles() => [.. dependencies.Keys];

    public IReadOnlyList<string> GetAllDependencies(string assetBundleName) => dependencies.GetValueOrDefault(assetBundleName) ?? [];

    /// <exception cref="InvalidDataException">The bytes are no bundle, or one without a manifest.</exception>
    /// <exception cref="JsonException">The manifest in it is damaged.</exception>
    public static AssetBundleManifest FromBundle(byte[] bundle)
    {
        var asset = BundleFile.Read(bundle).FirstOrDefault(asset => asset.Name == AssetName)
            ?? throw new InvalidDataException($"The bundle has no {AssetName}.");
        return new(JsonSerializer.Deserialize(asset.Bytes.Span, StoreJson.Default.Dependencies) ?? []);
    }

    public byte[] ToBundle()
    {
        byte[] json = JsonSerializer.SerializeToUtf8Bytes(dependencies, StoreJson.Default.Dependencies);
        return BundleFile.Write(new BundleAsset(AssetName, AssetKind.Text, json));
    }
}
