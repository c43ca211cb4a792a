namespace Quillmoor.Art;

/// <summary>The tile that a face looks out of: lit in its element's colour, framed in its rarity's.</summary>
static class IconTile
{
    public const double Side = 100;

    static readonly Shape Outer = LeafBox(1, 0, 98, 97, 25), Inner = LeafBox(6.5, 5.5, 87, 86, 21);

    public static void Draw(Pen pen, ElementLook element, RarityLook rarity, Action face)
    {
        Frame(pen, rarity);
        using var window = pen.Inside(Inner);
        pen.Fill(Circle(40, 30, 90), Wash.Outwards(0xFFFDF4, element.Light.Mix(Palette.White, .15), element.Main.Mix(element.Light, .45)));
        face();
    }

    public static void Frame(Pen pen, RarityLook rarity)
    {
        pen.Fill(Outer.At(0, 3), rarity.Deep);
        pen.Fill(Outer, rarity.Wash);
        pen.Fill(Inner, Wash.Down(0xFFFDF4, rarity.Light.Mix(Palette.Cream, .6)));
    }
}
