/*
 * Draws antlers and feelers in pairs. Each kind is described once, for the right side with its
 * root in the origin; InPairs moves, scales and mirrors the pen and runs the same action for both
 * sides. Antlers need an entry in the recipe, while feelers fall back on the kind the caller
 * names, which may be the one that draws nothing.
 */
namespace Quillmoor.Art;

/// <summary>Antlers, and the feelers of bugs and snails.</summary>
static class Antlers
{
    static readonly Shape Beam = Ribbon("0,8 14,-46 20,-96 6,-142", 11, 9, 8, 4);
    static readonly Shape LowTine = Ribbon("16,-50 52,-58 70,-88", 8, 7, 4), HighTine = Ribbon("20,-92 62,-104 84,-138", 8, 7, 4);

    /// <summary>
    /// The tips must be ends of the outline, since flowers are set there. The ribbons stand above
    /// because static fields get their values in order.
    /// </summary>
    static readonly Dictionary<string, (Shape Outline, string Tips)> Kinds = new()
    {
        ["short"] = (Ribbon("0,8 8,-26 4,-52", 10, 9, 7), "4,-52"),
        ["forked"] = (Beam + LowTine, "70,-88 6,-142"),
        ["grand"] = (Beam + LowTine + HighTine, "84,-138 70,-88 6,-142"),
    };

    static readonly Dictionary<string, Action<Look>> FeelerKinds = new()
    {
        ["none"] = _ => { },
        ["ball"] = look =>
        {
            look.Pen.Solid(Ribbon("0,6 8,-34 34,-62", 6, 5), look.Coat.Shade(1.2));
            look.Pen.Solid(Circle(38, -66, 15), look.Dye);
        },
        ["plume"] = look =>
        {
            using var place = look.Pen.Stretched(0, 6, 52, 104, 24);
            look.Pen.Solid(Motifs.Leaf, look.Belly, () => Sprouts.Rib(look.Pen, look.Dye), look.Dipped((0, -.1), (0, -1.1)));
        },
    };

    public static void Draw(Look look, Head head)
    {
        if (look.Recipe["antlers"] is not { } wish) return;
        var (outline, tips) = wish.Pick(Kinds);
        InPairs(look, head, 24, wish.Size, () =>
        {
            look.Pen.Solid(outline, wish.ColourOr(0xA87449), dip: look.Dipped((0, -60), (0, -190)));
            // This leaves only the action for one side; InPairs still draws the other.
            if (wish.Colour("bloom") is not { } bloom) return;
            foreach (var tip in Knot.ParseAll(tips)) Toys.All["flower"].Join(look.Pen, tip, 52, tip.X, bloom);
        });
    }

    public static void Feelers(Look look, Head head, string usual)
    {
        var draw = look.Recipe.OrPlain("feelers").Pick(FeelerKinds, usual);
        InPairs(look, head, 30, 1.1, () => draw(look));
    }

    static void InPairs(Look look, Head head, double angle, double size, Action draw)
    {
        foreach (int side in BothSides)
        {
            var root = head.Rim(side * angle, .88);
            // The left one is a tenth smaller, and only the width takes the sign of the side,
            // which mirrors it.
            double scale = head.Scale * size * (side < 0 ? .9 : 1);
            using (look.Pen.Stretched(root.X, root.Y, side * scale, scale)) draw();
        }
    }
}
