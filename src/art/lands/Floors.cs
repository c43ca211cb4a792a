using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What lies on the ground of a land. It stays pale and calm, as monsters stand on it.</summary>
static class Floors
{
    public static void Plain(Pen pen, Landscape at)
    {
    }

    /// <summary>A sandy path that winds up to the landmark. Feet have worn it down in the middle, and grass creeps in from both sides.</summary>
    public static void Path(Pen pen, Landscape at)
    {
        var (path, sand) = (Way(at, 7, 96), at.Land.Path);
        pen.Line(path, Wash.Down(sand.Shade().Faded(0), sand.Shade().Faded(.4)), 9);
        pen.Fill(path, Wash.Down(sand.Mix(at.Land.Sky[^1], .5), sand, sand.Shade(.25)));
        using (pen.Inside(path))
        {
            Shape Streak(int index) => Motifs.Daub.Stretched(0, 0, 40 + index % 4 * 14, 6 + index % 3 * 3);
            pen.Fill(at.Carpet(86, 500, Streak), sand.Shade(.7).Faded(.3));
            pen.Fill(at.Carpet(87, 400, Streak), sand.Lit(1.6).Faded(.6));
        }

        foreach (var spot in at.Scatter(13 + at.Lean, 16))
        {
            double depth = .1 + .8 * spot.X, size = (3 + 9 * depth) * at.Zoom;
            using var place = pen.At(at.Along(depth) + (spot.Y - .5) * 140 * depth * at.Zoom, at.Depth(depth), size / 10);
            Scenery.Pebble(pen, sand.Shade(.6));
        }

        foreach (int side in BothSides)
        {
            var blades = Enumerable.Range(0, 90).Select(index =>
            {
                double depth = .02 + Math.Pow(index / 90.0, 1.4), size = (5 + 17 * depth) * at.Zoom, wander = Math.Sin(index * 1.7) * (2 + 9 * depth);
                double x = at.Along(depth) + side * (double.Lerp(7, 96, depth) + wander) * at.Zoom;
                return Motifs.Blades.Stretched(x, at.Depth(depth) + 3, size * (index % 2 * 2 - 1), size * (.8 + index % 3 * .2));
            });
            var green = at.Land.Ground;
            pen.Fill(Together(blades), Wash.Down(green[0], green[1], green[^1].Lit(.3)));
        }
    }

    /// <summary>The same path, over a bridge.</summary>
    public static void PathAndBrook(Pen pen, Landscape at)
    {
        Knot[] far = at.Ridge(at.Depth(.085), 7, 1.2), near = at.Ridge(at.Depth(.125), 9, 1.4);
        var brook = Blob([.. far, .. near.Reverse()]);
        pen.Line(brook, at.Land.Ground[^1].Faded(.6), 9 * at.Zoom);
        pen.Fill(brook, Wash.Down(0x8CD4F0, 0xB8ECF4));
        using (pen.Inside(brook))
            foreach (var (index, spot) in at.Scatter(36, (int)(at.Width / at.Zoom / 34)).Index())
                pen.Fill(Oval(spot.X * at.Width, at.Depth(.09 + .04 * spot.Y), (9 + index % 3 * 5) * at.Zoom, 1.8 * at.Zoom), White.Faded(.8));
        Path(pen, at);

        using var bridge = pen.At(at.Along(.1), at.Depth(.105), .62 * at.Zoom);
        pen.Fill(Blob("-46,-40,.2 0,-50 46,-40,.2 58,44,.2 0,34 -58,44,.2"), Wash.Down(0xE0B884, 0xC8986C));
        foreach (int row in Enumerable.Range(0, 6))
            pen.Line(Curve((-47 - row * 2, -28 + row * 13), (0, -38 + row * 13), (47 + row * 2, -28 + row * 13)), 0xA87C58, 3);
        foreach (int side in BothSides)
        {
            pen.Line(Curve((side * 48, -62), (side * 56, -36), (side * 62, 20)), 0xF4D8A8, 8);
            foreach (var (x, y) in new[] { (47, -40), (61, 42) }) pen.Fill(Box(side * x - 5, y - 30, 10, 34, 4), 0xC08C60);
        }
    }

