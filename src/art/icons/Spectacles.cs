using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>The large pictures of skills: one for each element, and one each for healing, strengthening and weakening.</summary>
static class Spectacles
{
    const double Rim = .022;

    public static IEnumerable<Picture> Pictures =>
    [
        Effects.Around("wave", 380, Wave),
        Effects.Around("blaze", 320, Blaze),
        Effects.Around("whirlwind", 340, Whirlwind),
        Effects.Around("sun", 240, Sun),
        Effects.Around("beam", 160, Beam),
        Effects.Around("crescent", 300, Crescent),
        Effects.Around("lotus", 280, Lotus),
        Effects.Around("rainbow", 380, Rainbow),
        Effects.Around("wings", 320, Wings),
        Effects.Around("gloom", 260, Gloom),
    ];

    /// <summary>It breaks to the right.</summary>
    static void Wave(Pen pen)
    {
        var water = Blob("-.96,.8,.2 -.66,.3 -.42,-.36 .06,-.76 .6,-.66 .84,-.26,.6 .6,-.08,.4 .4,-.26 .16,-.08 .24,.4 .92,.8,.2 0,.9");
        pen.Grown(water, White, Rim);
        pen.Fill(water, Wash.Down(0x8FE2FF, 0x3FA9F5, 0x2A72D8));
        using (pen.Inside(water))
        {
            pen.Fill(Ribbon(".62,-.14 .36,-.34 .06,-.1 .1,.44 .7,.86", .05, .12, .16), ((Colour)0x1F5CC0).Faded(.55));
            pen.Fill(Ribbon("-.62,.7 -.36,.14 -.16,-.34 .2,-.54", .008, .04, .01), 0xCFF2FF);
            pen.Fill(Ribbon("-.3,.76 -.18,.36 -.1,-.02", .008, .028, .008), 0x9FDCFF);
        }

        DrawFoam(pen, "-.34,-.5,.07 -.2,-.66,.1 0,-.76,.13 .24,-.79,.15 .48,-.72,.16 .68,-.56,.16 .8,-.34,.14 .74,-.14,.11 .58,-.1,.07");
        DrawFoam(pen, "-.86,.8,.08 -.68,.8,.12 -.46,.84,.1 -.22,.83,.13 .04,.86,.1 .3,.82,.13 .56,.8,.15 .8,.8,.11");
    }

    /// <param name="puffs">Each is "x,y,radius".</param>
    static void DrawFoam(Pen pen, string puffs)
    {
        var foam = Knot.ParseAll(puffs).Select(puff => Circle(puff.X, puff.Y, puff.Smoothness)).Aggregate((all, puff) => all + puff);
        pen.Fill(foam.At(0, .025), 0xA8E0FF);
        pen.Fill(foam, White);
    }

    static void Blaze(Pen pen)
    {
        var flame = Blob(
            "0,.94 -.5,.78 -.72,.32 -.66,-.26,0 -.46,0,.5 -.4,-.34 -.12,-.64 -.08,-.96,0 .24,-.62 .32,-.22,.5 .46,-.34 .52,-.56,0 " +
            ".72,-.04 .72,.44 .46,.8");
        pen.Grown(flame, 0xFFF0C0, Rim);
        pen.Fill(flame, Wash.Down(0xF0443C, 0xFF7043, 0xFF8F3A));
        pen.Fill(flame.Stretched(0, .27, -.72, .7), Wash.Down(0xFFA22E, 0xFFCC45));
        pen.Fill(flame.At(0, .55, .4), Wash.Down(0xFFF0A0, White));
    }

    static void Whirlwind(Pen pen)
    {
        var grass = ElementLook.Of(ElementType.Grass);
        pen.Fill(Symmetric("0,-.8 .8,-.66 .5,0 .14,.86 0,.9"), Wash.Down(grass.Light.Faded(.75), grass.Main.Faded(.6)));
        for (int turn = 0; turn < 6; turn++)
        {
            double reach = .2 + turn * .125;
            using var place = pen.Stretched(Math.Sin(turn * 1.3) * .06, .76 - turn * .28, reach, .3 + turn * .05, -7);
            var gust = Blob("-1,-.3,0 -.6,.08 .1,.16 .8,-.06 .9,-.44,0 1.06,0 .7,.4 0,.54 -.76,.3");
            pen.Grown(gust, White, .04);
            pen.Fill(gust, Wash.Between((-1, 0), (1, 0), 0xB4E86C, 0x4FB848, 0x2F9450));
        }

        foreach (var (index, leaf) in Knot.ParseAll("-.76,-.74 .7,-.3 -.58,.06 .44,.44 .14,-.76 -.34,.62").Index())
            Effects.Motif(pen, grass, leaf, .27, 50 + index * 110);
    }

    static void Sun(Pen pen)
    {
        var corona = Burst(0, 0, .95, .95, 12, .66);
        pen.Grown(corona, White, Rim);
        pen.Fill(corona, Wash.Outwards(0xFFE27A, 0xFFD257, 0xFFA22E));
        pen.Grown(Circle(0, 0, .52), 0xFFB22E, .035);
        pen.Fill(Circle(0, 0, .52), Wash.Outwards(White, 0xFFFBD8, 0xFFE27A));
    }

