namespace Quillmoor.Art;

/// <summary>What stands around the head like a frame. A head is one unit wide here.</summary>
static class Manes
{
    static readonly Dictionary<string, Part> Kinds = new()
    {
        ["cloud"] = (look, wish) => Ring(look, wish, Cloud(wish.Has("swept") ? .22 : 0, 0, .68, .62, 11), look.Belly),
        ["spike"] = (look, wish) => Ring(look, wish, Burst(0, -.02, .7, .62, 15), look.Dye),
        ["star"] = (look, wish) => Ring(look, wish, Star(0, -.06, .86, .58), look.Dye),
        ["petal"] = (look, wish) => Radiate(look, 11, 360, () => look.Pen.Solid(
            Motifs.Leaf.Stretched(0, 0, 1.1, .8), wish.ColourOr(look.Dye), dip: new Dip(look.Belly, (0, -.4), (0, -1.5)))),
        ["flame"] = (look, wish) => Radiate(look, 9, 250, () => Sprouts.Flame(look.Pen, wish.ColourOr(look.Dye))),
    };

    public static void Draw(Look look, Head head) => look.Attach("mane", Kinds, head.Point(.03, -.02), head.Width);

    /// <summary>On a monster that is all head, a hooded mane ends before it would touch the ground.</summary>
    static void Ring(Look look, Ingredient wish, Shape outline, Colour usual)
    {
        var mane = wish.Has("hooded") ? outline.At(0, -.03) - Svg("M0 0L1 .62V1H-1V.62Z") : outline;
        look.Pen.Solid(mane, wish.ColourOr(usual), dip: wish.Colour("color") is null ? null : look.Dipped((0, -.2), (0, 1)));
    }

    static void Radiate(Look look, int count, double arc, Action draw)
    {
        foreach (double angle in Spread(count, arc / count).OrderByDescending(Math.Abs))
        {
            var root = Knot.Around(angle, .36);
            using (look.Pen.At(root.X, root.Y * .88, .36, angle * (arc < 360 ? .8 : 1))) draw();
        }
    }
}