    /// <summary>Sun in patches, and a ring of toadstools.</summary>
    public static void Glade(Pen pen, Landscape at)
    {
        foreach (var spot in at.Scatter(14, 9))
            pen.Fill(Oval(at.Width * (.1 + .8 * spot.X), at.Depth(.1 + .8 * spot.Y), 90 * at.Zoom, 26 * at.Zoom), Wash.Glow(0xFCFFC8, .6));
        foreach (var (index, angle) in Spread(14, 360 / 14.0).Index())
        {
            var place = Knot.Around(angle + 13);
            double depth = .42 + place.Y * .24;
            Knot foot = (at.Width / 2 + place.X * at.Width * (.2 + .12 * depth), at.Depth(depth));
            using (pen.At(foot, (.3 + .5 * depth) * at.Zoom)) Scenery.Toadstool(pen, index % 3 == 0 ? 0xF8C49C : 0xF4E4C4);
        }
    }

    /// <summary>The sea washes up the sand, and a creek runs out into it.</summary>
    public static void Shore(Pen pen, Landscape at)
    {
        var water = at.Land.Hills[^1];
        var tide = Waterline(at);
        var creek = Way(at, 30, 74);
        pen.Line(Curve(tide), at.Land.Ground[^1].Faded(.5), 26 * at.Zoom);
        pen.Line(creek, at.Land.Ground[^1].Faded(.4), 22 * at.Zoom);
        pen.Line(creek, White.Faded(.9), 8 * at.Zoom);
        pen.Line(Curve(tide), White, 11 * at.Zoom);
        pen.Fill(creek, Wash.Down(water.Lit(.6), water.Mix(White, .5), water.Mix(White, .35)));
        pen.Fill(Landscape.Below(tide, at.Horizon - 14 * at.Zoom), Wash.Down(water, water.Lit(1.2)));
        foreach (var spot in at.Scatter(15, 12))
        {
            double depth = .04 + .92 * spot.X, size = (9 + 26 * depth) * at.Zoom;
            pen.Fill(Oval(at.Along(depth) + (spot.Y - .5) * 90 * depth * at.Zoom, at.Depth(depth), size, size * .1), White.Faded(.7));
        }
    }

    /// <summary>Where the ground ends at what lies before the skyline: a bay, with land on both sides.</summary>
    static Knot[] Waterline(Landscape at)
    {
        double reach = .35 * (at.Depth(at.Land.Tide) - at.Horizon);
        return [.. at.Ridge(at.Depth(at.Land.Tide), 7, 2)
            .Select(knot => knot - (0, reach * (1 + Math.Cos(Math.Tau * at.Waves * knot.X / at.Width))))];
    }

    /// <summary>Fills all between the skyline and the ground with water, or whatever lies there.</summary>
    static void Flood(Pen pen, Landscape at, Wash water, Colour gleam, Colour bank)
    {
        var shore = Waterline(at);
        var lake = Landscape.Below(shore, at.Horizon + 4 * at.Zoom);
        pen.Line(Curve(shore), bank, 16 * at.Zoom);
        pen.Fill(lake, water);
        using (pen.Inside(lake))
            at.Strew(pen, 40, 46, (_, chance) => pen.Fill(Oval(0, -8 + at.Land.Tide * 640 * chance, 16 + 30 * chance, 2 + 1.4 * chance), gleam));
        pen.Line(Curve(shore), gleam, 4 * at.Zoom);
    }

