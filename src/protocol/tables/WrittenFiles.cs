namespace Quillmoor.Protocol;

/// <summary>
/// The files of a folder that people write. What editors leave beside them doesn't count: it has a dot before its name, or another ending.
/// </summary>
public static class WrittenFiles
{
    /// <param name="ending">Such as ".csv".</param>
    public static IEnumerable<string> In(string folder, string ending, SearchOption reach = SearchOption.TopDirectoryOnly) =>
        Directory.Exists(folder)
            ? Directory.GetFiles(folder, "*" + ending, reach)
                .Where(file => !Path.GetFileName(file).StartsWith('.'))
                .Order(StringComparer.Ordinal)
            : [];
}
