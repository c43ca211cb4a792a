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

    readonly Landscape panorama = new(land, 2 * Width, Height, Horizon) { Zenith = 40, MoonAt = (.335, .6) };

    // Each panel is a clearing of its own, between the two sides.
    readonly Landscape[] clearings = [.. BothSides.Select(lean => new Landscape(land, Width, Height, Horizon) { Goal = Middle, Lean = lean })];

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

        // Between two waves 400 pass by. So it is in sight in each, and never twice.
        foreach (int way in new[] { 0, 625, 1400 }) panorama.DrawLandmark(pen, Middle + way);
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
            Wash.Down([light.Faded(.1), light.Faded(.55), light.Faded(.55), light.Faded(0)], [0, .07f, .7f, 1]));
        foreach (var (panel, clearing) in clearings.Index())
            using (pen.At(panel * Width, 0))
            using (pen.Inside(Box(0, 0, Width, Height)))
                DrawClearing(pen, clearing, panel);
    }

    void DrawClearing(Pen pen, Landscape clearing, int variety)
    {
        var light = land.Clearing;
        var lit = Oval(Middle, 560, 510, 350);
        pen.Fill(lit, Wash.Outwards(light.Faded(.7), light.Faded(.6), light.Faded(.35), light.Faded(0)));
        land.Floor(pen, clearing);
        pen.Fill(lit, Wash.Outwards(light.Faded(.36), light.Faded(.34), light.Faded(.24), light.Faded(0)));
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

            DrawVerge(pen, side);
        }

        var shafts = Svg("M250 60L400 760H520L300 60ZM350 60L590 700H660L378 60Z");
        pen.Fill(shafts, Wash.Down(light.Lit().Faded(0), light.Lit().Faded(.3), light.Lit().Faded(0)), blur: 12);
    }

    void DrawUndergrowth(Pen pen, Landscape clearing, int variety)
    {
        foreach (var (index, spot) in clearing.Scatter(11 + variety, 84).Index())
        {
            double depth = .03 + .88 * spot.Y * spot.Y, x = 30 + spot.X * (Width - 60);
            Knot foot = (x, clearing.Depth(depth));
            if (depth > land.Tide && !clearing.IsOnWay(foot)) land.Small[index % land.Small.Length].Plant(pen, foot, .4 + depth * .9, index / 2);
        }
    }

    void PlantTall(Pen pen, Knot foot, double size, int variety)
    {
        pen.Fill(Oval(foot.X + 20 * size, foot.Y + 4, 150 * size, 30 * size), Wash.Glow(land.Ground[^1].Mix(Palette.Night, .4), .5));
        land.Tall.Plant(pen, foot, size, variety);
    }

    /// <summary>What is nearest lies in the shade, and frames the lower corners.</summary>
    void DrawVerge(Pen pen, int side)
    {
        var shade = land.Ground[^1].Mix(Palette.Night, .1).Shade(.5);
        using (pen.Stretched(Middle + side * 390, 880, side, 1)) land.Verge(pen, shade.Mix(land.Ground[1], .4));
        using (pen.Stretched(Middle + side * 270, 920, side * 1.1, .6)) land.Verge(pen, shade);
        foreach (var (index, foot) in Knot.ParseAll("352,812 392,850 300,868 430,806 196,876").Index())
            land.Small[index % land.Small.Length].Plant(pen, (Middle + side * foot.X, foot.Y), 1.6, index);
    }
}