    /// <summary>A crack in the crust, with lesser ones on both sides, through which it glows.</summary>
    public static void Fissures(Pen pen, Landscape at)
    {
        pen.Fill(Landscape.Below(Waterline(at), at.Horizon - 40 * at.Zoom), ((Colour)0xFFC060).Faded(.7), blur: 16 * at.Zoom);
        Flood(pen, at, Wash.Down(0xFFD860, 0xFF8A40, 0xF86C3C), 0xFFF2A8, at.Land.Ground[^1].Shade(.8));
        Knot[] spine = [.. at.Scatter(30, 11).Select((spot, index) =>
        {
            double depth = at.Land.Tide + index * index * .0102;
            return new Knot(at.Width / 2 + (spot.Y - .5) * (30 + 210 * depth) * at.Zoom, at.Depth(depth), .1);
        })];
        foreach (var (index, spot) in at.Scatter(31, spine.Length - 3).Index())
        {
            int side = index % 2 * 2 - 1;
            double reach = (26 + 17 * index) * (.6 + spot.Y) * at.Zoom;
            var root = spine[index + 1];
            Knot[] branch = [(0, 0), (.4, .1, .1), (.6, .36, .1), (1, .4)];
            Crack(pen, at, [.. branch.Select(knot => root + knot with { X = side * knot.X } * reach)], .5 + index * .7, 0);
        }

        Crack(pen, at, spine, 1.5, 8);
    }

    static void Crack(Pen pen, Landscape at, Knot[] spine, double from, double to)
    {
        Shape Gap(double width) => Ribbon(spine, from * width * at.Zoom, to * width * at.Zoom);
        pen.Fill(Gap(3), ((Colour)0xFF8A48).Faded(.5), blur: 10 * at.Zoom);
        pen.Fill(Gap(1.5), at.Land.Ground[^1].Shade(.8));
        pen.Fill(Gap(1), Wash.Down(0xFFC04C, 0xFF7A38));
        pen.Fill(Gap(.5), 0xFFF0A0);
    }

    /// <summary>A frozen pond.</summary>
    public static void Ice(Pen pen, Landscape at)
    {
        using var place = pen.Stretched(at.Width / 2, at.Depth(.4), at.Width * .37 * at.Lean, at.Across(.2));
        var pond = Blob("-1,.1 -.8,-.5 -.3,-.62 0,-.9 .5,-.84 .94,-.4 .84,.2 .5,.56 0,.6 -.2,.9 -.74,.7");
        pen.Fill(pond.At(0, .06), 0x9CC0E4);
        pen.Fill(pond, Wash.Diagonal(0xC8EAFA, 0xACDAF4, 0xD4F0FC));
        using var inside = pen.Inside(pond);
        foreach (double x in new[] { -.5, -.28, .5 }) pen.Fill(Blob((x, -1, 0), (x + .16, -1, 0), (x - .3, 1, 0), (x - .46, 1, 0)), White.Faded(.4));
        foreach (string crack in new[] { "-.8,.2 -.3,.06 .1,.3 .3,.7", "-.3,.06,0 -.2,-.3 -.34,-.7", ".1,.3,0 .5,.1 .9,.16" })
            pen.Line(Curve(crack), White.Faded(.8), .012);
    }

    /// <summary>Pools that shine from below.</summary>
    public static void Pools(Pen pen, Landscape at)
    {
        Flood(pen, at, Wash.Down(0x6C8CDC, 0x8CE4F0), White.Faded(.7), at.Land.Ground[^1]);
        foreach (var (index, spot) in at.Scatter(32, 4).Index())
        {
            double depth = .3 + .19 * index, size = (44 + 130 * depth) * at.Zoom;
            int side = index % 2 * 2 - 1;
            using var place = pen.Stretched(at.Width / 2 + side * (20 + 70 * spot.Y) * at.Zoom, at.Depth(depth), size * side, size * .36);
            var pool = Blob("-1,0 -.6,-.7 .1,-.6 .5,-.9 1,-.2 .7,.6 0,.5 -.5,.9");
            pen.Fill(pool.At(0, 0, 1.5), Wash.Glow(0x9CF4F0, .6));
            pen.Fill(pool.At(0, -.06, 1.08), at.Land.Ground[1].Shade(.5));
            pen.Fill(pool, Wash.Down(0x84D4EC, 0xB8F8F0));
            pen.Fill(Oval(-.3, -.2, .3, .08) + Oval(.3, .16, .2, .06), White.Faded(.7));
        }
    }

