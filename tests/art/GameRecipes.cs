namespace Quillmoor.Art.Tests;

/// <summary>The game's recipes, as they are or with a change.</summary>
static class GameRecipes
{
    public static string Folder => Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>A copy of the game's recipes with one line more.</summary>
    public static string ContentWith(this TemporaryFolder scratch, string table, string line)
    {
        foreach (string file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
        {
            var copy = new FileInfo(scratch[Path.GetRelativePath(AppContext.BaseDirectory, file)]);
            copy.Directory?.Create();
            File.Copy(file, copy.FullName);
        }
        File.AppendAllLines(scratch[$"content/recipes/{table}.csv"], [line]);
        return scratch["content"];
    }
}
