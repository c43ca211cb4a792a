using System.Text;

namespace Quillmoor.Api;

/// <summary>An opened bundle. Each asset is decoded when it is first asked for, on whichever thread asks.</summary>
sealed class AssetBundle
{
    readonly Dictionary<string, Lazy<object?>> assets = new(StringComparer.OrdinalIgnoreCase);

    AssetBundle(IEnumerable<BundleAsset> contents)
    {
        foreach (var asset in contents) assets.TryAdd(asset.Name, new Lazy<object?>(() => Decode(asset)));
    }

    /// <summary>Null if the bytes are no whole bundle.</summary>
    public static AssetBundle? Open(byte[] file)
    {
        try
        {
            return new AssetBundle(BundleFile.Read(file));
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    public object? LoadAsset(string name) => assets.GetValueOrDefault(name)?.Value;

    static object? Decode(BundleAsset asset)
    {
        try
        {
            return asset.Kind switch
            {
                AssetKind.Picture => DecodedPictures.TryDecode(asset.Bytes, asset.Name)
                    ?? throw new InvalidDataException("It is no picture."),
                AssetKind.Sound => AudioClip.FromWav(asset.Bytes, asset.Name),
                AssetKind.Text => Encoding.UTF8.GetString(asset.Bytes.Span),
                _ => null, // bundles may be newer than the program
            };
        }
        catch (InvalidDataException error)
        {
            Log.Error($"The asset {asset.Name} can't be read: {error.Message}");
            return null;
        }
    }
}