    /// <summary>Small craters, in some of which a star is left.</summary>
    public static void Craters(Pen pen, Landscape at)
    {
        var ground = at.Land.Ground;
        foreach (var (index, spot) in at.Scatter(33, 9).Index())
        {
            double depth = .06 + .82 * spot.Y, size = (24 + 70 * depth) * at.Zoom;
            using var place = pen.Stretched(at.Width * (.12 + .76 * spot.X), at.Depth(depth), size, size * .4);
            pen.Fill(Oval(0, 0, 1.2, 1.25), Wash.Down(ground[0].Lit(.7), ground[1]));
            pen.Fill(Oval(0, .04, .92, .84), Wash.Down(ground[^1], ground[1]));
            if (index % 3 != 0) continue;
            pen.Fill(Circle(0, .1, 1.2), Wash.Glow(0xFFF0A8, .8));
            pen.Fill(Star(0, 0, 1).Stretched(0, .1, .4, .9), 0xFFF2B8);
        }
    }

    /// <summary>Broad steps of stone, up to the gate.</summary>
    public static void Steps(Pen pen, Landscape at)
    {
        var stone = at.Land.Path;
        foreach (int step in Enumerable.Range(0, 17))
        {
            double depth = .006 + step * step * .0039, half = (30 + 104 * depth) * at.Zoom;
            double x = at.Along(depth) - half, y = at.Depth(depth), next = at.Depth(.006 + (step + 1) * (step + 1) * .0039) - y;
            pen.Fill(Box(x, y, 2 * half, next, next * .2), stone.Mix(at.Land.Ground[^1], .45));
            pen.Fill(Box(x, y, 2 * half, next * .72, next * .2), Wash.Down(stone.Mix(at.Land.Ground[1], .3), stone));
        }
    }

    /// <summary>Ripples that the wind has drawn.</summary>
    public static void Ripples(Pen pen, Landscape at)
    {
        // In a wide strip they are as low as the strip.
        double height = at.Across(1) / at.Width;
        foreach (var (index, depth) in new[] { .1, .34, .68 }.Index())
        {
            double swell = (16 + 30 * depth) * height;
            var crest = at.Ridge(at.Depth(depth), swell, 1 + index * 1.9);
            var foot = at.Ridge(at.Depth(depth + .1 + depth * .16), swell * .5, 1.3 + index * 1.9);
            pen.Fill(Blob([.. crest, .. foot.Reverse()]), Wash.Down(at.Land.Ground[^1].Shade(.3).Faded(.6), at.Land.Ground[^1].Faded(0)));
            pen.Line(Curve(crest), White.Faded(.7), (3 + 5 * depth) * at.Zoom);
        }

        foreach (int row in Enumerable.Range(1, 11))
        {
            double depth = row * row * .0085, thick = (3 + 15 * depth) * at.Zoom;
            var crest = at.Ridge(at.Depth(depth), (4 + 24 * depth) * height, row * .35);
            pen.Line(Curve(crest), at.Land.Ground[^1].Faded(.34), thick);
            pen.Line(Curve(crest.Select(knot => knot - (0, thick * .8))), White.Faded(.4), thick * .7);
        }
    }

