/*
 * Draws the hat that a recipe asks for, in coordinates where the crown of the head is the origin
 * and negative y is up. Draw hands the table of kinds to look.Attach together with the crown and
 * the size; each entry is a Part that paints one hat. Simple hats are toys or a single shape, and
 * families of similar hats share Stemmed, Brimmed or Knitted, which take the outline and colours.
 * Later shapes cover earlier ones, so the order of the calls in each method is what joins the
 * pieces.
 */
using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What a monster has on its head. The crown of the head is in the origin.</summary>
static class Hats
{
    /// <summary>
    /// An entry that discards its second argument has fixed colours, as "wizard" and "sailor" do;
    /// the others pass on the colour in the recipe, some for one piece only.
    /// </summary>
    static readonly Dictionary<string, Part> Kinds = new()
    {
        ["crown"] = Toy("crown", (6, -30), 120, 8),
        ["flower"] = Toy("flower", (44, 4), 100, 14),
        ["star"] = Toy("twinkle", (10, -34), 100, 14),
        ["moon"] = Toy("moon", (4, -42), 130, -30),
        ["cloud"] = Toy("cloud", (16, -52), 170, 0),
        ["rainbow"] = Toy("rainbow", (4, -34), 250, 0),
        ["tree"] = Toy("tree", (24, -66), 210, 4),
        ["halo"] = (look, _) => look.Pen.Solid(Oval(0, -40, 72, 24, -6) - Oval(0, -42, 52, 11, -6), Gold),
        ["bow"] = (look, wish) => Collars.Bow(look.Pen, (56, 14), 18, wish.ColourOr(Coral)),
        ["spout"] = Spout,
        ["lure"] = Lure,
        ["island"] = Island,
        ["eggshell"] = Eggshell,
        ["acorn"] = (look, _) => Stemmed(look, Symmetric("0,-30 66,-10 98,36,.7 70,46 0,40"), 0xC9845A),
        ["lilypad"] = (look, _) => Stemmed(look, Blob("-118,36,.4 -70,-6 0,-20 70,-6 118,40,.4 56,30 30,10,0 14,34 -50,28"), Leaf),
        ["beret"] = (look, wish) => Stemmed(look, Blob("-74,26,.6 -70,-12 10,-30 96,0 104,34 64,32 0,22"), wish.ColourOr(Coral)),
        ["top"] = (look, _) => Brimmed(look, Symmetric("0,-82 46,-78,.4 38,10,.2 0,14"), 70, 0x4A3A78, Coral),
        ["straw"] = (look, wish) => Brimmed(look, Symmetric("0,-48 46,-32 60,14,.2 0,20"), 136, wish.ColourOr(0xF5D68C), Coral),
        ["wizard"] = (look, _) => Brimmed(look, Blob("-62,14,.2 -30,-66 20,-124 84,-112,.2 40,-84 64,14,.2"), 128, 0x4A3C94, Gold),
        ["sailor"] = (look, _) => Brimmed(look, Symmetric("0,-52 82,-36 62,14,.2 0,18"), 74, Cream, 0x3F66AC),
        ["lid"] = Lid,
        ["toque"] = Toque,
        ["nightcap"] = (look, _) => Knitted(look, Blob("-76,26,.2 -40,-44 40,-66 124,-16,.3 64,-16 78,26,.2"), (128, -8), 0x8F9FE8),
        ["bobble"] = (look, wish) => Knitted(look, Symmetric("0,-46 56,-24 78,26,.2 0,26"), (0, -58), wish.ColourOr(Coral)),
    };

    public static void Draw(Look look, Knot crown, double size) => look.Attach("hat", Kinds, crown, size);

    /// <summary>
    /// Makes a Part that remembers its place, side and turn. The toy is looked up when the hat is
    /// drawn, not when the table is built, so a wrong name shows only then.
    /// </summary>
    static Part Toy(string name, Knot middle, double side, double turn) =>
        (look, wish) => Toys.All[name].Join(look.Pen, middle, side, turn, wish.Colour("color"));

    static void Spout(Look look, Ingredient wish)
    {
        // Both jets start from the same point, (0, 6), and part to the left and right.
        foreach (int side in BothSides)
            look.Pen.Solid(Ribbon("0,6 10,-40 36,-62 56,-42", 7, 9, 12, 8).Stretched(0, 0, side, 1), wish.ColourOr(0xC9F0FF));
    }

