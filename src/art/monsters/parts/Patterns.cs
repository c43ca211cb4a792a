/*
 * Paints markings over a head or a flank in a space of one unit. OnHead and OnFlank hand Draw
 * their table and the place to cover; Draw finds the ingredient in the recipe, stretches the pen
 * over that place and calls the part that the kind names. The parts work in units and need not
 * know the real size. Belly goes its own way: it fills a patch given in the caller's coordinates
 * and reads no ingredient.
 */
namespace Quillmoor.Art;

/// <summary>Markings of the coat. Head and flank are one unit wide and high here, around the origin.</summary>
static class Patterns
{
    /// <summary>
    /// The wide outlines run to .7, past the .5 where the head's box ends, so that they cover it up
    /// to the edge. Moss reads no setting, so a color= on it is not marked as used, and
    /// InsistAllWasUsed throws on such a word.
    /// </summary>
    static readonly Dictionary<string, Part> OfHeads = new()
    {
        ["jowl"] = (look, wish) => Patch(look, wish, Blob("-.7,.1 -.34,.02 -.06,.16,.5 .22,.02 .7,.1 .6,.7 -.6,.7")),
        ["blaze"] = (look, wish) => Patch(look, wish, Blob("-.11,-.6 -.01,-.6 .02,0 .16,.26 -.06,.44 -.28,.26 -.14,0")),
        ["cap"] = (look, wish) => Patch(look, wish, Fringe),
        ["mask"] = (look, wish) => Patch(look, wish, Blob("-.7,-.1 -.06,-.06 .7,-.1 .7,.2 .2,.26 -.06,.16 -.3,.26 -.7,.2")),
        ["goggles"] = (look, wish) => Patch(look, wish, Oval(-.27, -.11, .17, .16) + Oval(.17, -.11, .18, .17) + Oval(-.05, 0, .3, .13)),
        ["moss"] = (look, _) => look.Pen.Inlay(Fringe, look.Dye),
        ["mark"] = (look, wish) => look.Pen.Fill(Motifs.Drop.At(-.07, -.26, .14), wish.ColourOr(0xFFE07A)),
    };

    /// <summary>
    /// Line widths are in flank units too: an upright band of .11 on a flank 200 wide comes out
    /// about 22 across.
    /// </summary>
    static readonly Dictionary<string, Part> OfFlanks = new()
    {
        ["spots"] = (look, wish) => Scatter(look, wish.ColourOr(look.Belly), Oval(0, 0, .04, .055)),
        ["stars"] = (look, wish) => Scatter(look, wish.ColourOr(0xFFEEB0), Motifs.Spark.Stretched(0, 0, .06, .09)),
        ["scales"] = (look, wish) => Strokes(look, wish.ColourOr(look.Dye), .018,
            "M.06 -.3q.08 .09 0 .18q.08 .09 0 .18M.18 -.2q.07 .08 0 .16"),
        ["bands"] = (look, wish) => Strokes(look, wish.ColourOr(look.Belly), .11,
            "M-.12 -.6q.1 .6 -.04 1.2M.1 -.6q.1 .6 -.04 1.2M.32 -.6q.1 .6 -.04 1.2"),
        ["bars"] = (look, wish) => Strokes(look, wish.ColourOr(look.Coat), .022,
            "M-.26 .2q.05 .05 .1 0M-.1 .24q.05 .05 .1 0M.06 .2q.05 .05 .1 0M-.18 .32q.05 .05 .1 0M-.02 .32q.05 .05 .1 0"),
        ["ribs"] = (look, wish) => Strokes(look, wish.ColourOr(look.Dye.Faded(.5)), .025,
            "M-.2 -.46Q-.46 0 -.3 .46M0 -.5V-.2M.2 -.46Q.46 0 .3 .46M0 .26V.5"),
        ["cracks"] = (look, wish) => Strokes(look, wish.ColourOr(look.Coat.Ink.Faded(.35)), .02,
            "M.34 -.04l-.07 .09l.05 .08l-.06 .1M-.38 .2l.09 .05l-.02 .09l.07 .06"),
        ["blanket"] = Blanket,
    };

    static Shape Fringe =>
        Blob("-.7,-.7 .7,-.7 .6,-.2 .48,-.14,.7 .38,-.26 .26,-.18,.7 .12,-.32 -.02,-.22,.7 -.16,-.33 -.3,-.2,.7 -.42,-.26 -.56,-.12,.7");

    public static void OnHead(Look look, Head head) => Draw(look, "pattern", OfHeads, head.X, head.Y, head.Width, head.Height);

    /// <summary>
    /// The unit square lies over the bounding box of the body, not its outline, so a mark near a
    /// corner may fall outside a round body.
    /// </summary>
    public static void OnFlank(Look look, Shape body) =>
        Draw(look, "flank", OfFlanks, body.Bounds.MidX, body.Bounds.MidY, body.Bounds.Width, body.Bounds.Height);

    public static void Belly(Look look, Shape patch) => look.Pen.Fill(patch, Wash.Down(look.Belly.Mix(Palette.White, .3), look.Belly));

    static void Draw(Look look, string name, Dictionary<string, Part> kinds, double x, double y, double width, double height)
    {
        // A recipe without the ingredient draws nothing; one that names it without a kind makes
        // Pick throw.
        if (look.Recipe[name] is not { } wish) return;
        using (look.Pen.Stretched(x, y, width, height)) wish.Pick(kinds)(look, wish);
    }

    static void Patch(Look look, Ingredient wish, Shape patch) => look.Pen.Fill(patch, wish.ColourOr(look.Belly));

    static void Strokes(Look look, Colour colour, double width, string pathData) => look.Pen.Line(Svg(pathData), colour, width);

    static void Scatter(Look look, Colour colour, Shape spot)
    {
        // The size goes round in threes: 1.1, .94, .78, then 1.1 again.
        foreach (var (index, place) in Knot.ParseAll(".08,-.28 .21,-.16 .3,-.25 .35,-.04 .14,0 .25,.1").Index())
            look.Pen.Fill(spot.At(place.X, place.Y, 1.1 - index % 3 * .16), colour);
    }

    static void Blanket(Look look, Ingredient wish)
    {
        var cloth = Box(-.12, -.7, .42, .86, .14);
        // The dye goes first and .03 wider, so that the cloth laid over it leaves a rim.
        look.Pen.Grown(cloth, look.Dye, .03);
        look.Pen.Fill(cloth, wish.ColourOr(look.Belly));
    }
}
