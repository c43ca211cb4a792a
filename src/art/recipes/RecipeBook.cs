namespace Quillmoor.Art;

/// <summary>The tables in content/recipes.</summary>
sealed class RecipeBook(string contentFolder)
{
    readonly TableFolder tables = new(Path.Combine(contentFolder, "recipes"));

    /// <summary>Makes something of each row in turn. What is wrong with a row is reported with its file and line.</summary>
    public List<T> Read<TRow, T>(string name, Func<TRow, T> make) where TRow : class, new()
    {
        var table = tables.Read<TRow>(name);
        List<T> made = [];
        foreach (var row in table)
        {
            try
            {
                made.Add(make(row));
            }
            catch (FormatException mistake)
            {
                throw table.Mistake(row, mistake.Message);
            }
        }
        return made;
    }
}
