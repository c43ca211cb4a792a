namespace Quillmoor.UI;

/// <summary>What a name means: "glyphs/back" is built in, "items/sunberry.png" comes in a bundle, "https://…" from the web.</summary>
public static class Pictures
{
    static readonly string[] Extensions = [".png", ".jpg", ".jpeg"];

    /// <summary>Whether the pack beside the program holds this picture, built in or as a bundle.</summary>
    public static bool Exists(string name) => File.Exists(PackedFile(Tidy(name)));

    /// <summary>The pictures that the pack holds in a folder, such as "toys/".</summary>
    public static string[] NamesIn(string folder) =>
        Path.GetDirectoryName(PackedFile(folder + "any")) is { } packed && Directory.Exists(packed)
            ? [.. Directory.GetFiles(packed).Select(file => Path.GetFileNameWithoutExtension(file))
                .Where(name => !name.EndsWith(PictureFolders.HalfSize, StringComparison.Ordinal)).Order(StringComparer.Ordinal)]
            : [];

    internal static bool IsOnTheWeb(string name) =>
        name.StartsWith("https://", StringComparison.OrdinalIgnoreCase) || name.StartsWith("http://", StringComparison.OrdinalIgnoreCase);

    internal static bool IsBundled(string name) => PictureFolders.IsBundled(name[..Math.Max(0, name.LastIndexOf('/'))]);

    /// <summary>Without its extension. A folder alone, as a view makes it of an empty value, gives an empty name.</summary>
    internal static string Tidy(string? name)
    {
        if (string.IsNullOrEmpty(name) || IsOnTheWeb(name)) return name ?? "";
        name = name.Replace('\\', '/');
        if (Extensions.Contains(Path.GetExtension(name), StringComparer.OrdinalIgnoreCase)) name = Path.ChangeExtension(name, null);
        return name.EndsWith('/') ? "" : name;
    }

    /// <summary>Null for a name that would lead out of the pack: names may come from the server.</summary>
    internal static string? PackedFile(string name)
    {
        string file = (IsBundled(name) ? $"store/{PictureFolders.BundlePrefix}{name}" : $"builtin/{name}.png").ToLowerInvariant();
        return BundleName.IsSafe(file) ? Path.Combine(Stage.Current.Platform.Folders.ReadOnly, "packed", file) : null;
    }
}
