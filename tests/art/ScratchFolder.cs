namespace Quillmoor.Art.Tests;

/// <summary>A folder that is gone when the test ends.</summary>
sealed class ScratchFolder : IDisposable
{
    readonly DirectoryInfo root = Directory.CreateTempSubdirectory("quillmoor-art-");

    public static string GameContent => Path.Combine(AppContext.BaseDirectory, "content");

    public string this[string name] => Path.Combine(root.FullName, name);

    /// <summary>A copy of the game's recipes with one line more.</summary>
    public string ContentWith(string table, string line)
    {
        foreach (string file in Directory.EnumerateFiles(GameContent, "*", SearchOption.AllDirectories))
        {
            var copy = new FileInfo(this[Path.GetRelativePath(AppContext.BaseDirectory, file)]);
            copy.Directory?.Create();
            File.Copy(file, copy.FullName);
        }
        File.AppendAllLines(this[$"content/recipes/{table}.csv"], [line]);
        return this["content"];
    }

    public void Dispose() => root.Delete(recursive: true);
}
