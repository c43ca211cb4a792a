namespace Quillmoor.Art;

/// <summary>
/// A land as the stage of a battle, in two layers of two panels each. Things grow larger and darker towards the viewer,
/// but the clearing where the monsters stand is pale in every land, so that no coat is lost on it.
/// </summary>
sealed class Battlefield(Land land)
{
    /// <summary>One panel, wider than the widest window.</summary>
    public const double Width = 1040, Height = 960;

    const double Horizon = 236, Middle = Width / 2;

    readonly Landscape panorama = new(land, 2 * Width, Height, Horizon) { Zenith = 26, MoonAt = (.2, .6), Goal = Middle + 25 };

    // Each panel is a clearing of its own, between the two sides.
    readonly Landscape[] clearings =
        [.. BothSides.Select(lean => new Landscape(land, Width, Height, Horizon) { Goal = Middle, Lean = lean, Zenith = 60 })];

    Colour Haze => land.Sky[^1];

    /// <summary>The sky and all that lies beyond the ground, in haze.</summary>
    public void DrawDistance(Pen pen)
    {
        panorama.DrawSky(pen);
        land.Skyline(pen, panorama);
        pen.Fill(Box(0, 60, 2 * Width, Horizon - 20), Wash.Down(Haze.Faded(0), Haze.Faded(.4)));
        using var haze = pen.Layer(Box(0, 0, 2 * Width, Horizon + 40), .9);
        int count = land.Tide > 0 ? 0 : (int)(12 * land.Density);
        foreach (var (index, spot) in panorama.Scatter(3, count).Index())
        {
            // None stands where the panels meet.
            double x = 50 + spot.X * (2 * Width - 100);
            if (Math.Abs(x - Width) > 50) land.Tall.Plant(pen, (x, Horizon + 4), .16 + spot.Y * .12, index);
        }

        // As it is far away, it hardly moves from wave to wave, and is seen between the two sides in each.
        panorama.DrawLandmark(pen, panorama.Goal);
    }

    public void DrawGround(Pen pen)
    {
        var edge = panorama.Ridge(Horizon, 4, 3);
        pen.Fill(Landscape.Below(edge, Height), Wash.Down(land.Ground[0].Mix(Haze, .35), land.Ground[1], land.Ground[^1]));
        pen.Line(Curve(edge), land.Ground[0].Mix(Haze, .6), 4);
        foreach (double depth in new[] { .04, .11, .22, .38, .6 })
        {
            var swell = Landscape.Below(
                panorama.Ridge(panorama.Depth(depth), 4 + 22 * depth, depth * 23), panorama.Depth(depth * 1.5) + 30);
            pen.Fill(swell, Wash.Down(land.Ground[^1].Faded(.3), land.Ground[^1].Faded(0)));
        }

        var light = land.Clearing;
        pen.Fill(
            Box(-9, Horizon, 2 * Width + 18, Height - Horizon),
            Wash.Down([light.Faded(.06), light.Faded(.42), light.Faded(.4), light.Faded(0)], [0, .07f, .7f, 1]));
        foreach (var (panel, clearing) in clearings.Index())
            using (pen.At(panel * Width, 0))
            using (pen.Inside(Box(0, 0, Width, Height)))
                DrawClearing(pen, clearing, panel);
    }

    void DrawClearing(Pen pen, Landscape clearing, int variety)
    {
        var light = land.Clearing;
        var lit = Oval(Middle, 560, 510, 350);
        pen.Fill(lit, Wash.Outwards(light.Faded(.56), light.Faded(.46), light.Faded(.24), light.Faded(0)));
        land.Floor(pen, clearing);
        pen.Fill(lit, Wash.Outwards(light.Faded(.26), light.Faded(.22), light.Faded(.12), light.Faded(0)));
        DrawUndergrowth(pen, clearing, variety);
        foreach (int side in BothSides)
        {
            foreach (var (index, spot) in clearing.Scatter(40 + variety * 2 + side, 3).Index())
            {
                double near = (index + spot.Y) / 3, size = .42 + .34 * near;
                // Its crown stays within the panel.
                double x = double.Lerp(260, Middle - 160 * size, spot.X);
                PlantTall(pen, (Middle + side * x, clearing.Depth(land.Tide) + 8 + 130 * near * near), size, variety + side + 1 + index);
            }

            DrawVerge(pen, clearing, side);
        }

        land.Light(pen, clearing);
        clearing.DrawFind(pen);
    }

    void DrawUndergrowth(Pen pen, Landscape clearing, int variety)
    {
        foreach (var (index, spot) in clearing.Scatter(11 + variety, (int)(22 * land.Lushness)).Index())
        {
            double depth = land.Tide + .03 + (.88 - land.Tide) * spot.Y * spot.Y;
            clearing.PlantClump(pen, (30 + spot.X * (Width - 60), clearing.Depth(depth)), index + variety * 30, .4 + depth * .9);
        }
    }

    void PlantTall(Pen pen, Knot foot, double size, int variety)
    {
        pen.Fill(Oval(foot.X + 20 * size, foot.Y + 4, 150 * size, 30 * size), Wash.Glow(land.Ground[^1].Mix(Palette.Night, .4), .5));
        land.Tall.Plant(pen, foot, size, variety);
    }

    void DrawVerge(Pen pen, Landscape clearing, int side)
    {
        clearing.DrawVerge(pen, side, (390, 880), (270, 920));
        foreach (var (index, foot) in Knot.ParseAll("352,812 392,850 300,868 430,806 196,876").Index())
            land.Small[index % land.Small.Length].Plant(pen, (Middle + side * foot.X, foot.Y), 1.6, index);
    }
}
