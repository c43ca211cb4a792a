namespace Quillmoor.Art;

/// <summary>A land laid out in a frame. Its right edge meets its left one, so it can be scrolled without end.</summary>
/// <param name="horizon">Where the ground begins.</param>
/// <param name="zoom">How large things are; 1 suits a battlefield.</param>
sealed class Landscape(Land land, double width, double height, double horizon, double zoom = 1)
{
    Shape? bare;

    public Land Land => land;
    public double Width => width;
    public double Horizon => horizon;
    public double Zoom => zoom;

    /// <summary>Down to here the sky keeps its deepest colour.</summary>
    public double Zenith { get; init; }

    /// <summary>Where the moon stands, from the corner (0, 0) to the right end of the horizon (1, 1).</summary>
    public Knot MoonAt { get; init; } = (.3, .42);

    /// <summary>Where the landmark stands, and what leads to it ends. Between title and buttons it shows on every screen.</summary>
    public double Goal { get; init; } = width * .53;

    /// <summary>The middle of the way from the horizon to the viewer, if it doesn't wind up to the landmark.</summary>
    public Knot[]? Way { get; init; }

    /// <summary>How many fields lie side by side in it.</summary>
    public int Fields { get; init; } = 1;

    /// <summary>Two sides stand on it, so whatever carries nobody lies behind them or between them.</summary>
    public bool IsBattlefield { get; init; }

    /// <summary>1, or -1 for a floor that winds the other way.</summary>
    public int Lean { get; init; } = 1;

    /// <summary>It is the second field of a battle, which the first one runs into at both ends.</summary>
    public bool IsNext { get; init; }

    public void Draw(Pen pen)
    {
        DrawDistance(pen);
        DrawGround(pen);
        DrawSides(pen);
        DrawUndergrowth(pen);
        land.Light(pen, this);
        DrawFind(pen);
    }

    /// <summary>How the ground rises on both sides, and what frames it there.</summary>
    public void DrawSides(Pen pen)
    {
        double size = width / Battlefield.Width;
        foreach (int side in BothSides)
        {
            // In a small picture, the landmark may take one of them.
            if (side * (Goal / width - .5) > .1) continue;

            // In the next field they change places, so that high meets high.
            double height = side == Lean == !IsNext ? land.Rise.Low : land.Rise.High;
            // In a battle, whoever stands highest has his feet before the bank, not on its face.
            using var place = pen.Stretched(width / 2, horizon - (IsBattlefield ? 16 : 0), side * size, size);
            if (height > 0)
                using (pen.At(0, 34))
                    land.Bank.Draw(pen, land, height, IsNext ? 1 : 0, side + (IsNext ? 2 : 1));

            // Neighbours meet at their outer end. One is narrower, or they would be mirror images.
            double breadth = IsNext ? .8 : 1;
            using (pen.Stretched(Battlefield.Width / 2 * (1 - breadth), 0, breadth, 1)) land.Frame(pen, land, IsNext);
        }
    }

    /// <summary>What is nearest lies in the shade, and frames the lower corners: two heaps, each so far from the middle.</summary>
    public void DrawVerge(Pen pen, int side, Knot heap, Knot nearer)
    {
        DrawHeap(pen, (width / 2 + side * heap.X, heap.Y), side, 1, isNear: false);
        DrawHeap(pen, (width / 2 + side * nearer.X, nearer.Y), side * 1.1, .6, isNear: true);
    }

    public void DrawHeap(Pen pen, Knot foot, double wide, double high, bool isNear)
    {
        var shade = land.Ground[^1].Mix(Palette.Night, .1).Shade(.5);
        using (pen.Stretched(foot.X, foot.Y, wide * zoom, high * zoom)) land.Verge(pen, isNear ? shade : shade.Mix(land.Ground[1], .4));
    }

    /// <summary>Sky, skyline, landmark and the tall things around it.</summary>
    public void DrawDistance(Pen pen)
    {
        DrawSky(pen);
        land.Skyline(pen, this);
        DrawDepths(pen);
        if (land.Tide == 0) DrawTall(pen);
        DrawLandmark(pen, Goal);
    }

