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

    /// <summary>Rolling meadows in flower, with a brook before the hills. A bridge leads over it, and in the next field stepping stones.</summary>
    public static void PathAndBrook(Pen pen, Landscape at)
    {
        Roll(pen, at, "-.42,.19 -.2,.24 0,.3 .2,.33 .42,.29");
        Roll(pen, at, "-.42,.61 -.2,.57 0,.5 .2,.48 .42,.52");
        if (at.IsNext)
        {
            Drift(pen, at, 94, ".46,.2 .34,.14 .18,.17 .12,.25 .2,.34 .36,.37 .45,.3", 0xB4B8FF);
            Drift(pen, at, 96, "-.45,.66 -.34,.58 -.2,.56 -.14,.64 -.2,.76 -.34,.84 -.44,.78", 0xFFF4EC);
        }
        else
        {
            Drift(pen, at, 90, "-.48,.3 -.38,.24 -.2,.28 -.1,.36 -.2,.46 -.38,.48 -.47,.4", 0xFFB4CC);
            Drift(pen, at, 92, ".47,.62 .38,.55 .24,.5 .12,.55 .14,.68 .3,.8 .44,.78", 0xFFDC70);
        }

        Path(pen, at);
        var brook = Places.Brook(at);
        pen.Line(brook, at.Land.Ground[^1].Faded(.6), 9 * at.Zoom);
        pen.Fill(brook, Wash.Down(0x8CD4F0, 0xB8ECF4));
        using (pen.Inside(brook))
            foreach (var (index, spot) in at.Scatter(36, (int)(at.Width / at.Zoom / 34)).Index())
                pen.Fill(Oval(spot.X * at.Width, at.Depth(.01 + .06 * spot.Y), (9 + index % 3 * 5) * at.Zoom, 1.8 * at.Zoom), White.Faded(.8));
        if (at.IsNext) SteppingStones(pen, at);
        else
        {
            using var place = pen.At(at.Along(.045), at.Depth(.042), .56 * at.Zoom);
            Bridge(pen);
        }
    }

    /// <summary>It stands on the origin, and leads away from the viewer.</summary>
    public static void Bridge(Pen pen)
    {
        pen.Fill(Blob("-46,-40,.2 0,-50 46,-40,.2 58,44,.2 0,34 -58,44,.2"), Wash.Down(0xE0B884, 0xC8986C));
        foreach (int row in Enumerable.Range(0, 6))
            pen.Line(Curve((-47 - row * 2, -28 + row * 13), (0, -38 + row * 13), (47 + row * 2, -28 + row * 13)), 0xA87C58, 3);
        foreach (int side in BothSides)
        {
            pen.Line(Curve((side * 48, -62), (side * 56, -36), (side * 62, 20)), 0xF4D8A8, 8);
            foreach (var (x, y) in new[] { (47, -40), (61, 42) }) pen.Fill(Box(side * x - 5, y - 30, 10, 34, 4), 0xC08C60);
        }
    }

    static void SteppingStones(Pen pen, Landscape at)
    {
        foreach (int stone in Enumerable.Range(0, 4))
        {
            double depth = .01 + stone * .02;
            using var place = pen.At(at.Along(depth) + (stone % 2 * 12 - 6) * at.Zoom, at.Depth(depth), (14 + 4 * stone) * at.Zoom);
            pen.Fill(Oval(0, .22, 1.25, .5), White.Faded(.7));
            pen.Fill(Oval(0, .1, 1.05, .46), 0xB89C8C);
            pen.Fill(Oval(0, -.04, 1, .4), Wash.Down(0xFFF2DC, 0xE0CCB0));
        }
    }

    /// <summary>A checked blanket, on which a whole party finds room.</summary>
    public static void Blanket(Pen pen, Landscape at)
    {
        Roll(pen, at, "-.42,.09 -.2,.075 0,.11 .2,.13 .42,.11");
        Colour cloth = 0xFFF4EC, check = at.IsNext ? 0x9CC4F0 : 0xF8A8BC;
        pen.Fill(Places.Blanket(at).At(5 * at.Zoom, 12 * at.Zoom), at.Land.Ground[^1].Shade(.5).Faded(.55), blur: 6 * at.Zoom);
        pen.Fill(Places.Blanket(at), Wash.Down(cloth, cloth.Shade(.15)));
        using (pen.Inside(Places.Blanket(at)))
            foreach (int stripe in Enumerable.Range(0, 5))
            {
                pen.Fill(Places.OfBlanket(at, -.9 + stripe * .4, -.1, -.7 + stripe * .4, 1.1), check.Faded(.4));
                pen.Fill(Places.OfBlanket(at, -1.2, .05 + stripe * .2, 1.2, .15 + stripe * .2), check.Faded(.4));
            }

        pen.Line(Places.Blanket(at), check.Lit(.4), 6 * at.Zoom);
    }

    /// <summary>The ground rises to a crest and falls behind it. The crest is in the sun, the hollow behind it in the shade.</summary>
    public static void Roll(Pen pen, Landscape at, string crest)
    {
        var ground = at.Land.Ground;
        var line = at.Line(crest);
        double size = line.Average(knot => knot.Y) / at.Depth(1) * at.Zoom;
        foreach (var (until, tone) in new[] { (0, ground[^1].Shade(.3).Faded(.75)), (1.2, ground[0].Lit(.9).Faded(.85)) })
            using (pen.Inside(Landscape.Below(line, at.Depth(until))))
                pen.Line(Curve(line), tone, 120 * size, blur: 22 * size);
        using var blades = pen.At(0, 0, at.Zoom);
        pen.Fill(at.Land.Bank.Rim([.. line.Select(knot => knot * (1 / at.Zoom))], -9), ground[0].Lit(.6));
    }

    /// <summary>A part of the meadow that is all in flower.</summary>
    public static void Drift(Pen pen, Landscape at, int seed, string outline, Colour petals, int count = 420)
    {
        var place = Blob(at.OnGround(outline));
        var bounds = place.Bounds;
        var blossoms = Together(at.Scatter(seed, count)
            .Select(spot => new Knot(bounds.MidX + at.Lean * (spot.X - .5) * bounds.Width, bounds.Top + spot.Y * bounds.Height))
            .Where(spot => place.Path.Contains((float)spot.X, (float)spot.Y))
            .Select((spot, index) =>
            {
                double size = (4 + 5 * spot.Y / at.Depth(1) + index % 3) * at.Zoom;
                return Cloud(spot.X, spot.Y, size, size * .66, 5, .6);
            }));
        pen.Fill(blossoms.At(0, 3 * at.Zoom), at.Land.Ground[^1].Faded(.4));
        pen.Fill(blossoms, petals.Lit(.3));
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

    /// <summary>The tops of columns, side by side like a honeycomb. It glows between them, and they stand higher towards both sides.</summary>
    public static void Causeway(Pen pen, Landscape at)
    {
        var ground = at.Land.Ground;
        pen.Fill(Landscape.Below(Waters.Waterline(at), at.Horizon - 40 * at.Zoom), ((Colour)0xFFC060).Faded(.7), blur: 16 * at.Zoom);
        Waters.Flood(pen, at, Wash.Down(0xFFD860, 0xFF8A40, 0xF86C3C), 0xFFF2A8, ground[^1].Shade(.8));
        Stone[] stones = [.. Stones(at, .15).Where(stone => stone.Chance != 4 || Math.Abs(stone.Aside) > .1)];
        var bed = Together(stones.Select(stone => Blob(stone.Corners)));
        pen.Line(bed, 0xFF9C50, 16 * at.Zoom, blur: 8 * at.Zoom);
        pen.Line(bed, Wash.Down(0xF88848, ground[^1].Mix(Night, .3)), 8 * at.Zoom);
        pen.Fill(Way(at, 30, 130), Wash.Down(((Colour)0xFF9C48).Faded(.4), 0xFFA848), blur: 30 * at.Zoom);
        foreach (var (chance, aside, size, corners) in stones)
        {
            var stone = ground[1].Mix(ground[^1], .72 - .2 * (chance % 4));
            double rise = (chance % 4 == 3 ? .15 : .07) + Math.Clamp(Math.Abs(aside) * 1.2 - .25, 0, .3);
            Knot[] top = [.. corners.Select(corner => corner - (0, rise * size))];
            pen.Fill(Blob(top[5], top[1], corners[2], corners[3], corners[4]), stone.Mix(Night, .22));
            pen.Fill(Blob(top), Wash.Down(stone.Lit(.7), stone.Lit(.3), stone));
            pen.Line(Blob(top), stone.Lit(1.2).Faded(.5), 2 * at.Zoom);
        }
    }

    /// <summary>One of the stones that cover a ground.</summary>
    /// <param name="Chance">From 0 to 10.</param>
    /// <param name="Aside">Its place across, from -.5 to .5.</param>
    /// <param name="Size">Its width.</param>
    readonly record struct Stone(int Chance, double Aside, double Size, Knot[] Corners);

    /// <summary>
    /// Six-sided stones in rows, the farthest first. They grow towards the viewer, but no joint leads there, so they run on in the next field.
    /// </summary>
    static IEnumerable<Stone> Stones(Landscape at, double from)
    {
        const double Growth = .0023;
        for (int row = (int)Math.Sqrt(from / Growth); row * row * Growth < 1.1; row++)
        {
            double depth = (row + .5) * (row + .5) * Growth, high = at.Depth(2 * (row + .5) * Growth) - at.Horizon;
            int count = (int)Math.Round(at.Width / ((24 + 130 * depth) * at.Zoom));
            double wide = at.Width / count;
            for (int place = -1; place <= count; place++)
            {
                int chance = (row * 7 + (place + count) % count * 5) % 11;
                double x = (place + row % 2 * .5 + .25) * wide;
                yield return new(chance, x / at.Width - .5, wide, [.. Enumerable.Range(0, 6).Select(corner =>
                {
                    var knot = Knot.Around(60 * corner + (chance * 3 + corner * 5) % 7 * 3 - 9, .97);
                    return new Knot(x + knot.X * wide / 1.732, at.Depth(depth) + knot.Y * high / 1.5, .14);
                })]);
            }
        }
    }

    /// <summary>Small craters, in some of which a star is left.</summary>
    public static void Craters(Pen pen, Landscape at)
    {
        var ground = at.Land.Ground;
        foreach (var (index, spot) in at.Scatter(at.IsNext ? 37 : 33, 9).Index())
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

    /// <summary>A hillside in terraces, each behind its wall, and steps from one to the next.</summary>
    public static void Terraces(Pen pen, Landscape at)
    {
        var stone = at.Land.Path;
        // Each wall runs between two rows of a party.
        foreach (var (index, depth) in new[] { .13, .34, .65 }.Index())
        {
            double height = (26 + 12 * index) * at.Zoom, half = (34 + 16 * index) * at.Zoom;
            var edge = at.Line((-.42, depth - .02), (-.15, depth - .035), (.15, depth + .005), (.42, depth - .01));
            at.Land.Bank.DrawTerrace(pen, at, edge, height / at.Zoom);
            foreach (int step in Enumerable.Range(0, 5))
            {
                double y = at.Depth(depth) + (step / 4.0 - .1) * height * 1.25, x = at.Width / 2 - half - step * 4;
                pen.Fill(Box(x, y, 2 * half + step * 8, height * .5, 4), stone.Mix(at.Land.Ground[^1], .5));
                pen.Fill(Box(x, y, 2 * half + step * 8, height * .22, 3), Wash.Down(stone.Lit(.4), stone));
            }
        }
    }

    /// <summary>Great dunes: the wind has left each with a winding crest, a bright side and a dark one.</summary>
    public static void Dunes(Pen pen, Landscape at)
    {
        var (light, shade) = (at.Land.Ground[0].Lit(.8), at.Land.Ground[^1].Shade(.5));
        // The crest, and back along the foot of its dark side.
        (string Crest, string Foot, double From, double To)[] dunes =
        [
            ("-.42,.3 -.28,.24 -.1,.22 .06,.16 .12,.08 .26,.04 .42,.08", "-.42,.44 -.2,.42 0,.34 .12,.24 .24,.14 .42,.13", .06, .5),
            ("-.42,.72 -.24,.62 -.08,.6 .05,.52 .14,.42 .28,.38 .42,.42", "-.42,.96 -.18,.88 0,.76 .14,.6 .28,.5 .42,.52", .38, 1.06),
        ];
        foreach (var (index, dune) in dunes.Index())
        {
            var (crest, foot) = (at.Line(dune.Crest), at.Line(dune.Foot));
            foreach (int ripple in Enumerable.Range(1, 6))
            {
                var line = Curve(crest.Select(knot => knot - (0, ripple * (8 + 8 * index) * at.Zoom)));
                pen.Line(line, light.Faded(.55 - ripple * .08), (3 + 2 * index) * at.Zoom);
            }

            Knot from = (0, at.Depth(dune.From)), to = (0, at.Depth(dune.To));
            pen.Fill(Blob([.. crest, .. foot.Reverse()]), Wash.Between(from, to, shade.Faded(.62), shade.Faded(.42), shade.Faded(.06)));
            pen.Line(Curve(crest), light.Lit(.6), (2.5 + index) * at.Zoom);
        }
    }

    /// <summary>What a dragon has dropped on its way to bed.</summary>
    public static void Treasure(Pen pen, Landscape at)
    {
        Colour[] gems = [0xFF7C94, 0x7CD4F0, 0x8CE0A0];
        foreach (var (index, foot) in at.OnGround("-.37,.2 .38,.33 -.4,.56 .41,.75").Index())
            foreach (double wrap in Spread(3, at.Width))
            {
                double size = (.42 + .13 * index) * at.Zoom;
                using var place = pen.Stretched(foot.X + wrap, foot.Y, at.Lean * size, size);
                pen.Fill(Oval(0, 8, 250, 34), at.Land.Ground[^1].Shade(.6).Faded(.5), blur: 6);
                Wonders.HeapOfGold(pen);
            }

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

    /// <summary>Flagstones as they were found, worn round by many feet, with the feathers of the festival on them.</summary>
    public static void Flagstones(Pen pen, Landscape at)
    {
        var stone = at.Land.Path;
        pen.Fill(Box(0, at.Depth(.02), at.Width, at.Depth(1)), stone.Mix(at.Land.Ground[^1], .34));
        foreach (var (chance, _, size, corners) in Stones(at, .01))
        {
            var shade = stone.Mix(at.Land.Ground[1], chance % 4 * .12);
            pen.Fill(Blob(corners), Wash.Down(shade.Lit(.4), shade));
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

    /// <summary>A rope as thick as an arm, for a tug-of-war. It comes down from the lowest coil on the mooring post.</summary>
    public static void Rope(Pen pen, Landscape at)
    {
        var (hemp, gap) = (at.Land.Path, at.Land.Path.Mix(0x94706C, .7));
        double post = at.Goal + (at.IsBattlefield ? Battlefield.LandmarkAside : 0), aside = post - at.Along(0);
        double Along(double depth) => at.Along(depth) + aside * Math.Max(0, 1 - 5 * depth);
        var spine = Enumerable.Range(0, 14).Select(step => step * step / 144.0).Select(depth => new Knot(Along(depth), at.Depth(depth)));
        var rope = Ribbon([(post, at.Horizon - 70 * at.LandmarkSize), .. spine], 5 * at.Zoom, 26 * at.Zoom);
        pen.Fill(rope.At(7 * at.Zoom, 5 * at.Zoom), at.Land.Ground[^1].Shade(.6).Faded(.5), blur: 3);
        pen.Fill(rope, hemp);
        using (pen.Inside(rope))
            foreach (int turn in Enumerable.Range(0, 60))
            {
                double depth = turn * turn / 3300.0, half = (6 + 26 * depth) * at.Zoom, x = Along(depth), y = at.Depth(depth);
                var groove = Curve((x - half, y + half * .5), (x, y + half * .1), (x + half, y - half * .7));
                pen.Line(groove, gap, (1.4 + 5 * depth) * at.Zoom);
            }

        pen.Line(rope, gap, 3 * at.Zoom);
    }

    /// <summary>A mown lawn around the sand of the match.</summary>
    public static void Lawn(Pen pen, Landscape at)
    {
        foreach (int stripe in new[] { 1, 3, 5, 7 })
        {
            double far = at.Depth(stripe * stripe * .0156), near = at.Depth((stripe + 1) * (stripe + 1) * .0156);
            pen.Fill(Box(0, far, at.Width, near - far), White.Faded(.2));
        }

        var ring = Places.Ring(at);
        pen.Fill(ring, Wash.Down(at.Land.Path.Lit(.5), at.Land.Path.Lit(.2)));
        pen.Line(ring, White.Faded(.5), 8 * at.Zoom);
        pen.Line(ring.At(at.Width * .1, at.Depth(.4) * .2, .8), White.Faded(.6), 4 * at.Zoom);
        pen.Fill(Motifs.Paw.Stretched(at.Width / 2, at.Depth(.4), at.Width * .17, at.Across(.1)), at.Land.Path.Shade(.2).Faded(.8));
    }

    /// <summary>The boards that mean the world. The lamps at their end shine on whoever stands there.</summary>
    public static void Boards(Pen pen, Landscape at)
    {
        Colour wood = 0xCFA6DE;
        // All run the same way, so that the next field's go on.
        const int Boards = 16;
        Knot Seam(int board, double depth) => (at.Width * ((double)board / Boards + .3 * (.5 - depth)), at.Depth(depth), 0);
        foreach (int board in Enumerable.Range(-4, Boards + 8))
        {
            int chance = (board + Boards) % Boards * 29 % 70;
            var plank = Blob(Seam(board, .02), Seam(board + 1, .02), Seam(board + 1, 1.05), Seam(board, 1.05));
            pen.Fill(plank, Wash.Down(wood.Lit(.1), wood.Lit(.7 - chance % 4 * .2), wood.Shade(.3)));
            pen.Line(Curve(Seam(board, .02), Seam(board, 1.05)), wood.Shade(1.3).Faded(.6), 3 * at.Zoom);
            double end = .14 + chance * .01;
            pen.Line(Curve(Seam(board, end), Seam(board + 1, end)), wood.Shade(1.3).Faded(.6), 3 * at.Zoom);
        }

        foreach (int side in BothSides)
        {
            var light = Oval(at.Width * (.5 + side * .19), at.Depth(.46), at.Width * .21, at.Across(.2));
            pen.Fill(light, Wash.Glow(0xFFF4D0, .9));
        }

        foreach (double x in Spread(11, at.Width / 10))
            using (pen.At(at.Width / 2 + x, at.Depth(.855), .36 * at.Zoom))
                Scenery.Footlight(pen, wood.Shade(1.2));
    }

    /// <summary>What winds from the landmark to the viewer, half as wide as said at either end.</summary>
    static Shape Way(Landscape at, double far, double near)
    {
        IEnumerable<Knot> Edge(int side) => at.Bends.Select(depth => new Knot(
            at.Along(depth) + side * double.Lerp(far, near, depth) * at.Zoom, at.Depth(depth), depth is 0 or > 1 ? 0 : 1));

        return Blob([.. Edge(-1), .. Edge(1).Reverse()]);
    }
}
