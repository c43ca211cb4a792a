using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>A land laid out in a frame. Its right edge meets its left one, so it can be scrolled without end.</summary>
/// <param name="horizon">Where the ground begins.</param>
/// <param name="zoom">How large things are; 1 suits a battlefield.</param>
sealed class Landscape(Land land, double width, double height, double horizon, double zoom = 1)
{
    /// <summary>Down to here the sky keeps its deepest colour.</summary>
    public double Zenith { get; init; }

    /// <summary>Where the moon stands, from the corner (0, 0) to the right end of the horizon (1, 1).</summary>
    public Knot MoonAt { get; init; } = (.3, .42);

    public void Draw(Pen pen)
    {
        DrawDistance(pen);
        DrawGround(pen);
        DrawUndergrowth(pen);
    }

    /// <summary>Sky, hills and the tall things on them.</summary>
    public void DrawDistance(Pen pen)
    {
        DrawSky(pen);
        foreach (var (row, colour) in land.Hills.Index())
        {
            var hill = Below(Ridge(horizon - (62 - row * 32) * zoom, (22 - row * 8) * land.HillHeight, row + 1), horizon + 60 * zoom);
            pen.Fill(hill, Wash.Down(colour, colour.Mix(land.Ground[0], .5)));
        }
        foreach (var (index, spot) in Scatter(seed: 3, (int)(width / zoom / 170) * land.Density).Index())
        {
            double margin = 90 * zoom, x = margin + spot.X * (width - 2 * margin);
            land.Tall.Plant(pen, (x, horizon + 8 * zoom), (.3 + spot.Y * .26) * zoom, index);
        }
    }

    public void DrawGround(Pen pen)
    {
        var edge = Ridge(horizon, 7, 3);
        pen.Fill(Below(edge, height), Wash.Down(land.Ground));
        pen.Line(Curve(edge), land.Ground[0].Lit(1.6), 5 * zoom);
        foreach (double depth in new[] { .42, .62 })
            pen.Fill(Below(Ridge(double.Lerp(horizon, height, depth), 18, depth * 9), height), land.Ground[^1].Faded(.16));
    }

    public void DrawUndergrowth(Pen pen, Func<Knot, bool>? keepClear = null)
    {
        double top = horizon + 26 * zoom, margin = 24 * zoom;
        int count = (int)(width * (height - top) / (zoom * zoom) / 17000) + 3;
        foreach (var (index, spot) in Scatter(seed: 11, count).Index())
        {
            Knot foot = (margin + spot.X * (width - 2 * margin), double.Lerp(top, height, spot.Y));
            if (keepClear?.Invoke(foot) != true)
                land.Small[index % land.Small.Length].Plant(pen, foot, (.6 + spot.Y * .8) * zoom, index / 2);
        }
    }

    public void DrawSky(Pen pen)
    {
        pen.Fill(Box(0, 0, width, horizon + 40 * zoom), Wash.Between((0, Zenith), (0, horizon - 20 * zoom), land.Sky));
        if (land.Above == Heavens.Rock) DrawStalactites(pen);
        else if (land.Above == Heavens.Moon) DrawNightSky(pen);
        else DrawDaySky(pen);
    }

    void DrawDaySky(Pen pen)
    {
        pen.Fill(Circle(width * .3, horizon * .5, Math.Min(width * .3, 260 * zoom)), Wash.Glow(0xFFFBE2, .8));
        foreach (var spot in Scatter(seed: 5, (int)(width / zoom / 230) + (int)(horizon / zoom / 300)))
            using (pen.At(100 * zoom + spot.X * (width - 200 * zoom), horizon * (.24 + spot.Y * .46), (.95 - spot.Y * .45) * zoom))
                Scenery.Cloudlet(pen, White.Faded(.85));
    }

    void DrawNightSky(Pen pen)
    {
        foreach (var (index, star) in Scatter(seed: 7, (int)(width * horizon / (zoom * zoom) / 5000)).Index())
            pen.Fill(Motifs.Spark.At((.01 + star.X * .98) * width, star.Y * horizon * .8, (3 + index % 3 * 3) * zoom), 0xFFF6D0);
        pen.Fill(Circle(width * MoonAt.X, horizon * MoonAt.Y, 110 * zoom), Wash.Glow(0xFFEEB0, .4));
        pen.Fill(Motifs.Moon.At(width * MoonAt.X, horizon * MoonAt.Y, 62 * zoom, -20), 0xFFEEB0);
    }

    void DrawStalactites(Pen pen)
    {
        int count = (int)(width / zoom / 70);
        foreach (var spot in Scatter(seed: 9, count))
        {
            var spike = Symmetric("0,-.1 1,-.1,0 .5,.3 0,1,.3");
            foreach (double wrap in Spread(3, width))
                pen.Fill(spike.Stretched(spot.X * width + wrap, 0, 70 * zoom, horizon * (.25 + spot.Y * .35)), land.Sky[0].Shade(.5));
        }
    }

    /// <summary>A wavy line that runs past both edges. Whole waves fit into the width, so the edges match.</summary>
    public Knot[] Ridge(double y, double swell, double phase)
    {
        int waves = Math.Max(1, (int)Math.Round(width / zoom / 700)), steps = waves * 16;
        return [.. Enumerable.Range(-2, steps + 5).Select(step =>
        {
            double angle = Math.Tau * waves * step / steps;
            return new Knot(width * step / steps, y + swell * zoom * (Math.Sin(angle + phase * 2) + .45 * Math.Sin(2 * angle + phase * 5)));
        })];
    }

    public static Shape Below(Knot[] ridge, double bottom) => Blob([.. ridge, new(ridge[^1].X, bottom, 0), new(ridge[0].X, bottom, 0)]);

    /// <summary>Places in the unit square, one in each of so many columns, so that they neither clump nor line up.</summary>
    public static IEnumerable<Knot> Scatter(int seed, int count)
    {
        var chance = new Random(seed);
        return [.. Enumerable.Range(0, count).Select(column => new Knot((column + chance.NextDouble()) / count, chance.NextDouble()))];
    }
}
