using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>
/// Where the commands for designers read content/: as it stands among the sources, if there are any, else beside the program.
/// </summary>
static class ContentSource
{
    /// <summary>The folder that holds content/.</summary>
    public static string Home { get; } = SourceTree.Above(AppContext.BaseDirectory) ?? AppContext.BaseDirectory;

    public static string Folder { get; } = Path.Combine(Home, "content");
}
