namespace Quillmoor.Protocol;

/// <summary>Fills the folder that a file store serves as assets/{version}/Android/: a file for each bundle, and the two lists.</summary>
public static class BundleStore
{
    public const string PlatformFolder = "Android";

    /// <summary>Bundle names are lower-case everywhere.</summary>
    public static string PathOf(string folder, string bundleName) => BundleName.IsSafe(bundleName)
        ? Path.Combine(folder, bundleName.ToLowerInvariant())
        : throw new ArgumentException($"'{bundleName}' cannot be the name of a bundle.", nameof(bundleName));

    [UnusedByGame]
    public static void Write(string folder, string bundleName, params IReadOnlyCollection<BundleAsset> assets)
    {
        var file = new FileInfo(PathOf(folder, bundleName));
        file.Directory?.Create();
        File.WriteAllBytes(file.FullName, BundleFile.Write(assets));
    }

    /// <summary>Writes the hash list and the manifest of all bundles that are in the folder now.</summary>
    public static void WriteLists(string folder, IReadOnlyDictionary<string, string[]>? dependencies = null)
    {
        var hashes = new AssetBundleHash();
        var manifest = new Dictionary<string, string[]>();
        foreach (string name in BundlesIn(folder))
        {
            byte[] bytes = File.ReadAllBytes(Path.Combine(folder, name));
            hashes.Add(name, bytes, (ulong)bytes.Length);
            manifest[name] = dependencies?.GetValueOrDefault(name) ?? [];
        }
        File.WriteAllBytes(Path.Combine(folder, AssetBundleHash.FileName), hashes.ToUtf8());
        File.WriteAllBytes(Path.Combine(folder, AssetBundleManifest.FileName), new AssetBundleManifest(manifest).ToBundle());
    }

    static IEnumerable<string> BundlesIn(string folder) => Directory.CreateDirectory(folder)
        .EnumerateFiles("*", SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(folder, file.FullName).Replace('\\', '/'))
        .Except([AssetBundleHash.FileName, AssetBundleManifest.FileName])
        .Order(StringComparer.Ordinal);
}
