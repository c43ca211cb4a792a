using SkiaSharp;
using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>
/// The parts of the great effects of skills: one for each element, and one each for healing, strengthening and weakening.
/// None has an outline: each shines on the air around it. spectacles.view.xml puts them together and brings them to life.
/// </summary>
static class Spectacles
{
    public static IEnumerable<Picture> Pictures =>
    [
        Effects.Around("wave", 380, Wave),
        Effects.Around("foam", 96, pen => Puff(pen, (0, 0, .8))),
        Effects.Around("blaze", 320, Blaze),
        Slim("tongue", 200, Tongue),
        Effects.Around("gust", 240, Gust),
        Effects.Around("sun", 240, Sun),
        Effects.Around("beam", 160, Beam),
        Effects.Around("crescent", 300, Crescent),
        Slim("lotus", 200, Lotus),
        Effects.Around("rainbow", 380, Rainbow),
        Effects.Around("wing", 240, Wing),
        Effects.Around("gloom", 260, Gloom),
    ];

    /// <summary>Drawn from -.6 to .6. What shows many times at once must have no empty sides, for they take as long to draw.</summary>
    static Picture Slim(string name, double height, Action<Pen> draw) => new("effects/" + name, height * .6, height, pen =>
    {
        using (pen.At(height * .3, height / 2, height / 2)) draw(pen);
    });

    static void Shining(Pen pen, Shape shape, Colour glow, Wash wash)
    {
        pen.Fill(shape, glow.Faded(.6), blur: .05);
        pen.Fill(shape, wash);
    }

    /// <summary>It breaks to the right.</summary>
    static void Wave(Pen pen)
    {
        using var place = pen.At(0, -.02, .88);
        Colour deep = 0x2A72D8, water = 0x3FA9F5, light = 0xA8ECFF;
        var wave = Blob("-.98,.9,.2 -.66,.34 -.42,-.34 .06,-.74 .58,-.66 .84,-.28,.6 .62,-.1,.4 .42,-.26 .18,-.06 .26,.42 .96,.9,.2 0,.96");
        Shining(pen, wave, water, Wash.Between((-.5, -.6), (.5, .8), light, water, deep));
        using (pen.Inside(wave))
        {
            // The hollow into which it curls, and the water that is drawn up its back.
            pen.Fill(Ribbon(".74,-.2 .42,-.36 .08,-.1 .14,.44 .8,.9", .05, .13, .2), deep.Shade().Faded(.6), blur: .05);
            foreach (var (index, x) in Spread(9, .13).Index())
            {
                Knot[] way = [(x * 1.5 - .16, .96), (x - .14, .4), (x * .7 - .1, -.2), (x * .3 + .2, -.62)];
                pen.Fill(Ribbon(way, .004, .014 + index % 3 * .007, .004), light.Faded(.3 + index % 2 * .25), blur: .006);
            }

            pen.Line(wave.At(.04, .05), White.Faded(.7), .05, blur: .03);
        }

        DrawFoam(pen, "-.3,-.5,.07 -.16,-.63,.1 .02,-.72,.13 .24,-.76,.15 .46,-.7,.16 .66,-.56,.15 .78,-.36,.13 .74,-.18,.1 .6,-.1,.07");
        DrawFoam(pen, "-.86,.84,.08 -.68,.84,.12 -.46,.87,.1 -.22,.86,.13 .04,.88,.1 .3,.86,.13 .56,.84,.14 .8,.85,.1");
    }

    /// <param name="puffs">Each is "x,y,radius".</param>
    static void DrawFoam(Pen pen, string puffs)
    {
        var foam = Knot.ParseAll(puffs);
        pen.Fill(Together(foam.Select(puff => Circle(puff.X, puff.Y, puff.Smoothness * 1.15))), ((Colour)0xD8F4FF).Faded(.7), blur: .03);
        foreach (var puff in foam) Puff(pen, puff);
    }

    static void Puff(Pen pen, Knot puff)
    {
        double radius = puff.Smoothness;
        var lit = puff - (radius * .3, radius * .4);
        pen.Fill(Circle(puff.X, puff.Y, radius), Wash.From(lit, radius * 1.4, White, White, 0xA8DCFF), blur: radius * .08);
    }

