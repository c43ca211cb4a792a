/*
 * Works out the directory of a secure store from an optional base directory and namespace, and
 * refuses one outside the SDK's own tree. ResolveBaseDirectory checks the namespace, makes the
 * path absolute and tests it with IsWithin. LevelsToSecure lists the directories between a
 * boundary and a path, for a caller that sets permissions on them. The methods only compute and
 * compare paths; they create nothing on disk.
 */
namespace HalvikInc.Nimbrel.Sdk;

/// <summary>Where a secure store on Windows may keep its files: only in a tree whose permissions it sets itself.</summary>
public static class DpapiStoragePath
{
    const string Store = "DpapiSecureStorage";

    /// <summary>
    /// The separator tells the platform: with a backslash "C:\Data" equals "c:\data", elsewhere
    /// case counts.
    /// </summary>
    public static StringComparison PathComparison =>
        Path.DirectorySeparatorChar == '\\' ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;

    public static string DefaultRoot(string localApplicationDataDirectory) =>
        Path.GetFullPath(Path.Combine(localApplicationDataDirectory, "HalvikInc", "NimbrelSdk"));

    /// <summary>
    /// The dot names are refused before the character test, which would let them pass. Separators
    /// fail that test, so the name stays one path segment: "app-1" passes and "a/b" does not.
    /// </summary>
    public static string ValidateNamespace(string? @namespace) => @namespace switch
    {
        null or "" => "default",
        "." or ".." => throw new ArgumentException($"{Store} namespace cannot be '.' or '..'.", nameof(@namespace)),
        _ when @namespace.All(character => char.IsAsciiLetterOrDigit(character) || character is '.' or '_' or '-') => @namespace,
        _ => throw new ArgumentException($"{Store} namespace must match [A-Za-z0-9._-]+.", nameof(@namespace)),
    };

    public static string ResolveBaseDirectory(string? baseDirectory, string? @namespace, string localApplicationDataDirectory)
    {
        // The namespace is checked even when a base directory is given, although it then plays no
        // part in the path.
        string name = ValidateNamespace(@namespace);
        string root = DefaultRoot(localApplicationDataDirectory);
        // GetFullPath folds ".." before the test, so a path is judged by where it leads. A
        // relative base directory starts from the current directory.
        string resolved = Path.GetFullPath(baseDirectory ?? Path.Combine(root, name));
        if (IsWithin(resolved, root)) return resolved;

        // Tells the caller which argument to change: without a base directory, only the namespace
        // can be the cause.
        if (baseDirectory is null)
            throw new ArgumentException($"{Store} namespace must resolve inside the default NimbrelSdk directory.", nameof(@namespace));
        throw new ArgumentException(
            $"{Store} baseDirectory must be inside '{root}'; '{resolved}' is not. Only that tree has permissions this class controls "
            + "end to end; anywhere else it would have to certify a directory chain it does not own. To persist elsewhere, supply your "
            + "own ISecureStorage implementation.",
            nameof(baseDirectory));
    }

    /// <summary>The root is not within itself.</summary>
    public static bool IsWithin(string? candidate, string? root) =>
        !string.IsNullOrWhiteSpace(candidate) && !string.IsNullOrWhiteSpace(root)
        && Normalize(candidate).StartsWith(Normalize(root) + Path.DirectorySeparatorChar, PathComparison);

    /// <summary>The directories from the boundary's child down to <paramref name="path"/>.</summary>
    public static IReadOnlyList<string> LevelsToSecure(string boundary, string path)
    {
        string top = Normalize(boundary);
        string bottom = Normalize(path);
        // This makes sure that the walk below meets the boundary; otherwise it would climb to the
        // top of the drive and list directories outside the tree.
        if (!IsWithin(bottom, top)) throw new ArgumentException($"'{bottom}' is not inside '{top}'.", nameof(path));

        List<string> levels = [];
        // Goes upwards but inserts at the front, so parents precede children: from boundary C:\A
        // and path C:\A\B\C come C:\A\B and then C:\A\B\C.
        for (string? level = bottom; level is not null && !level.Equals(top, PathComparison); level = Path.GetDirectoryName(level))
            levels.Insert(0, level);
        return levels;
    }

    /// <summary>
    /// Both sides lose a trailing separator before they are compared: "C:\" becomes "C:" on each,
    /// while "/" stays as it is.
    /// </summary>
    public static bool IsFilesystemRoot(string? path) =>
        !string.IsNullOrWhiteSpace(path) && Path.GetPathRoot(Path.GetFullPath(path)) is { Length: > 0 } root
        && Normalize(path).Equals(TrimTrailingSeparators(root), StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// The full path is tested too, so a relative path counts when the current directory is on a
    /// share.
    /// </summary>
    public static bool IsUncPath(string? path) =>
        !string.IsNullOrWhiteSpace(path) && (HasUncPrefix(path) || HasUncPrefix(Path.GetFullPath(path)));

    /// <summary>
    /// Either slash counts in either place, so "//server/share" matches, and so do device paths
    /// that begin with "\\?\".
    /// </summary>
    public static bool HasUncPrefix(string value) => value is ['\\' or '/', '\\' or '/', ..];

    /// <summary>The first character always stays, so "/" remains a path.</summary>
    public static string TrimTrailingSeparators(string value) =>
        value.Length <= 1 ? value : value[0] + value[1..].TrimEnd(Path.DirectorySeparatorChar, Path.AltDirectorySeparatorChar);

    /// <summary>
    /// Makes "C:\A\" and "C:\A" equal. IsWithin then adds one separator to the root, so "C:\AB" is
    /// not taken for a child of "C:\A".
    /// </summary>
    static string Normalize(string path) => TrimTrailingSeparators(Path.GetFullPath(path));
}
