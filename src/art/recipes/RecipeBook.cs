namespace Quillmoor.Art;

/// <summary>The tables in content/recipes.</summary>
sealed class RecipeBook(string contentFolder)
{
    readonly TableFolder tables = new(Path.Combine(contentFolder, "recipes"));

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
