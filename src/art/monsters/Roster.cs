namespace Quillmoor.Art;

/// <summary>The monsters of monsters.csv. A later stage says only what it has changed since the one before.</summary>
static class Roster
{
    sealed class Row
    {
        public int line = 0, stage = 1;
        public string asset = "", family = "", recipe = "";
    }

    sealed class StarRow
    {
        public string name = "", monster = "", recipe = "";
    }

    /// <param name="useForStar">Is handed the models of the stars that look other than their monsters.</param>
    public static void Each(RecipeBook book, Action<Monster> use, Action<Monster> useForStar)
    {
        Dictionary<string, Func<StarRow, Monster>> models = [];
        var species = book.Species();
        Dictionary<int, int> lastStages = [];
        book.Each("monsters", (Row row) => lastStages[row.line] = row.stage);
        Dictionary<(int Line, int Stage), Recipe> recipes = [];
        book.Each("monsters", (Row row) =>
        {
            var recipe = Inherited(row, recipes).ChangedBy(Recipe.Parse(row.recipe));
            if (!recipes.TryAdd((row.line, row.stage), recipe)) throw new FormatException($"line {row.line} has stage {row.stage} twice.");
            double size = SizeAt(row.stage, lastStages[row.line]);
            var kind = species.FirstOrDefault(each => each.modelAssetName == row.asset)
                ?? throw new FormatException($"no row of tables/Monster.csv has the modelAssetName '{row.asset}'.");
            var (element, rarity) = (ElementLook.Of(kind.elementType), RarityLook.Of(kind.rarity));
            use(new Monster(row.asset, row.family, recipe, element, rarity, row.stage, size));
            // It gives a monster its voice: whoever looks like a bird must not sound like a stone.
            if (!row.family.Equals($"{(MonsterBuild)kind.raceType}", StringComparison.OrdinalIgnoreCase))
                throw new FormatException($"its raceType is that of a {(MonsterBuild)kind.raceType}, which is no {row.family}.");
            models[row.asset] = star =>
                new Monster(star.name, row.family, recipe.ChangedBy(Recipe.Parse(star.recipe)), element, rarity, row.stage, size);
        });
        book.Each("stars", (StarRow star) => useForStar(models.GetValueOrDefault(star.monster) is { } model
            ? model(star)
            : throw new FormatException($"monsters.csv has no '{star.monster}'.")));
    }

    static Recipe Inherited(Row row, Dictionary<(int, int), Recipe> recipes) => row.stage == 1
        ? Recipe.Parse("")
        : recipes.GetValueOrDefault((row.line, row.stage - 1))
          ?? throw new FormatException($"stage {row.stage - 1} of line {row.line} must stand before this one.");

    /// <summary>The last stage fills its frame; a first stage is about three quarters of that.</summary>
    static double SizeAt(int stage, int lastStage) => lastStage == 1 ? 1.1 : double.Lerp(.84, 1.1, (stage - 1.0) / (lastStage - 1));
}
