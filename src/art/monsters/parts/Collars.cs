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

    /// <summary>The collar, and the gem that every rare monster has.</summary>
    public static void Draw(Look look, Knot throat, double size)
    {
        look.Attach("collar", Kinds, throat, size);
        if (look.Rarity.Rarity < RarityOfGems) return;
        using var place = look.Pen.At(throat + (0, 20));
        look.Pen.Solid(Circle(0, 0, 20), Gold);
        look.Pen.Inlay(Symmetric("0,-14,.5 12,0 0,14,.5"), look.SecondDye.Lit(.3));
        look.Pen.Glint(-4, -5, 3, 4, 20);
    }

    public static void Bow(Pen pen, Knot middle, double turn, Colour colour)
    {
        using var place = pen.At(middle, 1, turn);
        foreach (int side in BothSides) pen.Solid(Blob("0,0,.3 36,-24 50,0 36,24").Stretched(0, 0, side, 1), colour);
        pen.Solid(Circle(0, 0, 12), colour.Lit(.4));
    }

    static void Scarf(Look look, Ingredient wish)
    {
        var wool = wish.ColourOr(Coral);
        look.Pen.Solid(Blob("36,4 66,8 80,62,.4 48,70,.4"), wool);
        look.Pen.Solid(Ribbon("-76,-10 -40,8 0,14 40,8 76,-10", 11, 15, 11), wool);
    }

    static void Leaves(Look look, Ingredient wish)
    {
        foreach (double x in new[] { -52, 52, -28, 28, 0 })
            look.Pen.Solid(Motifs.Leaf.Stretched(x, -8, 60, 88, 180 - x * .7), wish.ColourOr(look.Dye.Lit(.5)));
    }
}
