using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>The floors that are water, ice or air for the most part. Like all <see cref="Floors"/> they stay pale and calm.</summary>
static class Waters
{
    /// <summary>The sea washes up the sand, in shallow waves.</summary>
    public static void Shore(Pen pen, Landscape at)
    {
        var (water, sand) = (at.Land.Hills[^1], at.Land.Ground[^1]);
        var line = Places.Beach(at);
        var (cove, beach) = (Places.Cove(at), Curve(line));
        double size = at.IsBattlefield ? .4 : at.Zoom;
        Shape Wave(double distance) => Curve(line.Select(knot => knot + (at.Lean * distance * .7 * size, -distance * .5 * size)));

        pen.Line(beach, sand.Faded(.5), 80 * at.Zoom);
        pen.Line(Wave(-36), White.Faded(.5), 4 * at.Zoom);
        if (at.IsBattlefield)
        {
            // The sand is still wet where the last waves have been.
            pen.Line(beach, sand.Shade(.3).Faded(.35), 130, blur: 12);
            foreach (int distance in new[] { -110, -210 }) pen.Line(Wave(distance), White.Faded(.6), 3);
        }

        pen.Fill(cove, Wash.Down(water, water.Lit(.5), water.Lit(.9)));
        using (pen.Inside(cove))
        {
            // The ground shines through where it is shallow.
            var shallow = sand.Mix(White, .6).Faded(.35);
            foreach (int width in new[] { 360, 220, 110 }) pen.Line(beach, shallow, width * size, blur: 7 * at.Zoom);
            foreach (var (distance, thick) in new[] { (60, 7), (130, 5), (220, 4) }) pen.Line(Wave(distance), White.Faded(.7), thick * at.Zoom);
        }

        pen.Line(beach, White, 13 * at.Zoom);
    }

    /// <summary>The last wave of a battle's beach, which comes and goes.</summary>
    public static void Surf(Pen pen, Landscape at)
    {
        var line = Places.Beach(at);
        pen.Fill(Blob([.. line, .. line.Reverse().Select(knot => knot - (0, 22))]), White.Faded(.3));
        pen.Line(Curve(line), White.Faded(.9), 7);
    }

    /// <summary>Where the ground ends at what lies before the skyline: a bay, with land on both sides.</summary>
    public static Knot[] Waterline(Landscape at)
    {
        // In a battle it is narrow, and nobody stands in it.
        if (at.IsBattlefield)
            return [.. at.Ridge(Math.Min(Battlefield.Hindmost, at.Depth(at.Land.Tide)), 2, 2).Select(knot =>
                knot + (0, Math.Max(0, at.Depth(at.Land.Tide) - Battlefield.Hindmost) * Math.Exp(-Math.Pow((knot.X - at.Width / 2) / 66, 2))))];

        double reach = .35 * (at.Depth(at.Land.Tide) - at.Horizon);
        return [.. at.Ridge(at.Depth(at.Land.Tide), 7, 2)
            .Select(knot => knot - (0, reach * (1 + Math.Cos(Math.Tau * at.Waves * knot.X / at.Width))))];
    }

    /// <summary>Fills all between the skyline and the ground with water, or whatever lies there.</summary>
    public static void Flood(Pen pen, Landscape at, Wash water, Colour gleam, Colour bank)
    {
        var shore = Waterline(at);
        var lake = Landscape.Below(shore, at.Horizon + 4 * at.Zoom);
        pen.Line(Curve(shore), bank, 16 * at.Zoom);
        pen.Fill(lake, water);
        using (pen.Inside(lake))
            at.Strew(pen, 40, 46, (_, chance) => pen.Fill(Oval(0, -8 + at.Land.Tide * 640 * chance, 16 + 30 * chance, 2 + 1.4 * chance), gleam));
        pen.Line(Curve(shore), gleam, 4 * at.Zoom);
    }

