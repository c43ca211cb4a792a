namespace Quillmoor.Art;

/// <summary>The monsters of mascots.csv, which belong to the interface and to nobody's box.</summary>
static class Mascots
{
    const double Size = 1.1;

    public sealed class Row
    {
        public string name = "", family = "", recipe = "";
        public ElementType element = ElementType.None;
    }

    public static Picture Of(Row row) =>
        new Monster(row.name, row.family, Recipe.Parse(row.recipe), ElementLook.Of(row.element), RarityLook.Of(1), stage: 1, Size)
            .Mascot;
}
