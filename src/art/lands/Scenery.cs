using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What stands in a land. Each thing has its foot in the origin and no outline, so that monsters stand out before it.</summary>
static class Scenery
{
    public static void Cloudlet(Pen pen, Colour colour)
    {
        double density = colour.Value.Alpha / 255.0;
        Colour shade = ((Colour)0xC4DCF4).Faded(density), light = White.Faded(density);
        var heap = Box(-92, -24, 184, 36, 18) + Circle(-44, -28, 30) + Circle(4, -44, 40) + Circle(50, -26, 28);
        pen.Fill(heap, Wash.Between((0, -60), (0, 14), colour, colour, shade));
        using var inside = pen.Inside(heap);
        foreach (var (x, y, radius) in new[] { (50, -26, 28), (-44, -28, 30), (4, -44, 40) })
            pen.Fill(Circle(x, y, radius), Wash.Between((x - radius * .4, y - radius * .5), (x + radius * .5, y + radius), light, light.Faded(0)));
    }

    public static void Flower(Pen pen, Colour petals)
    {
        pen.Fill(Oval(0, 7, 8, 3), Night.Faded(.14));
        foreach (var petal in Spread(5, 72).Select(angle => Knot.Around(angle, 5))) pen.Fill(Circle(petal.X, petal.Y * .8, 4), petals);
        pen.Fill(Circle(0, 0, 3), 0xFFCF4D);
    }

    public static void Tuft(Pen pen, Colour green)
    {
        pen.Fill(Oval(3, 1, 24, 4), Night.Faded(.14));
        var blades = new[] { (-11, 17, 18), (10, -17, 17), (-3, 12, 28), (4, -13, 24) }
            .Select(tuft => Motifs.Blades.Stretched(tuft.Item1, 2, tuft.Item2, tuft.Item3));
        pen.Fill(Together(blades), Wash.Down(green.Lit(.9), green, green.Shade(.6)));
    }

    public static void Pebble(Pen pen, Colour stone)
    {
        pen.Fill(Oval(2, 1, 15, 4), Night.Faded(.14));
        pen.Fill(Blob("-13,0,.5 -7,-10 6,-12 14,0,.5"), Wash.Down(stone.Lit(), stone));
    }

    public static void Glimmer(Pen pen, Colour light)
    {
        pen.Fill(Circle(0, 0, 16), Wash.Glow(light, .6));
        pen.Fill(Motifs.Spark.At(0, 0, 10), light);
    }

    public static void Toadstool(Pen pen, Colour cap)
    {
        pen.Fill(Oval(3, 2, 20, 5), Night.Faded(.14));
        pen.Fill(Box(-6, -22, 12, 24, 5), 0xFFF8E8);
        pen.Fill(Symmetric("0,-42 18,-34 25,-18,.3 0,-17"), Wash.Down(cap.Lit(), cap.Shade(.3)));
        pen.Fill(Circle(-6, -30, 4) + Circle(8, -26, 3), White.Faded(.8));
    }

    public static void Tree(Pen pen, Colour leaves)
    {
        pen.Soft(Blob("-34,10,.3 -16,-40 -20,-100 22,-100 18,-40 38,10,.3 14,4 0,12 -14,4"), 0xB88A62);
        Foliage(pen, (-92, -118), 68, leaves.Shade(.45));
        Foliage(pen, (90, -122), 70, leaves.Shade(.6));
        Foliage(pen, (-46, -176), 78, leaves);
        Foliage(pen, (52, -180), 76, leaves.Shade(.15));
        Foliage(pen, (0, -128), 84, leaves.Mix(leaves.IsGreen ? 0xB4E86C : leaves.Lit(), .4));
    }

    /// <summary>A trunk of the deep woods, whose crown nobody sees.</summary>
    public static void Trunk(Pen pen, Colour bark)
    {
        var trunk = Blob("-92,12,.2 -46,-30 -34,-160 -40,-2000,0 40,-2000,0 32,-160 50,-34 96,12,.2 30,2 0,16 -30,4");
        pen.Fill(trunk, Wash.Between((-60, 0), (60, 0), bark.Lit(.9), bark, bark.Shade(.9)));
        using (pen.Inside(trunk))
            foreach (int x in new[] { -22, -2, 18 }) pen.Line(Curve((x * 1.8, 0), (x, -70), (x, -600), (x * 1.2, -2000)), bark.Shade(1).Faded(.4), 5);
        pen.Fill(Cloud(-38, -150, 34, 20, 7, .88) + Cloud(36, -250, 38, 22, 7, .88) + Cloud(-60, 0, 46, 20, 8, .9), 0x8CC878);
    }