    /// <summary>A pool that shines from below, under the ledge on which the others stand.</summary>
    public static void Pool(Pen pen, Landscape at)
    {
        if (at.IsBattlefield) Stream(pen, at);
        Flood(pen, at, Wash.Down(0x6C8CDC, 0x8CE4F0), White.Faded(.7), at.Land.Ground[^1]);
        if (at.IsBattlefield) return;

        var shore = at.OnGround(Places.Ledge);
        var pool = Places.Pool(at);
        pen.Line(Curve(shore), ((Colour)0x9CF4F0).Faded(.6), 60 * at.Zoom, blur: 22 * at.Zoom);
        pen.Fill(pool, Wash.Down(0x9CF0EC, 0x78C4E4, 0x6C90D0));
        using (pen.Inside(pool))
        {
            foreach (int away in new[] { 60, 110, 180 })
            {
                var wave = Curve(shore.Select(knot => knot + (at.Lean * away * .3 * at.Zoom, away * at.Zoom)));
                pen.Line(wave, White.Faded(.6 - away * .002), 4 * at.Zoom);
            }

            pen.Fill(Gleams(at, 200), White.Faded(.6));
        }

        at.Land.Bank.DrawTerrace(pen, at, [.. shore.Select(knot => knot - (0, 26 * at.Zoom))], 34);
    }

    /// <summary>Where the pool runs off between two sides.</summary>
    static void Stream(Pen pen, Landscape at)
    {
        var (stream, stone) = (Places.Pool(at), at.Land.Bank.Stone);
        pen.Line(stream, ((Colour)0x9CF4F0).Faded(.6), 60, blur: 22);
        pen.Line(stream, Wash.Down(stone.Lit(.5), stone.Shade(.5)), 13);
        pen.Fill(stream, Wash.Down(0xB4F8F0, 0x84D4EC, 0x6C90D0));
        using var water = pen.Inside(stream);
        pen.Line(stream.At(0, -6), stone.Shade(.9).Faded(.6), 14);
        pen.Fill(Gleams(at, 500), White.Faded(.7));
    }

    /// <summary>Frozen pools, each of which has run over into the next.</summary>
    public static void Cascade(Pen pen, Landscape at)
    {
        var step = new Bank([], 0xCCE8FA, Faces.Smooth, Rims.Ledge);
        // Each runs over where nobody stands.
        foreach (var (index, depth) in new[] { .1, .31, .62 }.Index())
        {
            double height = (24 + 12 * index) * at.Zoom, swing = index == 1 ? .02 : .035;
            var edge = at.OnGround([.. Enumerable.Range(-5, 11).Select(lobe => lobe % 2 == 0
                ? new Knot(lobe * .125, depth + (1 + Math.Cos(lobe * Math.PI / 4)) * swing, 1.3)
                : new Knot(lobe * .125, depth + Math.Cos(lobe * Math.PI / 4) * swing, .2))]);
            double back = depth - .1 - .05 * index;
            var bank = at.Line((-.42, back), (-.24, back - .01), (-.04, back + .01), (.2, back - .01), (.42, back));
            var pool = Blob([.. edge, .. bank.Reverse()]);
            pen.Fill(pool, Wash.Down(0xE4F4FE, 0xB4DCF6, 0x9CD0F2));
            using (pen.Inside(pool))
                foreach (double x in new[] { -.34, -.28, .06, .12, .3 })
                    pen.Line(Curve(at.OnGround((x, depth - .2), (x - .08, depth + .1))), White.Faded(.45), 24 * at.Zoom);

            pen.Line(pool, White.Faded(.7), 6 * at.Zoom);
            step.DrawTerrace(pen, at, edge, height / at.Zoom);
            var icicles = new Spline(edge, closed: false).Sample(7).Select((knot, number) => Symmetric("0,0,0 1,0,.3 .5,.5 0,1,.2")
                .Stretched(knot.X, knot.Y + 2, (4 + index) * at.Zoom, height * (.3 + number * 5 % 7 * .1)));
            pen.Fill(Together(icicles), White.Faded(.85));
        }
    }

    /// <summary>Still water, and leaves so large that somebody can stand on them.</summary>
    public static void LilyPads(Pen pen, Landscape at)
    {
        var (water, deep) = (at.Land.Path, at.Land.Ground[^1]);
        pen.Fill(Box(0, at.Depth(.03), at.Width, at.Depth(1)), Wash.Down(water, water.Mix(deep, .35), water.Mix(deep, .6)));
        pen.Fill(Gleams(at, 260), White.Faded(.6));
        if (at.IsBattlefield)
        {
            LilyPlaces(pen, at);
            return;
        }

        foreach (int row in Enumerable.Range(0, 7))
            foreach (int column in Enumerable.Range(-3, 7))
            {
                double depth = .07 + row * (.1 + row * .0085), across = column + row % 2 * .5 + row * column * 7 % 5 * .06;
                double size = (64 + 108 * depth) * at.Zoom * (1 - (row * 3 + column * 5 + 20) % 4 * .09);
                double x = at.Width * (.5 + at.Lean * across * (.17 + .06 * depth));
                using var place = pen.Stretched(x, at.Depth(depth), at.Lean * size, size * .33);
                LilyPad(pen, 0x7CC08C, deep, isInFlower: (row * 5 + column * 3 + 30) % 7 == 0);
            }
    }

