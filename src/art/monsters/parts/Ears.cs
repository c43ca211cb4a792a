/*
 * Draws a pair of ears or horns on a head, but only when the recipe has an "ears" entry. Draw
 * finds each side's root on the rim of the head and stretches the pen there, so that DrawOne can
 * work in the outline's own small units around that root. The table of kinds gives the usual place
 * and turn, which the recipe can replace, and the proportions, which its size multiplies.
 */
namespace Quillmoor.Art;

/// <summary>Ears, and horns that stand where ears would.</summary>
static class Ears
{
    /// <summary>
    /// Decides the colours and the inside: horn has a pale colour of its own and a dye half mixed
    /// with it, fur gets an inner panel, and skin stays plain unless it is ribbed.
    /// </summary>
    enum Stuff
    {
        Fur,
        Skin,
        Horn,
    }

    /// <summary>Sizes are in head widths; the place on the head and the turn are in degrees.</summary>
    sealed record Kind(Shape Outline, double Width, double Height, double Place, double Turn, Stuff Stuff = Stuff.Fur);

    static readonly Dictionary<string, Kind> Kinds = new()
    {
        ["point"] = new(Blob("-.42,.16 -.4,-.3 -.04,-1,.25 .36,-.38 .42,.16"), .3, .46, 36, 25),
        ["cat"] = new(Blob("-.5,.14 -.4,-.4 -.12,-.96,.3 .3,-.5 .52,.14"), .32, .4, 39, 28),
        ["round"] = new(Blob("-.36,.1 -.5,-.36 -.26,-.78 .2,-.8 .5,-.4 .38,.1"), .22, .24, 48, 36),
        ["fan"] = new(Blob("-.2,.1 -.56,-.36 -.36,-.86 .2,-.9 .62,-.46 .3,.1"), .5, .46, 74, 78),
        ["long"] = new(Motifs.Petal, .23, .52, 24, 16),
        ["leaf"] = new(Motifs.Leaf, .22, .36, 42, 34),
        ["flop"] = new(Blob("-.3,.1 -.5,-.3 -.3,-.86 .2,-1.04 .52,-.66 .34,.1"), .24, .38, 58, 128),
        ["tuft"] = new(Sprouts.Tuft, .22, .28, 34, 24, Stuff.Skin),
        ["fin"] = new(Sprouts.Fin, .3, .44, 62, 44, Stuff.Skin),
        ["horn"] = new(Sprouts.Horn, .16, .28, 32, 20, Stuff.Horn),
        ["ram"] = new(Ribbon("0,0 .3,-.6 1,-.6 1.2,.1 .7,.44 .5,.06", .34, .3, .2, .08), .26, .26, 48, 14, Stuff.Horn),
    };

    public static void Draw(Look look, Head head, double size = 1)
    {
        if (look.Recipe["ears"] is not { } wish) return;
        var kind = wish.Pick(Kinds);
        foreach (int side in BothSides)
        {
            // The far ear is a little smaller.
            double scale = head.Width * wish.Size * size * (side < 0 ? .92 : 1);
            // The -3 here and the -2 below shift both ears the same way instead of mirroring them:
            // "cat" has 39 and 28, so its places are 36 and -42, its turns 26 and -30.
            var root = head.Rim(side * wish.Number("at", kind.Place) - 3, .86);
            double turn = side * wish.Number("turn", kind.Turn) - 2;
            // The sign of the side makes the width negative on the left, which mirrors the
            // outline.
            using (look.Pen.Stretched(root.X, root.Y, side * kind.Width * scale, kind.Height * scale, turn))
                DrawOne(look, wish, kind);
        }
    }

    static void DrawOne(Look look, Ingredient wish, Kind kind)
    {
        var colour = wish.ColourOr(kind.Stuff == Stuff.Horn ? 0xFFE9C4 : look.Coat);
        var dye = kind.Stuff == Stuff.Horn ? look.Dye.Mix(colour, .5) : look.Dye;
        look.Pen.Solid(kind.Outline, colour, dip: new Dip(dye, (0, -.25), (0, -1.02)), inside: () =>
        {
            // Ribs take the place of the inner fur, whatever the ear is made of.
            if (wish.Has("ribbed")) Sprouts.Rib(look.Pen, colour);
            else if (kind.Stuff == Stuff.Fur)
                look.Pen.Fill(kind.Outline.Stretched(0, 0, .55, .72), (wish.Colour("inner") ?? look.Belly.Mix(0xFF9C8F, .35)).Faded(.92));
        });
    }
}
