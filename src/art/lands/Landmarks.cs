using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>
/// What was built in a land and is seen from all over it. Each is 300 high and has its foot in the origin, like <see cref="Wonders"/>.
/// </summary>
static class Landmarks
{
    public static void Windmill(Pen pen, Colour roof)
    {
        WindmillTower(pen, roof);
        using (pen.At(0, -198)) Sails(pen);
    }

    /// <summary>Without its sails, which turn around a point 198 above its foot.</summary>
    public static void WindmillTower(Pen pen, Colour roof)
    {
        pen.Fill(Symmetric("0,-44 76,-35 170,8,0 0,8,0"), Wash.Down(0xA8D890, 0x8CCB74));
        pen.Fill(Blob("-46,-30,0 -30,-190,0 30,-190,0 46,-30,0"), Wash.Between((-46, 0), (46, 0), 0xFFFDF4, 0xF4E2CC, 0xDCBC9C));
        pen.Fill(Box(-13, -72, 26, 44, 13), 0xB07A54);
        pen.Fill(Circle(0, -112, 9), 0xB07A54);
        pen.Fill(Symmetric("0,-240,.6 30,-214 44,-184,.2 0,-178"), Wash.Down(roof.Lit(.6), roof));
    }

    /// <summary>Around the origin, and 110 long.</summary>
    public static void Sails(Pen pen)
    {
        foreach (int turn in new[] { 22, 112, 202, 292 })
        {
            using var sail = pen.At(0, 0, 1, turn);
            pen.Fill(Box(-3, -104, 6, 104, 3), 0xA87450);
            pen.Fill(Box(3, -102, 28, 76, 5), Wash.Between((3, 0), (31, 0), White, 0xFCE8CC));
            foreach (int y in new[] { -84, -64, -44 }) pen.Fill(Box(3, y, 28, 3), 0xD8AC80);
        }

        pen.Fill(Circle(0, 0, 9), 0xC98A55);
    }

    public static void Lighthouse(Pen pen, Colour stripes)
    {
        pen.Fill(Blob("10,-262,0 330,-330,0 330,-216,0"), Wash.Between((10, 0), (330, 0), ((Colour)0xFFF8C0).Faded(.9), ((Colour)0xFFF8C0).Faded(0)));
        pen.Fill(Blob("-130,6,0 -96,-30 -60,-34 -34,-58 30,-60 66,-36 104,-28 140,6,0"), Wash.Down(0xB8A8A8, 0x8C8498));
        pen.Fill(Oval(4, 5, 150, 6), White.Faded(.9));
        var tower = Blob("-36,-50,0 -22,-236,0 22,-236,0 36,-50,0");
        pen.Fill(tower, Wash.Between((-36, 0), (36, 0), White, 0xFFF6EC, 0xDCD0DC));
        using (pen.Inside(tower))
            foreach (int y in new[] { -212, -148, -84 })
                pen.Fill(Box(-60, y, 120, 32), Wash.Between((-36, 0), (36, 0), stripes.Lit(.5), stripes, stripes.Shade(.6)));
        pen.Fill(Box(-32, -242, 64, 10, 4), 0x5C6C98);
        pen.Fill(Circle(0, -260, 44), Wash.Glow(0xFFF2A0));
        pen.Fill(Box(-17, -276, 34, 34, 4), Wash.Down(0xFFFBD8, 0xFFD860));
        pen.Fill(Symmetric("0,-306,.2 14,-292 26,-274,0 0,-274,0"), Wash.Down(stripes, stripes.Shade(.8)));
    }

    /// <summary>The tollgate of the valley: two old maples that have grown into one arch, with an acorn for a lamp.</summary>
    public static void AcornGate(Pen pen, Colour leaves)
    {
        Colour bark = 0xA87458;
        foreach (int side in BothSides)
            using (pen.Stretched(0, 0, side, 1))
            {
                var trunk = Ribbon("128,8 104,-70 110,-140 62,-206 -20,-232", 30, 19, 20, 17, 9) + Blob("92,10,0 104,-44 138,-50 176,10,0 130,2");
                pen.Fill(trunk, Wash.Between((60, 0), (150, 0), bark.Lit(.5), bark, bark.Shade(.7)));
                pen.Line(Curve("118,-10 104,-70 106,-130 76,-180"), bark.Shade(1).Faded(.5), 5);
            }

        foreach (var (x, y, size, shade) in new[]
            { (-124, -190, 62, .5), (126, -186, 64, .7), (-66, -238, 66, 0), (74, -240, 64, .2), (4, -262, 60, 0) })
            Scenery.Foliage(pen, (x, y), size, leaves.Shade(shade));

        using var lamp = pen.At(0, -208, 1.2);
        pen.Fill(Circle(0, 10, 92), Wash.Glow(0xFFF0A0, .8));
        pen.Fill(Symmetric("0,52,.1 24,30 38,-6,.4 0,-14"), Wash.Between((-36, 0), (36, 0), 0xFFD060, 0xF0A03C, 0xD88434));
        pen.Fill(Oval(-14, 10, 5, 12, 14), White.Faded(.8));
        pen.Fill(Symmetric("0,-50 36,-34 48,-4,.3 0,4"), Wash.Down(0xB87A50, 0x8A5844));
        pen.Fill(Box(-4, -66, 8, 22, 4), 0x8A5844);
    }