    /// <summary>Meant to be stretched to its length.</summary>
    static void Beam(Pen pen)
    {
        Colour gold = 0xFFD23C;
        foreach (var (breadth, colour) in new[] { (.9, gold.Faded(.6)), (.62, (Colour)0xFFF09A), (.3, White) })
        {
            var cone = Symmetric("0,-.98,0 .4,-.98,0 1,.86,.3 0,.96").Stretched(0, 0, breadth, 1);
            pen.Fill(cone, Wash.Down(colour, colour, colour.Faded(.45)), blur: .02);
        }
    }

    static void Crescent(Pen pen)
    {
        Colour night = 0x3A2278;
        pen.Fill(Circle(0, 0, 1), Wash.Outwards(night, night, night.Faded(.95), ((Colour)0x8F63DC).Faded(.8), night.Faded(0)));
        var moon = Circle(0, 0, .68) - Circle(.3, -.2, .56);
        pen.Fill(moon, 0xC9A2FF, blur: .07);
        pen.Grown(moon, White, Rim);
        pen.Fill(moon, Wash.Diagonal(0xFBF2FF, 0xDCC6FF, 0xA478F0));
        foreach (var crater in Knot.ParseAll("-.48,.06,.07 -.26,.4,.09 .12,.52,.05"))
            pen.Fill(Circle(crater.X, crater.Y, crater.Smoothness), 0xB794F4);
        foreach (var star in Knot.ParseAll(".26,-.18,.2 .5,.02,.1 .1,-.46,.09"))
            pen.Fill(Motifs.Spark.At(star.X, star.Y, star.Smoothness), 0xFFF6D0);
    }

    /// <summary>It grows from the middle of its lower half.</summary>
    static void Lotus(Pen pen)
    {
        foreach (int side in BothSides)
        {
            var pad = Oval(side * .44, .66, .5, .14, side * -6);
            pen.Grown(pad, White, Rim);
            pen.Fill(pad, Wash.Down(0xA8EC9C, 0x4FB870));
        }

        foreach (var (turn, length) in new[] { (-76, .92), (76, .92), (-50, 1.1), (50, 1.1), (-25, 1.26), (25, 1.26), (0, 1.4) })
        {
            var petal = Symmetric("0,-1,0 .2,-.7 .22,-.34 0,0,.4").At(0, .6, length, turn);
            pen.Grown(petal, White, Rim);
            pen.Fill(petal, Wash.Between((0, .6), Knot.Around(turn, length) + (0, .6), 0xFFFBE8, 0xFFD6E6, 0xFF86B4));
        }
    }

    static void Rainbow(Pen pen)
    {
        foreach (var (band, colour) in new Colour[] { 0xFF9FC0, 0xFFE27A, 0xA8EC9C, 0x8FD0FF, 0xD0A8FF }.Index())
            pen.Line(Svg("M-1 0A1 1 0 0 1 1 0").At(0, .4, .86 - band * .07), colour, .076);
        foreach (int side in BothSides) pen.Fill(Cloud(side * .72, .44, .27, .16, 7), Wash.Down(White, 0xFFE8F0));
    }

    /// <summary>Three chevrons that point up, between a pair of wings.</summary>
    static void Wings(Pen pen)
    {
        foreach (int side in BothSides)
            for (int feather = 3; feather >= 0; feather--)
            {
                var shape = Motifs.Leaf.Stretched(side * .2, .2, side * .32, .92 - feather * .12, side * (44 + feather * 21));
                pen.Grown(shape, 0xF0A020, Rim);
                pen.Fill(shape, Wash.Down(White, 0xFFE27A));
            }

        for (int rank = 2; rank >= 0; rank--)
        {
            var chevron = Symmetric("0,-.36,.15 .42,0,.15 .42,.24,.15 0,-.06,.15").At(0, -.4 + rank * .34, 1 - rank * .14);
            pen.Grown(chevron, White, Rim * 1.6);
            pen.Fill(chevron, Wash.Down(0xFFD257, 0xFF8A2E));
        }
    }

    /// <summary>A sulking rain cloud.</summary>
    static void Gloom(Pen pen)
    {
        var cloud = Box(-.92, -.06, 1.84, .56, .28) + Circle(-.48, -.1, .34) + Circle(.02, -.24, .44) + Circle(.5, -.06, .32);
        pen.Grown(cloud, 0xD8E2FF, Rim);
        pen.Fill(cloud, Wash.Down(0x8C9CDC, 0x56609F, 0x3E4480));
        pen.Fill(Oval(-.12, -.46, .16, .07, -24), White.Faded(.45));
        foreach (int side in BothSides) pen.Fill(Blob(".1,.08,0 .4,-.04,0 .36,.14 .22,.19").Stretched(0, 0, side, 1), 0xFFF3B8);
        pen.Line(Curve("-.1,.34 0,.28 .1,.34"), 0xFFF3B8, .04);
    }
}
