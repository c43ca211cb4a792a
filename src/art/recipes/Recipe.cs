namespace Quillmoor.Art;

/// <summary>A drawing in words: ingredients with semicolons between them, like "ears leaf size=1.2; tail puff; nose".</summary>
sealed class Recipe(IReadOnlyList<Ingredient> ingredients)
{
    const string Without = "no";

    readonly SortedSet<string> known = new(StringComparer.Ordinal);

    public IReadOnlyList<Ingredient> Ingredients => ingredients;

    /// <summary>The ingredient of this name, if the recipe has one.</summary>
    public Ingredient? this[string name]
    {
        get
        {
            known.Add(name);
            return ingredients.LastOrDefault(ingredient => ingredient.Name == name)?.Use();
        }
    }

    public static Recipe Parse(string text) =>
        new([.. text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(Ingredient.Parse)]);

    /// <summary>The ingredient of this name, or one that says nothing, so that every default holds.</summary>
    public Ingredient OrPlain(string name) => this[name] ?? Ingredient.Parse(name);

    /// <summary>This recipe with the ingredients of another in place of its own. "no tail" takes the tail away.</summary>
    public Recipe ChangedBy(Recipe changes)
    {
        var replaced = changes.Ingredients.Select(change => change.Name == Without ? change.Kind() : change.Name).ToHashSet();
        var kept = ingredients.Where(ingredient => !replaced.Contains(ingredient.Name));
        return new([.. kept.Concat(changes.Ingredients.Where(change => change.Name != Without)).Select(each => each.Unused())]);
    }

    /// <summary>After drawing: a word that nothing asked for is a slip of the pen, and would otherwise go unnoticed.</summary>
    /// <param name="whose">Such as "a quad".</param>
    public void InsistAllWasUsed(string whose)
    {
        foreach (var ingredient in ingredients)
        {
            if (!ingredient.IsUnused) ingredient.InsistAllWasUsed();
            else if (known.Contains(ingredient.Name)) throw new FormatException($"'{ingredient.Name}' stands there twice.");
            else throw new FormatException($"{whose} has no '{ingredient.Name}'. It knows: {string.Join(", ", known)}");
        }
    }
}
