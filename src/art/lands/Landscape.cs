namespace Quillmoor.Art;

/// <summary>A land laid out in a frame. Its right edge meets its left one, so it can be scrolled without end.</summary>
/// <param name="horizon">Where the ground begins.</param>
/// <param name="zoom">How large things are; 1 suits a battlefield.</param>
sealed class Landscape(Land land, double width, double height, double horizon, double zoom = 1)
{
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

    /// <summary>1, or -1 for a floor that winds the other way.</summary>
    public int Lean { get; init; } = 1;

    public void Draw(Pen pen)
    {
        DrawDistance(pen);
        DrawGround(pen);
        DrawUndergrowth(pen);
    }

    /// <summary>Sky, skyline, landmark and the tall things around it.</summary>
    public void DrawDistance(Pen pen)
    {
        DrawSky(pen);
        land.Skyline(pen, this);
        if (land.Tide == 0) DrawTall(pen);
        DrawLandmark(pen, Goal);
    }

    void DrawTall(Pen pen)
    {
        double clear = land.Landmark == null ? 0 : 130 * LandmarkSize;
        foreach (var (index, spot) in Scatter(3, (int)Math.Round(width / zoom / 170 * land.Density)).Index())
        {
            // They stand closer together on both sides of the landmark, to leave it free.
            double along = spot.X * width - Goal, room = along < 0 ? Goal : width - Goal;
            double x = Goal + Math.Sign(along) * double.Lerp(clear, room - 30 * zoom, Math.Abs(along) / room);
            land.Tall.Plant(pen, (x, Depth(land.Tide) + 8 * zoom), (.3 + spot.Y * .26) * zoom, index);
        }
    }

    public void DrawLandmark(Pen pen, double x) => land.Landmark?.Plant(pen, (x, horizon + 6 * zoom), LandmarkSize, 0);

    /// <summary>It is 300 high, and reaches up to between title and buttons.</summary>
    double LandmarkSize => Math.Min((horizon - Zenith) * .0023, zoom * .8);

    public void DrawGround(Pen pen)
    {
        var edge = Ridge(horizon, 7, 3);
        pen.Fill(Below(edge, height), Wash.Down(land.Ground));
        pen.Line(Curve(edge), land.Ground[0].Lit(1.6), 5 * zoom);
        foreach (double depth in new[] { .42, .62 }) pen.Fill(Below(Ridge(Depth(depth), 18, depth * 9), height), land.Ground[^1].Faded(.16));
        land.Floor(pen, this);
    }

    public void DrawUndergrowth(Pen pen, Func<Knot, bool>? keepClear = null)
    {
        if (land.Tide > 0) DrawTall(pen);
        double top = Depth(land.Tide) + 26 * zoom, margin = 24 * zoom;
        int count = (int)(width * (height - top) / (zoom * zoom) / 17000) + 3;
        foreach (var (index, spot) in Scatter(11, count).Index())
        {
            Knot foot = (margin + spot.X * (width - 2 * margin), double.Lerp(top, height, spot.Y));
            if (!IsOnWay(foot) && keepClear?.Invoke(foot) != true)
                land.Small[index % land.Small.Length].Plant(pen, foot, (.6 + spot.Y * .8) * zoom, index / 2);
        }
    }

    public void DrawSky(Pen pen)
    {
        pen.Fill(Box(0, 0, width, horizon + 40 * zoom), Wash.Between((0, Zenith), (0, horizon - 20 * zoom), land.Sky));
        land.Air(pen, this);
    }

    /// <summary>From 0 at the horizon to 1 at the lower edge.</summary>
    public double Depth(double share) => double.Lerp(horizon, height, share);

    /// <summary>The middle of the way that winds from the landmark to the viewer.</summary>
    public double Along(double depth) =>
        double.Lerp(Goal, width / 2, Math.Min(1, depth * 2)) + Lean * 15 * zoom * Math.Cos(Math.Sqrt(depth) * 13);

    /// <summary>Whether it is there, or where it would be: nothing grows between two parties.</summary>
    public bool IsOnWay(Knot foot)
    {
        double depth = (foot.Y - horizon) / (height - horizon);
        return Math.Abs(foot.X - Along(depth)) < (24 + 110 * depth) * zoom;
    }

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

    public static Shape Below(Knot[] ridge, double bottom) => Blob([.. ridge, new(ridge[^1].X, bottom, 0), new(ridge[0].X, bottom, 0)]);

    /// <summary>
    /// Places in the unit square, one in each of so many columns, so that they neither clump nor line up.
    /// No two lands have the same.
    /// </summary>
    public Knot[] Scatter(int seed, int count)
    {
        var chance = new Random(seed * 1000 + land.Seed);
        return [.. Enumerable.Range(0, count).Select(column => new Knot((column + chance.NextDouble()) / count, chance.NextDouble()))];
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
