namespace Quillmoor.Art;

/// <summary>The tables in content/recipes.</summary>
sealed class RecipeBook(string contentFolder)
{
    readonly TableFolder tables = new(Path.Combine(contentFolder, "recipes"));

    /// <summary>The game's own table of monsters, so that no picture can differ from it in element or rarity.</summary>
    public Table<MonsterModel> Species() => Table<MonsterModel>("Monster");

    /// <summary>One of the game's own tables. The program's project names those that the build watches.</summary>
    public Table<TRow> Table<TRow>(string name) where TRow : class, new() =>
        new TableFolder(Path.Combine(contentFolder, "tables")).Read<TRow>(name);

    /// <summary>Hands over each row in turn. What is wrong with a row is reported with its file and line.</summary>
    public void Each<TRow>(string name, Action<TRow> use) where TRow : class, new()
    {
        var table = tables.Read<TRow>(name);
        foreach (var row in table)
        {
            try
            {
                use(row);
            }
            catch (FormatException mistake)
            {
                throw table.Mistake(row, mistake.Message);
            }
        }
    }
}