    /// <summary>A tent for a whole circus.</summary>
    public static void GreatTent(Pen pen, Colour cloth)
    {
        Shape wall = Blob("-168,6,0 -156,-116,0 156,-116,0 168,6,0"), roof = Symmetric("0,-280,0 34,-200,.8 100,-146 190,-112,0 0,-92");
        foreach (var (part, top) in new[] { (wall, -600.0), (roof, -280.0) })
        {
            pen.Fill(part, Wash.Down(cloth.Lit(.5), cloth.Shade(.5)));
            using var inside = pen.Inside(part);
            foreach (double x in Spread(5, 76)) pen.Fill(Blob((x * .02, top, 0), (x + 19, 10, 0), (x - 19, 10, 0)), 0xFFE8B8);
        }

        foreach (double x in Spread(9, 42)) pen.Fill(Circle(x, -106 - Math.Abs(x) * .02, 15), Wash.Down(0xFFE08A, 0xF8B048));
        pen.Fill(Symmetric("0,-96,0 26,-40 54,6,0 0,6,0"), Wash.Down(0xFFA83C, 0xFFF6C8));
        pen.Fill(Box(-3, -312, 6, 40, 3), 0xFFE08A);
        pen.Fill(Blob("3,-312,0 30,-306 62,-312,0 44,-298,0 60,-284,0 30,-286 3,-288,0"), 0xFF8FB4);
    }

    /// <summary>The drummers' tower, from whose top all strings of lanterns begin.</summary>
    public static void DrumTower(Pen pen, Colour cloth)
    {
        Colour wood = 0xA86C54;
        pen.Fill(Circle(0, -170, 220), Wash.Glow(0xFFD088, .6));
        foreach (int side in BothSides)
        {
            pen.Line(Curve((side * 96, 6), (side * 66, -190)), Wash.Down(wood.Lit(.4), wood.Shade(.5)), 13);
            var cord = new Spline([(0, -286), (side * 120, -190), (side * 250, -150)], closed: false).Sample(4).ToArray();
            pen.Line(Curve(cord), 0x6C4458, 2.5);
            foreach (var (index, bulb) in cord.Skip(1).Index())
            {
                pen.Fill(Circle(bulb.X, bulb.Y + 12, 26), Wash.Glow(0xFFD070, .8));
                pen.Fill(Oval(bulb.X, bulb.Y + 12, 10, 12), index % 2 == 0 ? 0xFF8468 : 0xFFE8A8);
            }
        }

        pen.Line(Svg("M-86 -40L74 -130M86 -40L-74 -130"), wood.Shade(.6), 8);
        pen.Fill(Box(-94, -196, 188, 14, 4), wood.Lit(.5));
        pen.Fill(Oval(0, -222, 44, 38), Wash.Between((-44, 0), (44, 0), 0xD06850, 0xB04848));
        pen.Fill(Oval(0, -222, 33, 32), Wash.Down(0xFFF8E4, 0xF0D8B8));
        pen.Fill(Motifs.Leaf.At(8, -206, 30, 24), cloth.Lit(.4));
        foreach (int side in BothSides) pen.Fill(Box(side * 78 - 5, -270, 10, 80, 3), wood);
        pen.Fill(Symmetric("0,-318,.2 40,-290 116,-262,.2 100,-256 0,-268"), Wash.Down(cloth.Lit(.4), cloth, cloth.Shade(.6)));
        // Red and white cloth around the platform.
        foreach (var (index, x) in Spread(8, 23).Index())
        {
            var strip = Blob((x - 11.5, -184, 0), (x + 11.5, -184, 0), (x + 12.5, -138, .1), (x, -132), (x - 12.5, -138, .1));
            pen.Fill(strip, index % 2 == 0 ? cloth : 0xFFF4E4);
        }
    }