    /// <summary>One leaf for each place of a formation and its neighbour, and small ones around them.</summary>
    static void LilyPlaces(Pen pen, Landscape at)
    {
        var deep = at.Land.Ground[^1];
        foreach (var (index, spot) in at.OnGround("0,.17 -.43,.2 .44,.19 .02,.37 -.44,.41 .43,.36 -.015,.53 .01,.7 -.44,.62 .42,.69 0,.88").Index())
            using (pen.Stretched(spot.X, spot.Y, at.Lean * (26 + spot.Y * .04), 8 + spot.Y * .012))
                LilyPad(pen, 0x7CC08C, deep, isInFlower: index % 3 == 0);

        foreach (var (row, y) in new[] { 286, 441, 549, 656, 810 }.Index())
            foreach (int side in BothSides)
            {
                double size = 142 + 6 * row - (row + side + 1) % 3 * 5;
                using var place = pen.Stretched(at.Width / 2 + side * (204 + row % 2 * 8), y, size, size * .28);
                LilyPad(pen, 0x7CC08C, deep, isInFlower: false, notch: side * at.Lean * (row * 67 % 150 - 70));
            }
    }

    static void LilyPad(Pen pen, Colour green, Colour deep, bool isInFlower, double notch = 0)
    {
        var pad = Circle(0, 0, 1) - Svg("M0 .1L.3 1.2H-.1Z").At(0, 0, 1, notch);
        pen.Fill(pad.At(.02, .2), deep.Faded(.55));
        pen.Fill(pad, Wash.Down(green.Shade(.2), green.Shade(.7)));
        pen.Fill(pad.At(0, .07, .9), Wash.Down(green.Lit(.8), green.Lit(.3)));
        foreach (double angle in Spread(8, 40)) pen.Line(Curve((0, .07), Knot.Around(angle, .84) + (0, .07)), green.Shade(.2).Faded(.4), .022);
        if (!isInFlower) return;
        foreach (int petal in new[] { -44, 44, -20, 20, 0 })
            pen.Fill(Motifs.Petal.Stretched(-.7, -.2, .32, .95, petal), Wash.Down(0xFFD0E4, White));
    }

    /// <summary>Floes, with dark water between them.</summary>
    public static void Floes(Pen pen, Landscape at)
    {
        Flood(pen, at, Wash.Down(0x3C8CA8, 0x4C78B8), ((Colour)0x9CFFDC).Faded(.8), White);
        string[] gaps =
        [
            "-.64,.16 -.5,.16 -.3,.14 -.12,.18 .06,.14 .24,.19 .5,.16 .64,.16",
            "-.04,.16 -.05,.28 -.01,.41 -.04,.54 .04,.7 -.02,.84 .06,1.1",
            "-.64,.42 -.5,.42 -.32,.48 -.16,.48 -.01,.41", "-.01,.41 .14,.35 .32,.37 .5,.42 .64,.42",
            ".04,.7 .24,.66 .5,.69 .64,.69", "-.64,.69 -.5,.69 -.22,.65 -.1,.68 -.02,.84",
        ];
        // The lit edge of the near floe, the side of the far one, and the water.
        (Colour Colour, double Thick, double Shift)[] layers = [(White, 1.3, 5), (0x7CA8E0, 1.2, -2), (0x3878A8, 1, 4), (0x4C98BC, .6, 6)];
        foreach (var (colour, thick, shift) in layers)
            foreach (var gap in gaps.Select(at.OnGround))
            {
                double near = gap.Average(knot => knot.Y) / at.Depth(1);
                var line = Curve(gap.Select(knot => (knot + (0, shift * at.Zoom)) with { Smoothness = .2 }));
                pen.Line(line, colour, thick * (8 + 30 * near) * at.Zoom);
            }
    }

