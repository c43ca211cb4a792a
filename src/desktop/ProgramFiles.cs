using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>
/// What lies beside the program. An interrupted unpacking or a virus scanner may have left a part of it out, which would show only later,
/// as something else: as windows without words, or as downloads that fail.
/// </summary>
static class ProgramFiles
{
    static readonly string[] Needed =
    [
        "content/texts.csv", "content/fonts", "content/pages", "content/tables",
        "packed/builtin", "packed/store/skills", "packed/store/sprites",
        $"packed/store/{AssetBundleHash.FileName}", $"packed/store/{AssetBundleManifest.FileName}",
        "packed/web", "views",
    ];

    /// <summary>Takes a moment, as it reads none of them.</summary>
    /// <exception cref="MissingFilesException">The game can't do without what is missing.</exception>
    public static void RequireAll(string folder)
    {
        foreach (string path in Needed.Select(part => Path.Combine(folder, part)))
            if (!File.Exists(path) && !IsFilled(path)) throw new MissingFilesException($"{path} is missing.");
    }

    static bool IsFilled(string path) => Directory.Exists(path) && Directory.EnumerateFileSystemEntries(path).Any();
}

sealed class MissingFilesException(string message) : IOException(message);
