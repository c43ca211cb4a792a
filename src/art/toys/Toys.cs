namespace Quillmoor.Art;

/// <summary>A toy icon: lit solids in a square of <see cref="Toys.Side"/>, in a colour that an item may choose otherwise.</summary>
sealed record Toy(Action<Pen, Colour> Paint, Colour Colour)
{
    const double Contour = 8;

    /// <summary>Adds its solids to a figure, as when a monster holds it.</summary>
    public void Join(Pen pen, Knot middle, double side, double turn = 0, Colour? colour = null)
    {
        using (pen.At(middle, side / Toys.Side, turn))
        using (pen.At(-Toys.Side / 2, -Toys.Side / 2))
            Paint(pen, colour ?? Colour);
    }

    public Picture Picture(string name, Colour? colour = null, double units = 128) => Art.Picture.Square(name, units, Toys.Side, pen =>
        new Figure(Palette.ToyOutline, figure => Paint(figure, colour ?? Colour)).Draw(pen, Contour));
}

/// <summary>Every toy, by the name that views and recipes use.</summary>
static class Toys
{
    public const double Side = 256;

    public static readonly IReadOnlyDictionary<string, Toy> All = new[]
    {
        PlaceToys.All, MenuToys.All, TreasureToys.All, GardenToys.All, KitchenToys.All, GearToys.All, SkyToys.All,
    }.SelectMany(family => family).ToDictionary();

    public static IEnumerable<Picture> Pictures => All.Select(toy => toy.Value.Picture("toys/" + toy.Key));
}