    /// <summary>Planks over water, between water lilies.</summary>
    public static void Boardwalk(Pen pen, Landscape at)
    {
        Flood(pen, at, Wash.Down(at.Land.Hills[0].Lit(.6), at.Land.Hills[^1].Lit(.4), 0xB4DCDC), White.Faded(.6), at.Land.Ground[^1].Faded(.6));
        foreach (var (index, spot) in at.Scatter(34, 8).Index())
        {
            double depth = .15 + .11 * index, size = (70 + 120 * depth) * at.Zoom;
            int side = index % 2 * 2 - 1;
            using var place = pen.Stretched(at.Width / 2 + side * at.Width * (.18 + .12 * spot.Y), at.Depth(depth), size, size * .3);
            pen.Fill(Oval(0, 0, 1, 1), Wash.Down(0x9CCCD0, 0xC8ECE8));
            var lily = Oval(0, 0, .17, .2) - Svg("M0 0L.3 -.2V.1Z");
            foreach (var leaf in Knot.ParseAll("-.4,-.1 .3,.3 .5,-.3")) pen.Fill(lily.At(leaf.X, leaf.Y), 0x7CBC90);
        }

        foreach (int plank in Enumerable.Range(0, 26))
        {
            double depth = .004 + plank * plank * .0016, half = (15 + 78 * depth) * at.Zoom, thick = (2 + 30 * Math.Sqrt(depth)) * .8 * at.Zoom;
            using var place = pen.At(at.Along(depth), at.Depth(depth), 1, plank * 37 % 5 - 2);
            pen.Fill(Box(-half, 0, 2 * half, thick * 1.25, thick * .25), 0x9C8478);
            pen.Fill(Box(-half, 0, 2 * half, thick, thick * .25), Wash.Down(0xE8D4B4, 0xD0B494));
        }
    }

    /// <summary>Floes, with dark water between them.</summary>
    public static void Floes(Pen pen, Landscape at)
    {
        Flood(pen, at, Wash.Down(0x3C8CA8, 0x4C78B8), ((Colour)0x9CFFDC).Faded(.8), White);
        string[] gaps =
        [
            "-.62,.1 -.3,.07 -.06,.13 .2,.09 .62,.14", "-.06,.13 -.1,.3 .08,.42 .02,.62 .14,1.05",
            "-.62,.36 -.34,.32 -.1,.3", ".08,.42 .3,.36 .62,.4", "-.62,.7 -.3,.74 .02,.62",
        ];
        foreach (var (colour, thick, shift) in new (Colour, double, double)[] { (White, 22, 3), (0x88B4E4, 14, 0), (0xA8D0F4, 8, 2) })
            foreach (string gap in gaps)
            {
                var line = Knot.ParseAll(gap).Select(knot => new Knot(at.Width * (.5 + at.Lean * knot.X), at.Depth(knot.Y) + shift * at.Zoom, .3));
                pen.Line(Curve(line), colour, thick * at.Zoom);
            }
    }

    /// <summary>Cloud to stand on, with the blue below showing through.</summary>
    public static void Puffs(Pen pen, Landscape at)
    {
        Flood(pen, at, Wash.Down(at.Land.Hills[^1], 0xB4CCFC, 0x84B0F4), White.Faded(0), White.Faded(0));
        at.Strew(pen, 41, 210, (_, chance) => pen.Fill(Cloud(0, 20 + 24 * chance, 46 + 30 * chance, 11, 8, .9), Wash.Down(White, 0xE4E8FF)));
        var edge = Waterline(at);
        foreach (var (index, knot) in edge.Index())
        {
            double size = (32 + index * 3 % 4 * 7) * at.Zoom;
            pen.Fill(Cloud(knot.X, knot.Y + size * .3, size * 1.5, size * .7, 8, .9), Wash.Down(White, at.Land.Ground[0]));
        }

        foreach (var (index, spot) in at.Scatter(35, 9).Index())
        {
            double depth = .1 + .1 * index, size = (60 + 150 * depth) * at.Zoom;
            double x = at.Width * ((index * .38 + spot.Y * .2) % 1);
            foreach (double wrap in Spread(3, at.Width))
                using (pen.Stretched(x + wrap, at.Depth(depth), size, size * .3))
                {
                    pen.Fill(Cloud(0, 0, 1, 1, 9, .88), Wash.Down(0x9CC8FA, 0xC8E0FF));
                    pen.Fill(Cloud(.03, .34, 1, .86, 9, .88), Wash.Down(White, 0xF4F0FF));
                }
        }
    }