    static void Lure(Look look, Ingredient wish)
    {
        // The stalk ends about 20 from the centre of the bulb, whose radius is 24, so the bulb
        // hides its end. Move them together.
        look.Pen.Solid(Ribbon("0,10 -14,-56 -70,-76 -108,-44", 7, 5), look.Coat);
        // The glow keeps its colour even when the recipe recolours the bulb.
        look.Pen.Fill(Circle(-112, -24, 56), Wash.Glow(0xFFF3B8));
        look.Pen.Solid(Circle(-112, -24, 24), wish.ColourOr(0xFFF0A0));
    }

    static void Island(Look look, Ingredient wish)
    {
        // Tree and house come before the ground, which then covers their feet.
        Toys.All["tree"].Join(look.Pen, (4, -72), 170);
        Toys.All["home"].Join(look.Pen, (76, -30), 92);
        look.Pen.Solid(Blob("-50,24 -30,-2 20,-10 80,0 116,20 126,44 70,44 0,34"), wish.ColourOr(0x86CF5C));
    }

    static void Eggshell(Look look, Ingredient wish)
    {
        var shell = Blob("-102,62,.2 -94,14 -54,-24 0,-38 54,-24 94,14 102,62,.2 74,42,.1 46,66,.1 12,44,.1 -20,66,.1 -54,44,.1 -78,64,.1");
        using var tilt = look.Pen.At(6, -4, 1, 6);
        // The recipe's colour goes to the spots; the shell stays cream.
        look.Pen.Solid(shell, Cream, () =>
            look.Pen.Fill(Circle(34, 0, 16) + Circle(-42, 12, 13) + Circle(68, 28, 9), wish.ColourOr(0xFFC46B)));
    }

    static void Lid(Look look, Ingredient wish)
    {
        using var tilt = look.Pen.At(8, 4, 1, 8);
        // The knob reaches down to -19 and the lid begins at -26, so the lid, painted after it,
        // seats the knob.
        look.Pen.Solid(Circle(0, -34, 15), Gold);
        look.Pen.Solid(Symmetric("0,-26 56,-12 94,30,.4 60,38 0,42"), wish.ColourOr(Coral), () =>
            look.Pen.Line(Curve("-110,14 0,26 110,14"), Cream, 8));
    }

    static void Toque(Look look, Ingredient wish)
    {
        using var tilt = look.Pen.At(6, 4, 1, 8);
        look.Pen.Solid(Cloud(0, -50, 78, 44, 7, .8), Cream);
        // Only this band takes the recipe's colour, and it covers the lower edge of the cloud.
        look.Pen.Solid(Symmetric("0,-28 56,-24,.2 60,20,.2 0,30"), wish.ColourOr(Cream));
    }

    /// <summary>
    /// The stem is rooted below the top of the hat and painted first, so the hat hides its lower
    /// end.
    /// </summary>
    static void Stemmed(Look look, Shape hat, Colour colour)
    {
        look.Pen.Solid(Ribbon("4,-14 6,-38 20,-52", 8, 6), colour.Shade());
        look.Pen.Solid(hat, colour);
    }

    /// <summary>
    /// The brim gets thicker as it gets wider: 70 gives a half height of 19, and 136 gives 25.6.
    /// The top goes over it, with a band that is drawn wider than the tops and passed as their
    /// inside.
    /// </summary>
    static void Brimmed(Look look, Shape top, double brim, Colour felt, Colour band)
    {
        using var tilt = look.Pen.At(8, 6, 1, 7);
        look.Pen.Solid(Oval(0, 16, brim, 12 + brim * .1), felt);
        look.Pen.Solid(top, felt, () => look.Pen.Line(Curve("-90,-6 0,4 90,-6"), band, 20));
    }

    static void Knitted(Look look, Shape hat, Knot bobble, Colour wool)
    {
        look.Pen.Solid(hat, wool);
        look.Pen.Solid(Cloud(bobble.X, bobble.Y, 22, 22, 7), Cream);
        // The cuff comes last, to cover the lower edge of the wool.
        look.Pen.Solid(Ribbon("-74,32 0,20 76,32", 14), Cream);
    }
}