    public static void Willow(Pen pen, Colour leaves)
    {
        pen.Fill(Blob("-34,10,.3 -18,-60 -30,-150 26,-150 16,-60 38,10,.3 0,6"), Wash.Between((-30, 0), (30, 0), 0xA89484, 0x7C6C68));
        pen.Fill(Cloud(0, -180, 120, 62, 10, .92), Wash.Down(leaves.Lit(.9), leaves));
        foreach (var (index, x) in Spread(15, 17).Index())
        {
            double foot = -34 - 46 * (index * 5 % 4) / 3.0 - (7 - Math.Abs(index - 7)) * 5;
            var strand = Curve((x * .8, -190), (x * 1.06, -130), (x * 1.1, foot));
            pen.Line(strand, Wash.Down(leaves.Lit(index % 3 * .5), leaves.Shade(.4 + index % 2 * .3)), 15);
        }
    }

    /// <summary>A flower as high as a tree, which shines at night.</summary>
    public static void Nightbell(Pen pen, Colour bell)
    {
        pen.Line(Curve("-10,8 -26,-90 6,-178 62,-176 74,-150"), 0x4C5498, 11);
        pen.Line(Curve("-16,0 -34,-60 -64,-104 -82,-84"), 0x4C5498, 8);
        pen.Fill(Motifs.Leaf.At(-18, -20, 84, 52), Wash.Down(0x7480C8, 0x505CA4));
        foreach (var (x, y, size) in new[] { (74, -150, 1.0), (-83, -84, .62) })
        {
            using var place = pen.At(x, y, size);
            pen.Fill(Circle(0, 34, 84), Wash.Glow(bell, .7));
            pen.Fill(Symmetric("0,-8 26,6 34,42 52,70,0 26,62,.3 0,74,.2"), Wash.Down(bell.Shade(.7), bell, bell.Lit(1.6)));
            pen.Fill(Circle(0, 72, 9), 0xFFF8D0);
        }
    }

    public static void Bush(Pen pen, Colour leaves)
    {
        pen.Fill(Cloud(0, 0, 116, 96, 11, .92), Wash.Down(leaves, leaves.Shade(.8)));
        // Each row of leaves lies over the one above it, and less of it is in the light.
        foreach (int row in Enumerable.Range(0, 5))
        {
            var line = Spread(9 + row % 2, 26 - row).Select(x => Motifs.Leaf.Stretched(
                x, row * 26 - 62 + x * x * .0042, 21, 30, x * .5 + Math.Sin(x + row) * 24));
            var green = leaves.Shade(row * .22);
            pen.Fill(Together(line), Wash.Down(green.Lit(.55), green, green.Shade(.6)));
        }
    }

    public static void Boulders(Pen pen, Colour stone)
    {
        string[] outlines =
        [
            "-20,110,0 -30,10,.3 -6,-62,.2 38,-100,.3 86,-88,.2 118,-20,.3 130,110,0",
            "-130,110,0 -120,20,.3 -88,-36,.2 -34,-44,.3 10,-6,.2 30,110,0",
        ];
        var shade = stone.Mix(Night, .22);
        foreach (string outline in outlines)
        {
            var boulder = Blob(outline);
            pen.Fill(boulder, Wash.Down(stone.Lit(.5), stone, shade));
            using var inside = pen.Inside(boulder);
            pen.Fill(boulder.At(34, 46), Wash.Down(stone.Mix(shade, .5), shade));
            // Worn by the weather, and grown over at the top.
            foreach (var (index, spot) in Knot.ParseAll("-96,10 -60,-10 -70,44 -20,30 20,-40 60,-60 40,0 84,-30 100,30 64,50").Index())
                pen.Fill(Motifs.Daub.Stretched(spot.X, spot.Y, 22 - index % 3 * 4, 7), (index % 2 == 0 ? stone.Lit(1) : shade).Faded(.5));
        }
    }

    /// <summary>Snow or sand, as the wind has heaped it.</summary>
    public static void Drift(Pen pen, Colour heap) =>
        pen.Fill(Blob("-230,110,0 -150,14 -30,-64 90,-34 124,110,0"), Wash.Down(heap.Lit(1.4), heap, heap.Shade(.4)));