    /// <summary>Cloud to stand on, with the blue below showing through.</summary>
    public static void Clouds(Pen pen, Landscape at)
    {
        Flood(pen, at, Wash.Down(at.Land.Hills[^1], 0xB4CCFC, 0x84B0F4), White.Faded(0), White.Faded(0));
        at.Strew(pen, 41, 210, (_, chance) => pen.Fill(Cloud(0, 20 + 24 * chance, 46 + 30 * chance, 11, 8, .9), Wash.Down(White, 0xE4E8FF)));
        foreach (var (index, knot) in Waterline(at).Index())
        {
            double size = (32 + index * 3 % 4 * 7) * at.Zoom;
            pen.Fill(Cloud(knot.X, knot.Y + size * .3, size * 1.5, size * .7, 8, .9), Wash.Down(White, at.Land.Ground[0]));
        }

        string[] edges =
        [
            "-.42,.14 -.2,.12 0,.145 .2,.17 .42,.15",
            "-.42,.43 -.12,.42 0,.36 .12,.3 .42,.3",
            "-.42,.6 -.2,.615 0,.6 .2,.585 .42,.6",
        ];
        foreach (var (index, edge) in edges.Select(at.Line).Index()) Gap(pen, edge, (64 + 34 * index) * at.Zoom);
    }

    /// <summary>Where one cloud ends, high above the next.</summary>
    static void Gap(Pen pen, Knot[] edge, double height)
    {
        var sky = Blob([.. edge, .. edge.Reverse().Select(knot => knot + (0, height))]);
        pen.Fill(sky, Wash.Down(0x4C88EC, 0x78ACF8, 0xB0D4FF));
        Heap(.8, 1.3, 0xFFF4EC, 0xE8E4FF, ((Colour)0xE8E4FF).Faded(0));
        Heap(1, .1, 0xD4CCFC, 0x9CB0F6);
        Heap(1, -.1, White.Faded(0), White, 0xFFE6DC);

        void Heap(double size, double sink, params Colour[] colours)
        {
            foreach (var (index, knot) in new Spline(edge, closed: false).Sample(2).Index())
            {
                // The next field begins ten further on, with the same sizes.
                double wide = height * size * (1.3 + index * 2 % 5 * .22), high = height * (.34 + index * 3 % 5 * .05);
                pen.Fill(Cloud(knot.X, knot.Y + height * sink, wide, high, 8, .92), Wash.Down(colours));
            }
        }
    }

    /// <summary>Still water, in which the sky lies once more, with a river of stars. Rings run over it from the gate.</summary>
    public static void StarRiver(Pen pen, Landscape at)
    {
        var sky = at.Land.Sky;
        using var water = pen.Inside(Places.Everywhere(at));
        pen.Fill(Places.Everywhere(at), Wash.Down(sky[^1].Faded(.5), sky[1].Faded(.25), sky[1].Faded(.4), sky[0].Faded(.6)));
        // In a battle, none reaches into the next field.
        foreach (double depth in new[] { 1.02, .74, .5, .31, .17, .08 }.Where(depth => depth < .6 || !at.IsBattlefield))
        {
            var ring = Oval(at.Goal, at.Horizon, at.Width * (.12 + .62 * depth), at.Depth(depth) - at.Horizon);
            pen.Fill(ring, White.Faded(.06));
            pen.Line(ring, White.Faded(.5), (2 + 5 * depth) * at.Zoom);
        }

        var river = Blob(at.OnGround(
            "-.03,0,0 .04,.1 .16,.2 .17,.32 .02,.42 -.12,.53 -.12,.68 .02,.84 .2,1.1,0 "
            + "-.22,1.1,0 -.36,.84 -.38,.6 -.24,.45 -.04,.34 .03,.25 0,.14 -.07,0,0"));
        pen.Fill(river, Wash.Down(0xFFE8C8, 0xFFD0DC, 0xE4D0FF), blur: 20 * at.Zoom);
        using var inside = pen.Inside(river);
        pen.Fill(at.Carpet(89, 2600, index => Circle(0, 0, 1.6 + index % 4 * .9)), White);
        pen.Fill(at.Carpet(90, 260, _ => Motifs.Spark.At(0, 0, 13)), 0xFFF4C8);
    }

    /// <summary>Where the light lies on still water.</summary>
    static Shape Gleams(Landscape at, int count) => at.Carpet(88, count, index => Oval(0, 0, 28 + index * 7 % 30, 2.3));
}
