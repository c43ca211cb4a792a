/*
 * Draws one or more tails from a root on the body. Draw settles the ingredient, then for each tail
 * moves the pen to the root, scaled and turned, and calls the part for the kind. Plain draws a
 * single outline, Stalked a thin stalk with a unit space for the piece at its end, and Plumes a
 * bunch made by turning one plume.
 */
namespace Quillmoor.Art;

/// <summary>Tails. They leave the body at the origin, to the right.</summary>
static class Tails
{
    static readonly Dictionary<string, Part> Kinds = new()
    {
        ["brush"] = Brush,
        ["puff"] = (look, wish) => look.Pen.Solid(Cloud(26, -14, 44, 44, 7, .82), wish.ColourOr(look.Belly)),
        ["taper"] = (look, wish) => Plain(look, wish, Ribbon("-20,10 50,26 104,6 128,-44 116,-84", 34, 27, 18, 11, 4)),
        ["curl"] = (look, wish) => Plain(look, wish, Ribbon("-10,8 34,6 66,-24 54,-62 22,-62 18,-36 36,-32", 13, 12, 10, 8, 5)),
        ["fluke"] = (look, wish) => Plain(look, wish, Fluke),
        ["leaf"] = (look, wish) => Stalked(look, () => look.Pen.Solid(Motifs.Leaf, Tip(look, wish), () => Sprouts.Rib(look.Pen, look.Dye))),
        ["flame"] = (look, wish) => Stalked(look, () => Sprouts.Flame(look.Pen, wish.Colour("tip") ?? 0xFF7A3A)),
        ["tuft"] = (look, wish) => Stalked(look, () => look.Pen.Solid(Motifs.Drop.At(0, -.2, .55), Tip(look, wish))),
        ["sting"] = (look, wish) => Stalked(look, () => look.Pen.Solid(Motifs.Heart.At(0, -.26, .8, 180), Tip(look, wish))),
        ["feathers"] = (look, wish) => Plumes(look, wish, Motifs.Petal.Stretched(0, 0, 50, 112), 3, 28, 66),
        ["fan"] = (look, wish) => Plumes(look, wish, Motifs.Leaf.Stretched(0, 0, 74, 170), 4, 22, 60),
        ["veil"] = (look, wish) => Plumes(look, wish, Blob("-10,10 -34,-50 -16,-112 30,-132,.3 36,-60 12,10"), 3, 44, 62),
    };

    static Shape Fluke =>
        Blob("-.15,.3 -.2,-.2 -.75,-.5 -.9,-1.1,.2 -.2,-.95 .05,-.68,.3 .3,-.95 1,-.95,.2 .78,-.4 .25,-.1 .2,.3").At(10, 0, 78, 28);

    /// <param name="usual">The kind that the family has if the recipe names none.</param>
    public static void Draw(Look look, Knot root, double size = 1, string? usual = null, double turn = 0)
    {
        // A kind in the recipe wins over the usual one: with "brush" as usual, "tail size=1.2"
        // draws a brush at 1.2 and "tail puff" a puff. A tail with neither makes Pick throw.
        if (look.Recipe["tail"] is null && usual is null) return;
        var wish = look.Recipe.OrPlain("tail");
        // This counts whole tails, turned 44 apart; a fan with count=2 has 8 plumes, as its table
        // entry asks for 4.
        foreach (double apart in Spread(wish.Count(1), 44))
            using (look.Pen.At(root, size * wish.Size, turn + apart))
                wish.Pick(Kinds, usual)(look, wish);
    }

    static Colour Tip(Look look, Ingredient wish) => wish.Colour("tip") ?? look.SecondDye;

    static void Plain(Look look, Ingredient wish, Shape outline) => look.Pen.Solid(
        outline, wish.ColourOr(look.Coat), dip: look.Tipped((outline.Bounds.MidX, 10), (outline.Bounds.MidX + 20, outline.Bounds.Top)));

    static void Brush(Look look, Ingredient wish)
    {
        var outline = Ribbon("0,10 46,4 86,-36 92,-92 70,-140", 15, 30, 42, 34, 4);
        // A tip colour in the recipe gives the brush a jagged patch in place of the dip that Plain
        // passes on.
        if (wish.Colour("tip") is not { } tip) Plain(look, wish, outline);
        else
            look.Pen.Solid(outline, wish.ColourOr(look.Coat), () =>
                look.Pen.Fill(Blob("58,-178 20,-120 50,-88,.3 70,-102,.3 88,-78,.3 108,-96,.3 150,-100 120,-190"), tip));
    }

    /// <summary>A thin tail with something at its end, which is drawn one unit high.</summary>
    static void Stalked(Look look, Action drawEnd)
    {
        // The stalk ends at -60, above the end piece's root at -52, so the two overlap. It takes
        // the coat's colour, so the stalked kinds read tip= but not color=.
        look.Pen.Solid(Ribbon("-12,10 40,10 76,-24 86,-60", 14, 10, 8), look.Coat);
        using (look.Pen.Stretched(86, -52, 72, 90, 12)) drawEnd();
    }

    /// <summary>
    /// The dip ends at 1.2 times the plume's height: for the veil, with points up to -132, that is
    /// about -158, past its tip.
    /// </summary>
    static void Plumes(Look look, Ingredient wish, Shape plume, int count, double gap, double turn)
    {
        foreach (double angle in Spread(count, gap))
            using (look.Pen.At(-6, 8, 1, turn + angle))
                look.Pen.Solid(plume, wish.ColourOr(look.Coat), dip: new Dip(Tip(look, wish), (0, -40), (0, plume.Bounds.Top * 1.2)));
    }
}
