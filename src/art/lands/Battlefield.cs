namespace Quillmoor.Art;

/// <summary>
/// A land as the stage of a battle, in two layers of two panels each. Things grow larger and darker towards the viewer,
/// but the clearing where the monsters stand is pale in every land, so that no coat is lost on it.
/// </summary>
sealed class Battlefield(Land land)
{
    /// <summary>One panel, wider than the widest window.</summary>
    public const double Width = 1040, Height = 960;

    /// <summary>Nobody's feet are further up than that.</summary>
    public const double Hindmost = 258;

    /// <summary>So far to the right of the way's end the landmark stands.</summary>
    public const double LandmarkAside = 25;

    const double Middle = Width / 2;

    readonly Landscape panorama = new(land, 2 * Width, Height, land.Horizon)
    {
        Fields = 2,
        Zenith = 26,
        MoonAt = (.2, .6),
        Goal = Middle + LandmarkAside,
        IsBattlefield = true,
    };

    // Each panel is a clearing of its own, between the two sides.
    readonly Landscape[] clearings =
        [.. BothSides.Select(lean => new Landscape(land, Width, Height, land.Horizon)
        {
            Goal = Middle,
            Lean = lean,
            Zenith = 60,
            IsBattlefield = true,
        })];

    /// <summary>The field on the left.</summary>
    public Landscape First => clearings[0];

    double Horizon => land.Horizon;

    Colour Haze => land.Sky[^1];

    /// <summary>The sky and all that lies beyond the ground, in haze.</summary>
    public void DrawDistance(Pen pen)
    {
        panorama.DrawSky(pen);
        land.Skyline(pen, panorama);
        panorama.DrawDepths(pen);
        pen.Fill(Box(0, 60, 2 * Width, Horizon - 20), Wash.Down(Haze.Faded(0), Haze.Faded(.28)));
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
        var ground = land.Ground;
        var edge = panorama.Brow(4);
        var whole = Landscape.Below(edge, Height);
        pen.Fill(whole, Wash.Down([ground[0].Mix(Haze, .35), .. ground], [0, .12f, .6f, 1]));
        pen.Line(Curve(edge), ground[0].Mix(Haze, .6), 4);
        using (pen.Inside(whole))
        {
            EachPanel(pen, _ => DrawLight(pen));
            land.Texture(pen, panorama);
        }

        EachPanel(pen, panel => DrawClearing(pen, clearings[panel], panel));
        foreach (var (index, border) in Spread(3, Width).Index()) DrawBorder(pen, Width + border, index % 2);
    }

    /// <summary>Two fields meet as mirror images. What stands before their border hides that from a party on the march.</summary>
    void DrawBorder(Pen pen, double x, int variety)
    {
        if (land.Lushness == 0) return;
        foreach (var (aside, nearer, size) in new[] { (-66, 50, .62), (56, 84, .95) })
        {
            Knot foot = (x + aside * (variety * 2 - 1), Horizon + nearer);
            pen.Fill(Oval(foot.X, foot.Y, 150 * size, 16 * size), land.Ground[^1].Shade(.5).Faded(.5), blur: 5);
            land.Tall.Plant(pen, foot, size, variety);
        }
    }

    static void EachPanel(Pen pen, Action<int> draw)
    {
        foreach (int panel in new[] { 0, 1 })
            using (pen.At(panel * Width, 0))
            using (pen.Inside(Box(0, 0, Width, Height)))
                draw(panel);
    }

    /// <summary>The sun falls into the middle, and leaves what frames it in the shade.</summary>
    void DrawLight(Pen pen)
    {
        Colour light = land.Clearing, shade = land.Ground[^1].Shade(.7);
        using var ground = pen.Inside(Box(0, Horizon + 6, Width, Height));
        pen.Fill(Oval(Middle, 540, 520, 400), Wash.Outwards(light.Faded(.85), light.Faded(.75), light.Faded(.4), light.Faded(0)));
        pen.Fill(
            Oval(Middle, 480, 760, 620),
            Wash.Outwards(shade.Faded(0), shade.Faded(0), shade.Faded(0), shade.Faded(.24), shade.Faded(.6), shade.Faded(.7)));
    }

    void DrawClearing(Pen pen, Landscape clearing, int variety)
    {
        land.Floor(pen, clearing);
        DrawUndergrowth(pen, clearing, variety);
        land.Light(pen, clearing);
        clearing.DrawSides(pen, variety);
        foreach (int side in BothSides) DrawVerge(pen, clearing, side);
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

    void DrawVerge(Pen pen, Landscape clearing, int side)
    {
        clearing.DrawVerge(pen, side, (392, 858), (286, 914));
        foreach (var (index, foot) in Knot.ParseAll("352,812 392,850 300,868 430,806 196,876").Index())
            land.Small[index % land.Small.Length].Plant(pen, (Middle + side * foot.X, foot.Y), 1.6, index);
    }
}
