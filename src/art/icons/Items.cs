namespace Quillmoor.Art;

/// <summary>The pictures of items.csv: a toy in a colour of its own, or an egg.</summary>
static class Items
{
    public sealed class Row
    {
        public string name = "", recipe = "";
    }

    /// <summary>An egg also has the pieces that it bursts into.</summary>
    public static IEnumerable<Picture> Of(Row row)
    {
        var recipe = Recipe.Parse(row.recipe);
        var picture = recipe["egg"] is { } egg ? Eggs.Of(row.name, egg) : ToyOf(row.name, recipe.OrPlain("toy"));
        bool sparkles = recipe["sparkles"] is not null;
        recipe.InsistAllWasUsed("an item");
        return [sparkles ? Sparkling(picture) : picture, .. recipe["egg"] is { } shell ? Fractures.PiecesOf(picture, Eggs.InkOf(shell)) : []];
    }

    static Picture ToyOf(string name, Ingredient toy) => toy.Pick(Toys.All).Picture(name, toy.Colour("color"));

    static Picture Sparkling(Picture plain) => plain with
    {
        Draw = pen =>
        {
            plain.Draw(pen);
            foreach (var (x, y, size) in new[] { (.84, .18, .17), (.14, .34, .1), (.86, .8, .11) })
                Effects.Motif(pen, ElementLook.Of(ElementType.Light), (x * plain.Width, y * plain.Height), size * plain.Width);
        },
    };
}
