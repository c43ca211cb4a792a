using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What a monster wears at its throat, which is in the origin.</summary>
static class Collars
{
    const int RarityOfGems = 4;

    static readonly Dictionary<string, Part> Kinds = new()
    {
        ["scarf"] = Scarf,
        ["bell"] = (look, _) => Toys.All["news"].Join(look.Pen, (0, 24), 66),
        ["bow"] = (look, wish) => Bow(look.Pen, (0, 16), 0, wish.ColourOr(Coral)),
        ["ruff"] = (look, wish) => look.Pen.Solid(Cloud(0, 4, 96, 48, 11, .82), wish.ColourOr(look.Belly)),
        ["leaves"] = Leaves,
    };

    /// <summary>The collar, and the brooch that every rare monster has: its stone is cut in the shape of its element.</summary>
    public static void Draw(Look look, Knot throat, double size)
    {
        look.Attach("collar", Kinds, throat, size);
        if (look.Rarity.Rarity < RarityOfGems) return;
        using var place = look.Pen.At(throat + (0, 20));
        look.Pen.Solid(SettingOf(look.Rarity.Rarity), Gold);
        // Topaz would be lost on gold.
        var stone = look.SecondDye == ElementLook.Of(ElementType.Light).Main ? look.Element.Light : look.SecondDye.Lit(.3);
        look.Pen.Inlay(look.Element.Motif.At(0, 0, 14), stone);
        look.Pen.Glint(-5, -4, 2.5, 3.5, 20);
    }

    static Shape SettingOf(int rarity) => rarity switch
    {
        RarityOfGems => Circle(0, 0, 20),
        RarityOfGems + 1 => Cloud(0, 0, 24, 24, 6, .8),
        _ => Star(0, 0, 28, .72),
    };

    public static void Bow(Pen pen, Knot middle, double turn, Colour colour)
    {
        using var place = pen.At(middle, 1, turn);
        foreach (int side in BothSides) pen.Solid(Blob("0,0,.3 36,-24 50,0 36,24").Stretched(0, 0, side, 1), colour);
        pen.Solid(Circle(0, 0, 12), colour.Lit(.4));
    }

    static void Scarf(Look look, Ingredient wish)
    {
        var wool = wish.ColourOr(Coral);
        // On a monster without a neck it must reach from side to side, or it reads as a second mouth.
        double reach = wish.Number("reach", 76);
        look.Pen.Solid(Blob("-16,4 14,4 30,48,.4 -2,56,.4").At(reach * .66, 0), wool);
        look.Pen.Solid(Ribbon([(8 - reach, -10), (-reach / 2, 8), (4, 14), (reach * .6, 8), (reach + 8, -10)], 13, 15, 13), wool,
            () => look.Pen.Line(Svg("M-14 -10v50M22 -10v50"), Cream.Faded(.8), 9));
    }

    static void Leaves(Look look, Ingredient wish)
    {
        foreach (double x in new[] { -52, 52, -28, 28, 0 })
            look.Pen.Solid(Motifs.Leaf.Stretched(x, -8, 60, 88, 180 - x * .7), wish.ColourOr(look.Dye.Lit(.5)));
    }
}
