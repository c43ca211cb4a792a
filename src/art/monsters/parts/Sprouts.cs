/*
 * Draws small outlines in rows along a rim. Crest, Frill and Spines each read their own
 * ingredient, turn its count into angles and call Draw for each angle, which looks up the kind,
 * puts the pen at the root and fills the outline. An outline has its foot at the origin and grows
 * towards -1, since Draw scales and turns it about that point. Rib and Flame need just a pen and a
 * colour, so tails and wings draw with them too.
 */
namespace Quillmoor.Art;

/// <summary>What sticks out in rows: a crest on the head, a frill beside it, spines along the back.</summary>
static class Sprouts
{
    /// <summary>
    /// These shapes must stay above Kinds, since static fields are set in the order of the text and
    /// the table reads them.
    /// </summary>
    public static readonly Shape Fin = Blob("-.3,.12 -.44,-.5 -.3,-1,0 -.04,-.74,.5 .2,-.86,0 .24,-.52,.5 .56,-.5,0 .4,-.1 .24,.14");
    public static readonly Shape Tuft = Blob("-.26,.1 -.42,-.44 -.16,-1,0 .02,-.62,.5 .26,-.86,0 .34,-.3 .24,.1");
    public static readonly Shape Horn = Blob("-.34,.1 -.3,-.4 .06,-.86,.8 .46,-1.12,0 .38,-.5 .32,.1");

    /// <summary>Sizes are in head widths.</summary>
    sealed record Kind(Shape Outline, double Width, double Height);

    static readonly Dictionary<string, Kind> Kinds = new()
    {
        ["leaf"] = new(Motifs.Leaf, .17, .28),
        ["flame"] = new(Motifs.Flame, .22, .3),
        ["crystal"] = new(Motifs.Crystal, .18, .28),
        ["long"] = new(Motifs.Petal, .24, .36),
        ["fin"] = new(Fin, .28, .3),
        ["tuft"] = new(Tuft, .25, .26),
        ["horn"] = new(Horn, .22, .28),
        ["nub"] = new(Blob("-.34,.1 -.24,-.5 0,-.84 .24,-.5 .34,.1"), .22, .3),
        ["humps"] = new(Oval(-.42, .02, .4, .82) + Oval(.42, -.12, .4, .82), .33, .3),
        ["spike"] = new(Blob("-.3,.1 -.16,-.5 0,-1,.2 .16,-.5 .3,.1"), .2, .28),
        ["wing"] = new(Blob("-.2,.1 -.5,-.4 -.44,-1,0 -.1,-.8,.6 .12,-.84,0 .18,-.56,.6 .42,-.52,0 .34,-.1 .2,.1"), .28, .36),
        ["curl"] = new(Ribbon("0,.1 -.06,-.5 .26,-.92 .64,-.72 .52,-.42 .32,-.5", .17, .12, .06), .28, .28),
        ["loop"] = new(Circle(0, -.44, .5) - Circle(0, -.44, .28), .2, .2),
        ["parasol"] = new(Ribbon("0,.1 .04,-.7", .035) + Cloud(.04, -.8, .5, .24, 9, .8), .56, .56),
    };

    public static void Crest(Look look, Head head)
    {
        if (look.Recipe["crest"] is not { } wish) return;
        // At an angle of 20 a sprout stands at 16 on the rim, has .86 of the full scale and leans
        // by 26, so the tips fan out wider than the roots.
        foreach (double angle in MiddleLast(wish.Count(1), 20))
            Draw(look, wish, head.Rim(angle - 4), head.Width * (1 - Math.Abs(angle) * .007), angle * 1.3);
    }

    public static void Frill(Look look, Head head)
    {
        if (look.Recipe["frill"] is not { } wish) return;
        // Side -1 mirrors place, lean and outline together: an angle of 0 roots at 72 and leans by
        // 66 on one side, -72 and -66 on the other.
        foreach (int side in BothSides)
            foreach (double angle in MiddleLast(wish.Count(1), 26))
                Draw(look, wish, head.Rim(side * (72 + angle)), head.Width * 1.1, side * (66 + angle), side);
    }

    /// <param name="back">The ring on whose rim they stand.</param>
    public static void Spines(Look look, Head back, double middle, double gap)
    {
        if (look.Recipe["spines"] is not { } wish) return;
        // The base is a fixed 250, not a head width, and each gap away from the middle takes off
        // 18 percent of it: 250, 205, 160.
        foreach (double angle in MiddleLast(wish.Count(3), gap))
            Draw(look, wish, back.Rim(middle + angle), 250 * (1 - Math.Abs(angle) / gap * .18), middle + angle);
    }

    public static void Rib(Pen pen, Colour leaf) => pen.Line(Curve("0,0 0,-.86"), leaf.Ink.Faded(.3), .06);

    /// <summary>A flame with its bright heart, on the origin and one unit high.</summary>
    public static void Flame(Pen pen, Colour colour) =>
        pen.Solid(Motifs.Flame, colour, () => pen.Fill(Motifs.Flame.Stretched(0, 0, .52, .62), colour.Mix(0xFFF2A8, .75)));

    /// <summary>
    /// The outermost come first, so that those nearer the middle are drawn over them.
    /// </summary>
    static IEnumerable<double> MiddleLast(int count, double gap) => Spread(count, gap).OrderByDescending(Math.Abs);

    static void Draw(Look look, Ingredient wish, Knot root, double scale, double turn, int side = 1)
    {
        var pen = look.Pen;
        var kind = wish.Pick(Kinds);
        var colour = wish.ColourOr(look.Dye);
        using var place = pen.Stretched(root.X, root.Y, side * kind.Width * scale * wish.Size, kind.Height * scale * wish.Size, turn);
        // A flame skips Decorate, so the flags ribbed and ringed are not marked as used on it.
        if (kind.Outline == Motifs.Flame) Flame(pen, colour);
        else pen.Solid(kind.Outline, colour, () => Decorate(pen, wish, kind, colour));
    }

    static void Decorate(Pen pen, Ingredient wish, Kind kind, Colour colour)
    {
        // The light facet goes first, so that rib and rings run over it.
        if (kind.Outline == Motifs.Crystal) pen.Fill(Svg("M0 -1L-.06 .1H-.4V-.6Z"), Palette.White.Faded(.4));
        if (wish.Has("ribbed")) Rib(pen, colour);
        if (!wish.Has("ringed")) return;
        foreach (double y in Spread(3, .22)) pen.Line(Curve("-.5,-.34 0,-.4 .5,-.56").At(0, y), colour.Ink.Faded(.3), .05);
    }
}