    /// <summary>A lamp at the foot of a stage, seen from behind.</summary>
    public static void Footlight(Pen pen, Colour shade)
    {
        pen.Fill(Circle(0, -20, 150), Wash.Glow(0xFFE8A0, .7));
        var shell = Symmetric("0,-64 44,-52 76,-10 84,40,.2 0,50");
        pen.Fill(shell, Wash.Down(0xFFE8A8, 0xE8B060, shade));
        foreach (int rib in new[] { -46, -16, 16, 46 })
            pen.Line(Curve((rib * .3, -60), (rib, -20), (rib * 1.2, 44)), shade.Mix(0xE8B060, .5).Faded(.7), 6);
    }

    public static void CloudBank(Pen pen, Colour shadow)
    {
        foreach (var (x, y, size) in new[] { (-56, 34, 62), (48, 18, 72), (-8, 64, 96) })
            pen.Fill(Cloud(x, y, size, size * .66, 9, .9), Wash.Down(White, shadow.Lit(1.6), shadow.Lit(.6)));
    }

    /// <summary>The tree on which eggs ripen, and in whose hollow there is always light. At night the eggs are its lamps.</summary>
    public static void WorldTree(Pen pen, bool isNight = false)
    {
        Colour leaves = isNight ? 0x5A7CB4 : 0x86CF78, bark = isNight ? 0x7C6CA4 : 0xB88A62;
        Colour sunny = leaves.Mix(leaves.IsGreen ? 0xB4E86C : leaves.Lit(), .4);
        Foliage(pen, (-100, -128), 64, leaves.Shade(.7));
        Foliage(pen, (100, -130), 64, leaves.Shade(.85));
        Foliage(pen, (0, -158), 98, leaves.Shade(.75));
        Foliage(pen, (-112, -148), 54, leaves.Shade(.3));
        Foliage(pen, (114, -150), 54, leaves.Shade(.45));
        OldWood(pen, bark);
        Hollow(pen, bark);
        Foliage(pen, (62, -196), 72, leaves.Shade(.15));
        Foliage(pen, (-60, -196), 74, leaves);
        Foliage(pen, (0, -224), 74, sunny);

        Colour[] shells = [0xFFF3C9, 0xFFD9A8, 0xFFF3C9, 0xD8EEFF, 0xFFE08A, 0xFFD0D8];
        foreach (var (egg, shell) in Knot.ParseAll("-112,-112 -58,-160 50,-150 108,-112 0,-214 84,-200").Zip(shells))
        {
            if (isNight) pen.Fill(Circle(egg.X, egg.Y, 64), Wash.Glow(0xFFE8A8, .62));
            pen.Fill(Circle(egg.X, egg.Y, 22), Wash.Glow(0xFFFBD0, .7));
            pen.Fill(Motifs.Egg.At(egg.X, egg.Y, 21), Wash.Diagonal(White, shell, shell.Shade(.6)));
        }
    }

    /// <summary>Boughs that carry a crown, and roots among which an egg finds room.</summary>
    static void OldWood(Pen pen, Colour bark)
    {
        string[] roots =
            ["-6,-70 -14,-26 -46,2 -100,20", "6,-70 14,-26 48,0 98,16", "-8,-40 -18,6 -46,30", "8,-40 20,6 50,28", "0,-40 3,8 2,34"];
        string[] boughs =
            ["0,-56 -22,-106 -66,-122 -112,-146", "0,-56 24,-106 68,-124 114,-148", "-4,-70 -18,-130 -50,-190", "4,-70 20,-130 54,-190"];
        var wood = roots.Select(root => Ribbon(root, 13, 14, 8, 2)).Concat(boughs.Select(bough => Ribbon(bough, 18, 12, 6, 1)))
            .Aggregate((all, limb) => all + limb);
        pen.Soft(wood, bark, () =>
        {
            foreach (var (index, x) in Spread(6, 7.5).Index())
            {
                Knot[] furrow = [(x * 4, 22), (x * 1.4, -16 - index % 2 * 8), (x, -56), (x * 1.5, -96 - index % 3 * 9)];
                pen.Fill(Ribbon(furrow, .3, 1.6, 1.2, .3), bark.Shade(1.2).Faded(.4));
            }
        });
    }