    /// <summary>The body of a fire, over which its tongues play.</summary>
    static void Blaze(Pen pen)
    {
        var tongues = Knot.ParseAll("-.22,-.2,.76 .28,-.14,.7 -.56,.2,.6 .6,.24,.56 .02,.1,.78 -.32,.42,.5 .34,.44,.5");
        foreach (var (index, tongue) in tongues.Index())
            using (pen.Stretched(tongue.X, tongue.Y, index % 2 == 0 ? tongue.Smoothness : -tongue.Smoothness, tongue.Smoothness))
                Tongue(pen);
    }

    /// <summary>Its foot has no edge, so that many of them melt into one fire.</summary>
    static void Tongue(Pen pen)
    {
        var flame = Blob("0,.9 -.3,.78 -.44,.46 -.4,.1 -.2,-.26 -.12,-.56 -.24,-.94,0 .1,-.66 .22,-.3 .4,.04 .46,.42 .3,.78");
        var all = Circle(0, 0, 1.4);
        using var layer = pen.Layer(all);
        (double Size, Wash Heat)[] heats =
        [
            (1, Wash.Down(0xE8303C, 0xF8502C, 0xFF8A30, 0xFFB840)),
            (.78, Wash.Down(0xFF7A2A, 0xFFA032, 0xFFC850)),
            (.54, Wash.Down(0xFFB63A, 0xFFE070, 0xFFF0A0)),
            (.3, Wash.Down(0xFFEC98, White)),
        ];
        foreach (var (size, heat) in heats) pen.Fill(flame.At(0, .8 * (1 - size), size), heat, blur: .04);
        pen.Fill(all, Wash.Between((0, .4), (0, .9), White, White.Faded(0)), blend: SKBlendMode.DstIn);
    }

    /// <summary>A ring of wind from above. Laid flat and turned, some of them are a whirlwind.</summary>
    static void Gust(Pen pen)
    {
        var grass = ElementLook.Of(ElementType.Grass);
        Colour clear = grass.Light.Faded(0);
        Colour[] winds = [White, grass.Light, 0x7FD860];
        pen.Fill(Circle(0, 0, 1), Wash.Outwards(clear, grass.Main.Faded(.2), grass.Main.Faded(.75), grass.Light.Faded(.9), clear));
        for (int wind = 0; wind < 9; wind++)
        {
            var way = Enumerable.Range(0, 7).Select(step => Knot.Around(wind * 137.5 + step * (20 - wind), .9 - wind * .045));
            pen.Fill(Ribbon([.. way], .004, .02, .035, .05, .01), winds[wind % winds.Length].Faded(.9), blur: .01);
        }
    }

    static void Sun(Pen pen)
    {
        pen.Fill(Circle(0, 0, 1), Wash.Glow(0xFFD257));
        foreach (var (size, turn, colour) in new[] { (.92, 15, (Colour)0xFFB02E), (.82, 0, (Colour)0xFFD850) })
            pen.Fill(Burst(0, 0, size, size, 12, .66).At(0, 0, 1, turn), Wash.Outwards(colour, colour, colour, colour.Faded(.2)), blur: .025);
        pen.Fill(Circle(0, 0, .54), Wash.Outwards(White, White, 0xFFF6B8, 0xFFDC60), blur: .02);
    }

    /// <summary>Meant to be stretched to its length.</summary>
    static void Beam(Pen pen)
    {
        foreach (var (breadth, colour) in new[] { (.84, ((Colour)0xFFD23C).Faded(.5)), (.56, ((Colour)0xFFF09A).Faded(.8)), (.24, White) })
        {
            var cone = Symmetric("0,-.98,0 .4,-.98,0 1,.86,.3 0,.96").Stretched(0, 0, breadth, 1);
            pen.Fill(cone, Wash.Down(colour, colour, colour.Faded(0)), blur: .07);
        }
    }