    /// <summary>Whoever pulls at the sky ties the rope to it.</summary>
    public static void MooringPost(Pen pen, Colour wood)
    {
        pen.Fill(Oval(0, 4, 120, 16), Wash.Down(0x6C74B8, 0x8C94D4));
        pen.Line(Curve("14,-150 60,-210 50,-300 110,-420"), 0x8C6C5C, 15);
        pen.Line(Curve("14,-150 60,-210 50,-300 110,-420"), 0xF0D4A4, 9);
        var post = Blob("-52,6,.2 -40,-90 -46,-186,.3 0,-200 46,-186,.3 40,-90 54,6,.2");
        pen.Fill(post, Wash.Between((-48, 0), (48, 0), wood.Lit(.9), wood, wood.Shade(.9)));
        pen.Fill(Oval(0, -186, 46, 15), Wash.Down(wood.Lit(1.6), wood.Lit(.8)));
        foreach (int turn in Enumerable.Range(0, 4))
        {
            var coil = Curve((-46, -132 + turn * 17), (0, -120 + turn * 17), (46, -134 + turn * 17));
            pen.Line(coil, 0xA07C60, 17);
            pen.Line(coil, 0xF0D4A4, 12);
        }
    }

    /// <summary>A belfry that has sunk into the fen, and leans.</summary>
    public static void Belfry(Pen pen, Colour stone)
    {
        using (pen.At(0, 0, 1, 9))
        {
            pen.Fill(Box(-42, -212, 84, 230), Wash.Between((-42, 0), (42, 0), stone.Lit(1.2), stone, stone.Shade(.7)));
            pen.Fill(Box(-24, -196, 48, 64, 24), Wash.Down(0x4C6C78, 0x6C9498));
            pen.Fill(Symmetric("0,-186,.4 10,-178 13,-154 20,-144,0 0,-142"), Wash.Down(0xFFE9A0, 0xD8A048));
            pen.Fill(Box(-50, -220, 100, 14, 4), stone.Lit(1.4));
            pen.Fill(Symmetric("0,-306,0 26,-252,.4 60,-214,0 0,-212,0"), Wash.Down(0x6C98A0, 0x4C7480));
            foreach (var (x, y) in new[] { (-30, -100), (6, -78), (-14, -48), (18, -112) }) pen.Fill(Box(x, y, 22, 9, 3), stone.Shade(.8).Faded(.5));
            pen.Fill(Cloud(-34, -30, 24, 40, 7, .9) + Cloud(30, -8, 26, 22, 7, .9), 0x7CB890);
        }

        pen.Fill(Oval(4, 4, 110, 13), 0xC8E8E8);
        pen.Fill(Oval(4, 6, 74, 8), 0x9CC8C8);
    }

    /// <summary>A ship that the ice caught long ago.</summary>
    public static void FrozenShip(Pen pen, Colour ice)
    {
        using (pen.At(0, -8, 1, -7))
        {
            foreach (var (x, top) in new[] { (-66, -236), (14, -296), (84, -210) })
            {
                pen.Fill(Box(x - 4, top, 8, -top - 40, 4), 0x6C5C88);
                foreach (double share in new[] { .16, .52 })
                {
                    double y = top * (1 - share), half = 30 + 22 * share;
                    var sail = Blob((x - half, y, 0), (x + half, y, 0), (x + half + 5, y + 62, .1), (x, y + 50), (x - half + 3, y + 62, .1));
                    pen.Fill(sail, Wash.Down(White, ice.Lit(.4), ice.Shade(.3)));
                }
            }

            pen.Fill(Blob("-156,-92,0 -110,-62 60,-62 124,-100,0 142,-96,0 118,10,.3 -100,14,.3"), Wash.Down(0x9C80A4, 0x5C5084));
            pen.Fill(Blob("-156,-92,0 -110,-62 60,-62 124,-100,0 140,-96,0 70,-48 -110,-48"), White);
            foreach (int x in new[] { -80, -40, 0, 40, 80 }) pen.Fill(Circle(x, -26, 7), 0xFFE08A);
        }

        var floes = Blob("-200,10,0 -160,-34,.1 -124,-14,.1 -92,-40,.1 -40,-8,.1 10,-24,.1 60,-6,.1 112,-46,.1 150,-16,.1 200,10,0");
        pen.Fill(floes, Wash.Down(White, ice.Lit(.3)));
    }

    /// <summary>The last door of the sky: a ring with dawn in it.</summary>
    public static void RingGate(Pen pen, Colour gold)
    {
        pen.Fill(Circle(0, -158, 210), Wash.Glow(0xFFE0C0, .7));
        pen.Fill(Circle(0, -158, 112), Wash.Down(0xFFF8E0, 0xFFC4C8, 0xB890E8));
        foreach (var (x, y, size) in new[] { (-36, -196, 26), (40, -170, 18), (-14, -122, 14) })
            pen.Fill(Motifs.Spark.At(x, y, size), White.Faded(.9));
        pen.Line(Circle(0, -158, 122), Wash.Down(gold.Lit(1.4), gold, gold.Shade(1.2)), 27);
        foreach (double angle in Spread(12, 30)) pen.Fill(Star(0, 0, 9).At(Knot.Around(angle, 122).X, Knot.Around(angle, 122).Y - 158), White);
        pen.Fill(Blob("-96,8,0 -80,-30,.1 80,-30,.1 96,8,0"), Wash.Down(gold.Lit(), gold.Shade(.8)));
    }
}