    /// <summary>What is seen where the ground begins lower than in the middle.</summary>
    public void DrawDepths(Pen pen)
    {
        double depth = land.Fall(.5) * zoom;
        var mist = land.Hills[^1].Mix(land.Ground[0], .3);
        if (depth == 0) return;
        pen.Fill(Box(0, horizon, width, depth + 40 * zoom), Wash.Down(mist.Faded(0), mist, mist, land.Hills[^1].Mix(land.Sky[0], .35)));
    }

    void DrawTall(Pen pen)
    {
        double clear = land.Landmark == null ? 0 : 130 * LandmarkSize;
        foreach (var (index, spot) in Scatter(3, (int)Math.Round(width / zoom / 170 * land.Density)).Index())
        {
            // They stand closer together on both sides of the landmark, to leave it free.
            double along = spot.X * width - Goal, room = along < 0 ? Goal : width - Goal;
            double x = Goal + Math.Sign(along) * double.Lerp(clear, room - 30 * zoom, Math.Abs(along) / room);
            if (IsBare((x, Depth(land.Tide) + 8 * zoom))) continue;
            land.Tall.Plant(pen, (x, Depth(land.Tide) + 8 * zoom), (.3 + spot.Y * .26) * zoom, index);
        }
    }

    public void DrawLandmark(Pen pen, double x) =>
        (IsBattlefield ? land.StillLandmark ?? land.Landmark : land.Landmark)?.Plant(pen, (x, horizon + 6 * zoom), LandmarkSize, 0);

    /// <summary>Something small beside the way to the landmark, for whoever looks.</summary>
    public void DrawFind(Pen pen)
    {
        double depth = land.Tide + .07, aside = (64 + 50 * depth) * zoom;
        Knot way = (Along(depth), Depth(depth));
        using (pen.At(way + (IsBare(way - (aside, 0)) ? aside : -aside, 0), .46 * zoom)) land.Find(pen);
    }

    /// <summary>It is 300 high, and reaches up to between title and buttons.</summary>
    public double LandmarkSize => Math.Min((horizon - Zenith) * .0023, zoom * .8);

    public void DrawGround(Pen pen)
    {
        var edge = Brow(7);
        pen.Fill(Below(edge, height), Wash.Down(land.Ground));
        pen.Line(Curve(edge), land.Ground[0].Lit(1.6), 5 * zoom);
        foreach (double depth in new[] { .42, .62 }) pen.Fill(Below(Ridge(Depth(depth), 18, depth * 9), height), land.Ground[^1].Faded(.16));
        DrawPatches(pen);
        land.Texture(pen, this);
        land.Floor(pen, this);
    }

    /// <summary>Lighter and darker places, so that no ground is one smooth sheet.</summary>
    public void DrawPatches(Pen pen)
    {
        Colour[] tones = [land.Ground[0].Lit(.7), land.Ground[^1]];
        Lay(pen, 50, (int)(width / zoom / 34), index => pen.Fill(Oval(0, 0, 190, 150), Wash.Glow(tones[index % 2], .3)));
    }

    public void DrawUndergrowth(Pen pen, Func<Knot, bool>? keepClear = null)
    {
        if (land.Tide > 0) DrawTall(pen);
        double top = Depth(land.Tide) + 26 * zoom, margin = 24 * zoom;
        int count = (int)(width * (height - top) / (zoom * zoom) / 60000 * land.Lushness) + 2;
        foreach (var (index, spot) in Scatter(11, count).Index())
            PlantClump(pen, (margin + spot.X * (width - 2 * margin), double.Lerp(top, height, spot.Y)), index, .6 + spot.Y * .8, keepClear);
    }

