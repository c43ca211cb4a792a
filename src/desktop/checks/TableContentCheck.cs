using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>All of content/tables, and the pictures that they name.</summary>
sealed class TableContentCheck : IContentCheck
{
    public string Name => "tables";

    public IEnumerable<string> Mistakes() => ContentCheck.Run(Beside("content"), TimeProvider.System.GetUtcNow(), Beside("packed"));

    static string Beside(string folder) => Path.Combine(AppContext.BaseDirectory, folder);
}