    static void Hollow(Pen pen, Colour bark)
    {
        var hole = Symmetric("0,-72 10,-62 12,-47 8,-35,.6 0,-33");
        pen.Fill(Oval(0, -52, 22, 32), Wash.Glow(0xFFE08A, .8));
        pen.Line(hole, Wash.Diagonal(bark.Shade(.8), bark.Lit()), 7, blur: .7);
        pen.Fill(hole, Wash.From((0, -42), 26, 0xFFF6C8, 0xFFD070, 0xE8904C));
        using var inside = pen.Inside(hole);
        pen.Line(hole.At(1.5, 2), bark.Shade(1.6).Faded(.7), 5, blur: 1.4);
    }

    public static void Fir(Pen pen, Colour needles)
    {
        pen.Fill(Box(-9, -30, 18, 36, 5), 0x9C7A6C);
        for (int tier = 0; tier < 3; tier++)
        {
            var boughs = Symmetric("0,-100,.3 34,-44 72,0,.3 0,8").At(0, -26 - tier * 54, 1 - tier * .2);
            pen.Fill(boughs, Wash.Down(needles.Lit(2.4), needles, needles.Shade(.6)));
        }
    }

    public static void Palm(Pen pen, Colour fronds)
    {
        pen.Fill(Ribbon("0,4 16,-80 6,-160", 13, 8), Wash.Down(0xD9B083, 0xB88A62));
        foreach (int turn in new[] { -118, 116, -74, 72, -26, 28 })
            pen.Fill(Motifs.Leaf.Stretched(6, -160, 50, 92, turn), Wash.Down(fronds.Lit(.6), fronds.Shade(.5)));
    }

    public static void Crystals(Pen pen, Colour stone)
    {
        pen.Fill(Circle(0, -60, 120), Wash.Glow(stone, .5));
        foreach (var (x, size, turn) in new[] { (-30, 90, -24), (32, 104, 20), (0, 160, 0) })
        {
            using var place = pen.Stretched(x, 0, size * .7, size, turn);
            pen.Fill(Motifs.Crystal, Wash.Down(stone.Lit(), stone.Shade(.6)));
            pen.Fill(Svg("M0 -1L-.06 .1H-.3L-.34 -.52Z"), White.Faded(.35));
        }
    }

    public static void Basalt(Pen pen, Colour rock)
    {
        foreach (var (x, height) in new[] { (-46, 90), (44, 120), (-16, 170), (16, 140), (-30, 50), (34, 64) })
        {
            pen.Fill(Box(x - 17, -height, 34, height + 6), Wash.Between((x - 17, 0), (x + 17, 0), rock.Lit(.5), rock, rock.Shade(.8)));
            pen.Fill(Blob("-17,0,0 -8,-8,0 10,-8,0 17,0,0 7,7,0 -9,7,0").At(x, -height), rock.Lit(1.2));
        }
    }

    public static void Cactus(Pen pen, Colour green)
    {
        var arms = Ribbon("0,4 0,-70 0,-150", 26, 24) + Ribbon("0,-50 -50,-56 -56,-104", 15, 14) + Ribbon("0,-76 46,-80 54,-122", 14, 13);
        pen.Fill(arms, Wash.Between((-70, 0), (70, 0), green.Lit(.6), green, green.Shade(.6)));
        foreach (int x in new[] { -10, 8 }) pen.Line(Curve((x, -6), (x, -150)), green.Shade(.9).Faded(.5), 4);
        pen.Fill(Star(0, -176, 17), 0xFF9CA8);
    }

    public static void Pillar(Pen pen, Colour marble)
    {
        pen.Fill(Box(-20, -170, 40, 170), Wash.Between((-20, 0), (20, 0), White, marble));
        pen.Fill(Box(-32, -184, 64, 20, 8), Wash.Down(White, marble));
        using (pen.At(0, 4, .7)) Cloudlet(pen, White);
    }

    public static void Pennant(Pen pen, Colour cloth)
    {
        pen.Fill(Box(-5, -230, 10, 234, 5), Wash.Down(0xD9B083, 0xB88A62));
        pen.Fill(Blob("5,-222,0 60,-218 100,-196 140,-192,0 96,-170 54,-166 5,-146,0"), Wash.Down(cloth.Lit(.6), cloth.Shade(.5)));
        pen.Fill(Motifs.Spark.At(40, -190, 20), Cream);
        pen.Fill(Circle(0, -234, 11), Gold);
    }