    /// <summary>Small things grow in company, one kind in front of the other.</summary>
    public void PlantClump(Pen pen, Knot middle, int variety, double size, Func<Knot, bool>? keepClear = null)
    {
        var kinds = land.Small;
        foreach (var (index, spot) in Scatter(100 + variety, 3 + variety % 4).OrderBy(spot => spot.Y).Index())
        {
            double margin = 24 * zoom;
            Knot foot = (middle.X + (spot.X - .5) * 130 * size * zoom, middle.Y + (spot.Y - .5) * 44 * size * zoom);
            if (foot.X < margin || foot.X > width - margin || IsOnWay(foot)) continue;
            if (IsBare(foot) || keepClear?.Invoke(foot) == true) continue;
            kinds[(variety + index / 2) % kinds.Length].Plant(pen, foot, size * zoom * (.8 + .4 * spot.X), variety + index);
        }
    }

    public void DrawSky(Pen pen)
    {
        pen.Fill(Box(0, 0, width, horizon + 40 * zoom), Wash.Between((0, Zenith), (0, horizon - 20 * zoom), land.Sky));
        land.Air(pen, this);
    }

    /// <summary>From 0 at the horizon to 1 at the lower edge.</summary>
    public double Depth(double share) => double.Lerp(horizon, height, share);

    /// <summary>Places on the ground: across from the middle, -.5 to .5, and by their depth. Each floor has them mirrored as it leans.</summary>
    public Knot[] OnGround(string places) => OnGround(Knot.ParseAll(places));

    public Knot[] OnGround(params Knot[] places) =>
        [.. places.Select(place => place with { X = width * (.5 + Lean * place.X), Y = Depth(place.Y) })];

    /// <summary>
    /// A line from one edge to the other, given from -.42 to .42. In the next field of a battle it goes on from where it ended here, and falls
    /// where it rose here. So neither repeats the other, nor are they mirror images.
    /// </summary>
    public Knot[] Line(string places) => Line(Knot.ParseAll(places));

    /// <inheritdoc cref="Line(string)"/>
    public Knot[] Line(params Knot[] places)
    {
        double ends = places[0].Y + places[^1].Y;
        IEnumerable<Knot> Field(int number) =>
            places.Select(place => place with { X = place.X + number, Y = IsNext == (number == 0) ? ends - place.Y : place.Y });
        // With two knots of either neighbour, both draw the same curve where they meet.
        return OnGround([.. Field(-1).TakeLast(2), .. Field(0), .. Field(1).Take(2)]);
    }

    /// <summary>How far a thing that lies flat reaches towards the viewer, as a share of the width. In a wide strip it is flatter.</summary>
    public double Across(double share) => share * Math.Min(width, 1.7 * (height - horizon));

    /// <summary>The middle of the way that winds from the landmark to the viewer.</summary>
    public double Along(double depth)
    {
        if (Way is { } way)
        {
            int next = Math.Clamp(Array.FindIndex(way, knot => knot.Y >= Depth(depth)), 1, way.Length - 1);
            var (from, to) = (way[next - 1], way[next]);
            return double.Lerp(from.X, to.X, (Depth(depth) - from.Y) / (to.Y - from.Y));
        }

        return double.Lerp(Goal, width / 2, Math.Min(1, depth * 2))
            + (IsNext ? -Lean : Lean) * land.Winding * (8 + 22 * depth) * zoom * Math.Cos(Math.Sqrt(depth) * 11 + 1);
    }

    /// <summary>How deep the places are through which the way can be drawn as a curve.</summary>
    public IEnumerable<double> Bends => Way?.Select(knot => (knot.Y - horizon) / (height - horizon)) ?? [0, .06, .17, .36, .64, 1.05];

    /// <summary>Whether it is there, or where it would be: nothing grows between two parties.</summary>
    public bool IsOnWay(Knot foot)
    {
        double depth = (foot.Y - horizon) / (height - horizon);
        return Math.Abs(foot.X - Along(depth)) < (24 + 110 * depth) * zoom;
    }

    bool IsBare(Knot foot) => (bare ??= land.Bare?.Invoke(this))?.Path.Contains((float)foot.X, (float)foot.Y) == true;

    /// <summary>How often the land rises and falls. Whole waves fit into the width, so the edges match.</summary>
    public int Waves => Math.Max(1, (int)Math.Round(width / zoom / 700));

