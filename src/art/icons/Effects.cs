using SkiaSharp;
using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>Light and particles for motions to turn, scale and scatter. The white ones are meant to be tinted.</summary>
static class Effects
{
    public static IEnumerable<Picture> Pictures =>
    [
        Around("rays", 450, Sunburst),
        Around("glow", 128, pen => pen.Fill(Circle(0, 0, 1), Wash.Glow(White))),
        Around("ring", 128, pen => pen.Line(Circle(0, 0, .9), White, .1, blur: .012)),
        Around("halo", 128, Halo),
        Around("shadow", 64, pen => pen.Fill(Circle(0, 0, 1), Wash.Glow(0x3A2A5E, .42))),
        Around("burst", 128, Hit),
        Around("bubble", 64, Bubble),
        Around("slash", 128, Slash),
        Around("cloud", 200, Cloudlet),
        Around("comet", 160, Comet),
        Plain("dot", 16, Circle(0, 0, .9)),
        Plain("spark", 48, Motifs.Spark.At(0, 0, 1.2)),
        Plain("star", 48, Star(0, .06, .95, .5)),
        Plain("heart", 48, Motifs.Heart.At(0, 0, 1.7)),
        Plain("puff", 96, Cloud(0, 0, .94, .8, 7)),
        Plain("shard", 64, Symmetric("0,-.92,0 .4,-.2,0 0,.92,0")),
        Plain("petal", 32, Symmetric("0,-.6,0 .26,-.86,.4 .56,-.2 0,.88,.2")),
        Plain("confetti", 24, LeafBox(-.8, -.5, 1.6, 1, .5)),
        .. ElementLook.All.Select(element => Around(element.Name, 64, pen => Motif(pen, element, (0, 0), 1.1))),
        .. StateLights.Pictures,
        .. Spectacles.Pictures,
    ];

    /// <summary>An element's shape as a floating light.</summary>
    public static void Motif(Pen pen, ElementLook element, Knot middle, double size, double turn = 0)
    {
        var motif = element.Motif.At(middle.X, middle.Y, size, turn);
        pen.Grown(motif, White, size * .06);
        pen.Fill(motif, Wash.Down(element.Light, element.Main));
    }

    public static void Rays(Pen pen, Knot middle, double length, Wash wash)
    {
        // Tilted, or two of them would end in a level line across the picture.
        string wedges = string.Concat(Spread(14, 360 / 14.0).Select(angle => Wedge(Knot.Around(angle + 6), Knot.Around(angle + 17))));
        pen.Fill(Svg(wedges).At(middle.X, middle.Y, length), wash);

        static string Wedge(Knot from, Knot to) => FormattableString.Invariant($"M0 0L{from.X:F4} {from.Y:F4}L{to.X:F4} {to.Y:F4}Z");
    }

    static void Sunburst(Pen pen) => Rays(pen, (0, 0), 1, Wash.Glow(0xFFF6C8));

    /// <summary>A veil with a soft hole. At its edges it is whole, so that more of it can go on there.</summary>
    static void Cloudlet(Pen pen)
    {
        using (pen.At(0, .3, .0105)) Scenery.Cloudlet(pen, White);
    }

    static void Comet(Pen pen)
    {
        Colour light = 0xFFF6D0;
        pen.Fill(Blob("-.86,.5,0 .96,-.62,0 -.78,.62,0"), Wash.Between((-.82, .56), (.96, -.62), light.Faded(.9), light.Faded(0)));
        pen.Fill(Star(-.8, .54, .15), light);
    }

    static void Hit(Pen pen)
    {
        var burst = Blob(Enumerable.Range(0, 16).Select(i =>
            Knot.Around(i * 22.5, i % 2 == 1 ? .42 : i % 4 == 0 ? .9 : .72) with { Smoothness = 0 }));
        pen.Grown(burst, 0xFFB02E, .07);
        pen.Fill(burst, 0xFFF6B8);
        pen.Fill(Circle(0, 0, .26), White);
    }

    /// <summary>A ring that shines on the ground around it.</summary>
    static void Halo(Pen pen)
    {
        pen.Fill(Circle(0, 0, 1), Wash.Outwards(White.Faded(0), White.Faded(0), White.Faded(.14), White.Faded(.6), White.Faded(0)));
        pen.Line(Circle(0, 0, .8), White, .08);
    }

    static void Slash(Pen pen)
    {
        var slash = Blob("-.86,.76,0 -.1,-.24 .86,-.76,0 .1,.02");
        pen.Grown(slash, 0xFFB02E, .05);
        pen.Fill(slash, Wash.Down(White, 0xFFF6B8));
    }

    static void Bubble(Pen pen)
    {
        pen.Fill(Circle(0, 0, .9), Wash.Outwards(White.Faded(.1), White.Faded(.2), White.Faded(.7)));
        pen.Line(Circle(0, 0, .9), White, .07);
        pen.Glint(-.36, -.44, .24, .13, -38);
    }

    static Picture Plain(string name, double side, Shape shape) => Around(name, side, pen => pen.Fill(shape, White));

    /// <summary>Drawn from −1 to 1.</summary>
    public static Picture Around(string name, double side, Action<Pen> draw) => new("effects/" + name, side, side, pen =>
    {
        using (pen.At(side / 2, side / 2, side / 2)) draw(pen);
    });
}