    /// <summary>What a dragon has dropped on its way to bed.</summary>
    public static void Treasure(Pen pen, Landscape at)
    {
        Colour[] gems = [0xFF7C94, 0x7CD4F0, 0x8CE0A0];
        foreach (var (index, spot) in at.Scatter(42, 150).OrderBy(spot => spot.Y).Index())
        {
            // Most of it lies along the way to the heap.
            double depth = .01 + .95 * spot.Y * spot.Y, size = (5 + 13 * depth) * at.Zoom, aside = 2 * spot.X - 1;
            using var place = pen.At(at.Along(depth) + aside * Math.Abs(aside) * (60 + 330 * depth) * at.Zoom, at.Depth(depth), size);
            pen.Fill(Oval(.3, .3, 1.2, .5), at.Land.Ground[^1].Shade(.6).Faded(.5));
            if (index % 13 == 5) pen.Fill(Polygon(0, -.4, .9, 6, .1), Wash.Diagonal(White, gems[index % 3], gems[index % 3].Shade(1)));
            else
            {
                pen.Fill(Oval(0, .16, 1, .5), 0xC88838);
                pen.Fill(Oval(0, 0, 1, .5), Wash.Diagonal(0xFFF0A0, 0xF8C050));
            }
        }
    }

    /// <summary>Flagstones, with the feathers of the festival between them.</summary>
    public static void Flagstones(Pen pen, Landscape at)
    {
        var street = Way(at, 34, 250);
        var stone = at.Land.Path;
        pen.Fill(street, stone.Mix(at.Land.Ground[^1], .55));
        using (pen.Inside(street))
            foreach (int row in Enumerable.Range(0, 22))
            {
                double depth = row * row * .0022, top = at.Depth(depth), height = at.Depth((row + 1) * (row + 1) * .0022) - top;
                double width = (16 + 150 * depth) * at.Zoom;
                foreach (var (column, x) in Spread(11, width).Index())
                {
                    var shade = stone.Mix(at.Land.Ground[1], (row * 5 + column * 3) % 4 * .12);
                    var flag = Box(at.Along(depth) + x + (row % 2 - .94) * width / 2, top, width * .94, height * .9, height * .25);
                    pen.Fill(flag, Wash.Down(shade.Lit(.4), shade));
                }
            }

        foreach (var (index, spot) in at.Scatter(43, 16).Index())
        {
            double depth = .05 + .85 * spot.Y, size = (20 + 34 * depth) * at.Zoom;
            using var place = pen.Stretched(at.Width * (.08 + .84 * spot.X), at.Depth(depth), size, size * .6, index * 67);
            Colour[] dyes = [0xFF9C8C, 0xFFD070, 0x8CD8E8];
            pen.Fill(Motifs.Petal.Stretched(0, .6, .5, 1.3), Wash.Down(dyes[index % 3], White, White));
            pen.Line(Curve("-.04,1 0,.5 .02,-.5"), dyes[index % 3].Shade(.5).Faded(.8), .05);
        }
    }

