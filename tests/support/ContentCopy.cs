namespace Quillmoor.Tests;

/// <summary>The game's tables in a folder of their own, for a test to change.</summary>
static class ContentCopy
{
    public static void CopyTablesWith(this TemporaryFolder folder, string table, string before, string after)
    {
        foreach (string file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "tables")))
        {
            string name = Path.GetFileName(file), text = File.ReadAllText(file);
            if (name == table) Assert.Contains(before, text);
            folder.Write($"content/tables/{name}", name == table ? text.Replace(before, after) : text);
        }
        folder.Write("content/texts.csv", File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", "texts.csv")));
    }
}
