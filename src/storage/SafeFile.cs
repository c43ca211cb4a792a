using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Quillmoor.Storage;

/// <summary>Writes files so that a crash at any moment leaves the old content or the new, never a half.</summary>
public static class SafeFile
{
    const string Aside = ".unreadable-";

    /// <summary>The whole content.</summary>
    /// <exception cref="IOException">The disk has refused each time.</exception>
    public static byte[] Read(string path) => Retry.Read(
        () => File.ReadAllBytes(path),
        trouble => trouble is IOException and not (FileNotFoundException or DirectoryNotFoundException));

    /// <summary>Whether the file is only out of reach as long as another program uses it.</summary>
    public static bool IsHeld([NotNullWhen(true)] Exception? trouble) => trouble is IOException && (trouble.HResult & 0xFFFF) is
        32 or 33 // Windows: shared with nobody, or locked.
        or 11 // Linux
        or 35; // macOS

    public static string ReadText(string path) => Encoding.UTF8.GetString(Read(path));

    /// <summary>Takes the place of a link too: a saved game may come from a stranger, and lead to any file of the player's.</summary>
    /// <param name="rest">Is written right behind the content, so that a caller need not copy the two together.</param>
    /// <param name="forOwnerOnly">Whether other users of the computer may not read it. On Windows the folder sees to that.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, ReadOnlySpan<byte> rest = default, bool forOwnerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path)) ?? ".");
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (forOwnerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        string draft = $"{path}.{Environment.CurrentManagedThreadId}.tmp";
        File.Delete(draft);
        try
        {
            using (var file = new FileStream(draft, options))
            {
                file.Write(content);
                file.Write(rest);
                file.FlushForGood();
            }
            Move(draft, path);
        }
        finally
        {
            // Still there if the disk has refused, which may be full.
            File.Delete(draft);
        }
    }

    public static void Write(string path, string text, bool forOwnerOnly = false) =>
        Write(path, Encoding.UTF8.GetBytes(text), forOwnerOnly: forOwnerOnly);

    /// <summary>The file that a link leads to, for what players may keep elsewhere. Any other path stays as it is.</summary>
    public static string Follow(string path) =>
        new FileInfo(path) is { LinkTarget: not null } link ? link.ResolveLinkTarget(returnFinalTarget: true)?.FullName ?? path : path;

    /// <summary>Moves a file, over what lies there. On Windows, a virus scanner that holds one of them refuses that for a moment.</summary>
    public static void Move(string from, string to) =>
        Retry.Do(() => File.Move(from, to, overwrite: true), trouble => trouble is IOException or UnauthorizedAccessException);

    /// <summary>Moves a file that is no longer to be used out of the way, to a name that is free, and gives that name.</summary>
    /// <param name="companions">The endings of files that belong to it and go with it.</param>
    public static string KeepAside(string path, params string[] companions)
    {
        string aside = Enumerable.Range(1, int.MaxValue).Select(n => $"{path}{Aside}{n}").First(name => !File.Exists(name));
        foreach (string ending in (string[])["", .. companions])
            if (File.Exists(path + ending)) Move(path + ending, aside + ending);
        return aside;
    }

    /// <summary>All that has been kept aside of that file.</summary>
    public static string[] KeptAside(string path) => new FileInfo(path) is { Directory: { Exists: true } folder } file
        ? Directory.GetFiles(folder.FullName, $"{file.Name}{Aside}*")
        : [];
}
