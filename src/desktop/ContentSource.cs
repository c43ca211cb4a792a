using Quillmoor.Engine;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>
/// Where the commands for designers read content/: as it stands among the sources, if there are any, else beside the program.
/// </summary>
static class ContentSource
{
    /// <summary>The folder that holds content/.</summary>
    public static string Home { get; } = SourceTree.Above(AppContext.BaseDirectory) ?? AppContext.BaseDirectory;

    public static string Folder { get; } = Path.Combine(Home, "content");

    /// <summary>texts.csv and the tables: all that players may read, but for whole pages.</summary>
    public static IEnumerable<(string Name, string Text)> Sheets =>
        WrittenFiles.In(Path.Combine(Folder, "tables"), ".csv")
            .Prepend(Path.Combine(Folder, TextTableFile.SourceName))
            .Select(path => (Path.GetFileName(path), File.ReadAllText(path)));
}