    /// <summary>A rope as thick as an arm, for a tug-of-war.</summary>
    public static void Rope(Pen pen, Landscape at)
    {
        var (hemp, gap) = (at.Land.Path, at.Land.Path.Mix(0x94706C, .7));
        var spine = Enumerable.Range(0, 14).Select(step => step * step / 144.0).Select(depth => new Knot(at.Along(depth), at.Depth(depth)));
        var rope = Ribbon([.. spine], 5 * at.Zoom, 26 * at.Zoom);
        pen.Fill(rope.At(7 * at.Zoom, 5 * at.Zoom), at.Land.Ground[^1].Shade(.6).Faded(.5), blur: 3);
        pen.Fill(rope, hemp);
        using (pen.Inside(rope))
            foreach (int turn in Enumerable.Range(0, 60))
            {
                double depth = turn * turn / 3300.0, half = (6 + 26 * depth) * at.Zoom, x = at.Along(depth), y = at.Depth(depth);
                var groove = Curve((x - half, y + half * .5), (x, y + half * .1), (x + half, y - half * .7));
                pen.Line(groove, gap, (1.4 + 5 * depth) * at.Zoom);
            }

        pen.Line(rope, gap, 3 * at.Zoom);
    }

    /// <summary>Rings on still water, around where the light falls.</summary>
    public static void Rings(Pen pen, Landscape at)
    {
        Shape Ring(double size) => Oval(at.Width / 2, at.Depth(.36), at.Width * .078 * size, at.Across(.04) * size);
        foreach (int ring in Enumerable.Range(1, 6)) pen.Line(Ring(ring), White.Faded(.75 - ring * .09), (9 - ring) * at.Zoom);
        pen.Fill(Ring(.9), Wash.Glow(0xFFF6C8));
    }

    /// <summary>A mown lawn around the sand of the match.</summary>
    public static void Lawn(Pen pen, Landscape at)
    {
        foreach (int stripe in new[] { -5, -3, -1, 1, 3 })
        {
            Knot Edge(int column, double spread, double y) => (at.Width * (.5 + at.Lean * column * spread), y, 0);
            double far = at.Horizon + 8, near = at.Depth(1);
            pen.Fill(Blob(Edge(stripe, .07, far), Edge(stripe + 1, .07, far), Edge(stripe + 1, .16, near), Edge(stripe, .16, near)), White.Faded(.2));
        }

        var ring = Oval(at.Width / 2, at.Depth(.4), at.Width * .36, at.Across(.21));
        pen.Fill(ring, Wash.Down(at.Land.Path.Lit(.5), at.Land.Path.Lit(.2)));
        pen.Line(ring, White, 10 * at.Zoom);
        pen.Line(ring.At(at.Width * .1, at.Depth(.4) * .2, .8), White.Faded(.6), 4 * at.Zoom);
        pen.Fill(Motifs.Paw.Stretched(at.Width / 2, at.Depth(.4), at.Width * .17, at.Across(.1)), at.Land.Path.Shade(.2).Faded(.8));
    }

    /// <summary>The fair's round square, paved in rings.</summary>
    public static void Paving(Pen pen, Landscape at)
    {
        using var place = pen.Stretched(at.Width / 2, at.Depth(.4), at.Width * .4, at.Across(.25));
        foreach (var (index, radius) in new[] { 1, .8, .6, .4, .2 }.Index())
        {
            var stone = index % 2 == 0 ? at.Land.Path.Mix(at.Land.Ground[0], .35) : at.Land.Ground[0].Lit(.5);
            pen.Fill(Circle(0, 0, radius), stone.Faded(.8));
            foreach (double angle in Spread(20 - index * 4, 360.0 / (20 - index * 4)))
                pen.Line(Curve(Knot.Around(angle, radius - .2), Knot.Around(angle, radius)), at.Land.Ground[^1].Faded(.3), .012);
        }
    }

    /// <summary>What winds from the landmark to the viewer, half as wide as said at either end.</summary>
    static Shape Way(Landscape at, double far, double near)
    {
        double[] bends = [0, .06, .17, .36, .64, 1.05];
        IEnumerable<Knot> Edge(int side) => bends.Select(depth => new Knot(
            at.Along(depth) + side * double.Lerp(far, near, depth) * at.Zoom, at.Depth(depth), depth is 0 or > 1 ? 0 : 1));

        return Blob([.. Edge(-1), .. Edge(1).Reverse()]);
    }
}