    static void Crescent(Pen pen)
    {
        Colour night = 0x3A2278, violet = 0x8F63DC;
        pen.Fill(Circle(0, 0, 1), Wash.Outwards(night, night, night.Faded(.9), violet.Faded(.6), violet.Faded(0)));
        var moon = Circle(0, 0, .68) - Circle(.3, -.2, .56);
        Shining(pen, moon, 0xC9A2FF, Wash.Between((-.6, -.4), (.4, .7), White, 0xE8D8FF, 0xA478F0));
        foreach (var crater in Knot.ParseAll("-.48,.06,.07 -.26,.4,.09 .12,.52,.05"))
        {
            pen.Fill(Circle(crater.X, crater.Y, crater.Smoothness), 0xB794F4, blur: .01);
            pen.Fill(Circle(crater.X + .02, crater.Y + .02, crater.Smoothness * .8), 0xD0B4FA, blur: .01);
        }

        foreach (var star in Knot.ParseAll(".26,-.18,.2 .5,.02,.1 .1,-.46,.09"))
        {
            pen.Fill(Circle(star.X, star.Y, star.Smoothness), Wash.Glow(0xFFF6D0, .6));
            pen.Fill(Motifs.Spark.At(star.X, star.Y, star.Smoothness), 0xFFF6D0);
        }
    }

    /// <summary>One petal, which opens around its foot.</summary>
    static void Lotus(Pen pen)
    {
        var petal = Symmetric("0,-.84,0 .3,-.36 .36,.1 .16,.68 0,.86");
        Shining(pen, petal, 0xFF9CC0, Wash.Down(0xFF7FAE, 0xFFB4D0, 0xFFE4EC, 0xFFFBE8));
        using var inside = pen.Inside(petal);
        pen.Line(petal.At(.05, .03), White.Faded(.8), .06, blur: .03);
        pen.Line(petal.At(-.04, -.01), ((Colour)0xE85A94).Faded(.5), .05, blur: .03);
        foreach (double x in Spread(3, .16)) pen.Line(Curve((x * .3, .8), (x, .1), (x * .6, -.6)), White.Faded(.5), .016, blur: .01);
    }

    static void Rainbow(Pen pen)
    {
        using var place = pen.At(0, 0, .96);
        foreach (var (band, colour) in new Colour[] { 0xFF9FC0, 0xFFE27A, 0xA8EC9C, 0x8FD0FF, 0xD0A8FF }.Index())
            pen.Line(Svg("M-1 0A1 1 0 0 1 1 0").At(0, .4, .86 - band * .07), colour, .076, blur: .012);
        foreach (int side in BothSides) pen.Fill(Cloud(side * .72, .44, .27, .16, 7), Wash.Down(White, 0xFFE8F0), blur: .01);
    }

    /// <summary>The right one, with its root at the lower left.</summary>
    static void Wing(Pen pen)
    {
        for (int feather = 5; feather >= 0; feather--)
        {
            double turn = 26 + feather * 15;
            Knot root = (-.76 + feather * .03, .62);
            var shape = Motifs.Leaf.Stretched(root.X, root.Y, .34, 1.44 - feather * .15, turn);
            Shining(pen, shape, 0xFFC24A, Wash.Between(root, root + Knot.Around(turn, 1.3), 0xFFD870, 0xFFF3B8, White));
        }
    }

    /// <summary>A sulking rain cloud.</summary>
    static void Gloom(Pen pen)
    {
        using var place = pen.At(0, 0, .92);
        var puffs = Knot.ParseAll(".5,-.06,.32 -.48,-.1,.34 .02,-.24,.44");
        var cloud = puffs.Aggregate(Box(-.9, -.06, 1.8, .52, .26), (all, puff) => all + Circle(puff.X, puff.Y, puff.Smoothness));
        Shining(pen, cloud, 0x6A78D0, Wash.Down(0x9CACF0, 0x5C66AC, 0x3E4480));
        using (pen.Inside(cloud))
            foreach (var puff in puffs)
            {
                var light = Wash.From(puff - (.12, .2), puff.Smoothness * 1.1, 0xC4D0FF, ((Colour)0x8C9CDC).Faded(.6), ((Colour)0x56609F).Faded(0));
                pen.Fill(Circle(puff.X, puff.Y, puff.Smoothness), light);
            }

        foreach (int side in BothSides) pen.Fill(Blob(".1,.08,0 .4,-.04,0 .36,.14 .22,.19").Stretched(0, 0, side, 1), 0xFFF3B8);
        pen.Line(Curve("-.1,.34 0,.28 .1,.34"), 0xFFF3B8, .04);
    }
}