    /// <summary>A post with paper lanterns, one above the other.</summary>
    public static void LanternPost(Pen pen, Colour paper)
    {
        pen.Fill(Box(-5, -214, 10, 218, 4), Wash.Down(0xB87858, 0x8C5850));
        pen.Fill(Blob("-48,-204,.2 0,-236,.2 48,-204,.2 0,-212"), 0x8C5850);
        foreach (var (x, y, size) in new[] { (-28, -160, 1.0), (28, -160, 1.0), (0, -100, 1.2) })
        {
            using var lantern = pen.At(x, y, size);
            pen.Fill(Circle(0, 0, 64), Wash.Glow(paper.Lit(), .7));
            pen.Fill(Oval(0, 0, 23, 28), Wash.Outwards(0xFFF8D0, paper.Lit(.8), paper));
            foreach (int rib in new[] { -12, 0, 12 }) pen.Line(Curve((-21, rib), (0, rib + 3), (21, rib)), paper.Shade(.8).Faded(.5), 2);
            pen.Fill(Box(-11, -33, 22, 8, 2) + Box(-11, 25, 22, 8, 2), 0x7C4C58);
        }
    }

    public static void Stalagmites(Pen pen, Colour stone)
    {
        foreach (var (x, height, width) in new[] { (-52, 84, 24), (46, 110, 28), (-6, 178, 38), (24, 52, 20), (-34, 44, 18) })
        {
            using var place = pen.Stretched(x, 0, width, height);
            var drip = Blob("-1.1,.06,.2 -.5,-.4 -.1,-1,.3 .1,-1,.3 .4,-.46 1.1,.06,.2");
            pen.Fill(drip, Wash.Between((-1, 0), (1, 0), stone.Lit(.8), stone, stone.Shade()));
            using var inside = pen.Inside(drip);
            foreach (double y in new[] { -.72, -.48, -.2 }) pen.Line(Curve((-1, y - .03), (0, y + .03), (1, y - .03)), stone.Shade().Faded(.4), .05);
        }
    }

    public static void Tent(Pen pen, Colour cloth)
    {
        Shape wall = Box(-96, -84, 192, 88, 8), roof = Symmetric("0,-200,0 44,-132 116,-84,.2 0,-72");
        foreach (var (part, spread) in new[] { (wall, 0), (roof, 1) })
        {
            pen.Fill(part, Wash.Down(cloth.Lit(.5), cloth.Shade(.6)));
            using var inside = pen.Inside(part);
            foreach (double x in Spread(3, 76))
                pen.Fill(Blob((x * (1 - spread), -210, 0), (x + 19, -70, 0), (x + 19, 9, 0), (x - 19, 9, 0), (x - 19, -70, 0)), 0xFFE8B8);
        }

        pen.Fill(Symmetric("0,-66,0 14,-26 34,4,0 0,4,0"), Wash.Down(0xFFB22E, 0xFFF3B8));
        pen.Fill(Star(0, -208, 18), Gold);
    }

    /// <summary>A part of a tree's crown.</summary>
    public static void Foliage(Pen pen, Knot middle, double radius, Colour green)
    {
        using var place = pen.Stretched(middle.X, middle.Y, radius, radius * .8);
        pen.Fill(Cloud(0, 0, 1, 1, 9, .93), Wash.Down(green.Lit(.2), green, green.Shade(.9)));
        pen.Fill(Cloud(-.14, -.24, .72, .6, 8, .9), (green.IsGreen ? green.Mix(0xE4FA98, .5) : green.Lit(.7)).Faded(.7));
        // They turn outwards. The sun is in those above, on the left.
        var spots = Enumerable.Range(1, 44).Select(number => Knot.Around(number * 137.5, .92 * Math.Sqrt(number / 44.0)));
        var leaves = spots.ToLookup(spot => spot.X + spot.Y < -.1, spot => Motifs.Leaf.Stretched(
            spot.X, spot.Y + .06, .1, .13, double.RadiansToDegrees(Math.Atan2(spot.X, -spot.Y)) * .7));
        pen.Fill(Together(leaves[false]), green.Shade(1.2).Faded(.3));
        pen.Fill(Together(leaves[true]), (green.IsGreen ? green.Mix(0xF0FCA8, .6) : green.Lit(1.2)).Faded(.6));
    }
}
