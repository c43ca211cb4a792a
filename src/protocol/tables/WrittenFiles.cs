namespace Quillmoor.Protocol;

/// <summary>The files of a folder that people write. What editors leave beside them, hidden or with another ending, doesn't count.</summary>
public static class WrittenFiles
{
    /// <param name="ending">Such as ".csv".</param>
    public static IReadOnlyList<string> In(string folder, string ending) => Directory.Exists(folder)
        ? [.. Directory.GetFiles(folder, "*" + ending, new EnumerationOptions()).Order(StringComparer.Ordinal)]
        : [];
}
