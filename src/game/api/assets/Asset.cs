namespace Quillmoor.Api;

/// <summary>How the request for an asset has ended.</summary>
public enum ErrorCode
{
    None,
    NotInitialized,
    FileNotFound,
    ValidateFailed,
    /// <summary>The asset is already held as another type.</summary>
    TypeMissMatch,
}

/// <summary>A hold on something in a bundle. Whoever gets one gives it back once, to <see cref="AssetBundleManager.Unload"/>.</summary>
public abstract class Asset(string assetBundleName, string assetName, object? data)
{
    public string AssetBundleName => assetBundleName;
    public string AssetName => assetName;

    /// <summary>Null when the bundle has no such asset.</summary>
    public object? Data => data;
}

/// <summary>A hold on a <see cref="Sprite"/>, an <see cref="AudioClip"/> or a string.</summary>
public sealed class Asset<T>(string assetBundleName, string assetName, T? data) : Asset(assetBundleName, assetName, data) where T : class
{
    public T? CastedData => Data as T;
}