    /// <summary>A wavy line that runs past both edges.</summary>
    public Knot[] Ridge(double y, double swell, double phase)
    {
        int steps = Waves * 16;
        return [.. Enumerable.Range(-2, steps + 5).Select(step =>
        {
            double angle = Math.Tau * Waves * step / steps;
            return new Knot(width * step / steps, y + swell * zoom * (Math.Sin(angle + phase * 2) + .45 * Math.Sin(2 * angle + phase * 5)));
        })];
    }

    /// <summary>Where the ground begins.</summary>
    public Knot[] Brow(double swell) =>
        [.. Ridge(horizon, swell, 3).Select(knot => knot + (0, land.Fall((knot.X * Fields / width + Fields) % 1 - .5) * zoom))];

    public static Shape Below(Knot[] ridge, double bottom) => Blob([.. ridge, new(ridge[^1].X, bottom, 0), new(ridge[0].X, bottom, 0)]);

    /// <summary>
    /// Places in the unit square, one in each of so many columns, so that they neither clump nor line up. They are the land's own.
    /// </summary>
    public Knot[] Scatter(int seed, int count)
    {
        var chance = new Random(seed * 1000 + land.Seed);
        return [.. Enumerable.Range(0, count).Select(column => new Knot((column + chance.NextDouble()) / count, chance.NextDouble()))];
    }

    /// <summary>
    /// Lays things flat on the ground, smaller in the distance.
    /// What leaves the picture at one edge comes in again at the other.
    /// </summary>
    public void Lay(Pen pen, int seed, int count, Action<int> draw)
    {
        double beach = land.Tide * 1.6;
        foreach (var (index, spot) in Scatter(seed, count).Index())
        {
            double depth = beach + (1 - beach) * (.03 + .9 * spot.Y * spot.Y), size = (.3 + depth) * zoom;
            foreach (double wrap in Spread(3, width))
                using (pen.Stretched(spot.X * width + wrap, Depth(depth), size, size * .26))
                    draw(index);
        }
    }

    /// <summary>
    /// Many small things that lie or grow all over the ground, as one shape. They keep company in drifts, and leave places bare.
    /// Each is made for the origin, from its number, and as large as the nearest are.
    /// </summary>
    /// <param name="count">How many there would be on a ground of 1000 × 700 without a bare place.</param>
    public Shape Carpet(int seed, int count, Func<int, Shape> piece)
    {
        const int Kinds = 12, Reach = 160;
        var kinds = Enumerable.Range(0, Kinds).Select(piece).ToArray();
        var chance = new Random(seed * 1000 + land.Seed);
        List<Shape> pieces = [];
        for (int number = (int)(count * width * (height - horizon) / (zoom * zoom * 700000)); number > 0; number--)
        {
            double along = chance.NextDouble(), near = chance.NextDouble();
            double drift = Math.Sin(Math.Tau * (2 * Waves * along + near * 1.7) + seed)
                + Math.Sin(Math.Tau * (5 * Waves * along - near * 3.1) + seed * 2);
            if (drift < chance.NextDouble() * 1.6 - .8) continue;

            double depth = double.Lerp(land.Tide * 1.2 + .02, 1, Math.Pow(near, 1.5)), size = (.26 + .74 * depth) * zoom;
            foreach (double x in Spread(3, width).Select(wrap => along * width + wrap).Where(x => x > -Reach * zoom && x < width + Reach * zoom))
                pieces.Add(kinds[number % Kinds].At(x, Depth(depth), size));
        }
        return Together(pieces);
    }

    /// <summary>
    /// Draws things along the horizon, each with its share of the width and a chance from 0 to 1.
    /// What leaves the picture at one edge comes in again at the other.
    /// </summary>
    public void Strew(Pen pen, int seed, double gap, Action<double, double> draw)
    {
        foreach (var spot in Scatter(seed, Math.Max(1, (int)Math.Round(width / zoom / gap))))
            foreach (double wrap in Spread(3, width))
                using (pen.At(spot.X * width + wrap, horizon, zoom))
                    draw(spot.X, spot.Y);
    }
}
