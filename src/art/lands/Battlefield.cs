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
        [.. new[] { false, true }.Select(isNext => new Landscape(land, Width, Height, land.Horizon)
        {
            Goal = Middle,
            Lean = -1,
            IsNext = isNext,
            Zenith = 60,
            IsBattlefield = true,
        })];

    /// <summary>The field on the left, and the next.</summary>
    public IReadOnlyList<Landscape> Clearings => clearings;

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
            DrawLight(pen);
            land.Texture(pen, panorama);
        }

        foreach (int panel in new[] { 0, 1 })
            using (pen.At(panel * Width, 0))
            using (pen.Inside(Box(0, 0, Width, Height)))
                DrawClearing(pen, clearings[panel], panel);
        foreach (var (index, border) in Spread(3, Width).Index()) DrawBorder(pen, Width + border, index % 2);
        clearings[0].DrawFind(pen);
    }

    /// <summary>The sun lies on the whole way. Only where two fields meet, something casts its shadow.</summary>
    void DrawLight(Pen pen)
    {
        Colour light = land.Clearing, shade = land.Ground[^1].Shade(.7);
        using var ground = pen.Inside(Box(0, Horizon + 6, 2 * Width, Height));
        pen.Fill(
            Box(0, Horizon, 2 * Width, Height - Horizon),
            Wash.Down(light.Faded(0), light.Faded(.5), light.Faded(.72), light.Faded(.6), light.Faded(.25), light.Faded(0)));
        foreach (double field in Spread(2, Width)) pen.Fill(Oval(Width + field, 540, 520, 330), Wash.Glow(light, .6));
        foreach (var (index, border) in Spread(3, Width).Index())
            foreach (var (aside, y, size) in new[] { (-70, 372, 250), (60, 500, 330), (-50, 660, 390), (90, 840, 460) })
                pen.Fill(Oval(Width + border + aside * (index % 2 * 2 - 1), y, size, size * .34), Wash.Glow(shade, .42));
        pen.Fill(Box(0, 600, 2 * Width, Height - 600), Wash.Down(shade.Faded(0), shade.Faded(.2), shade.Faded(.55)));
    }

    void DrawClearing(Pen pen, Landscape clearing, int variety)
    {
        land.Floor(pen, clearing);
        DrawUndergrowth(pen, clearing, variety);
        land.Light(pen, clearing);
        clearing.DrawSides(pen);
    }

    void DrawUndergrowth(Pen pen, Landscape clearing, int variety)
    {
        foreach (var (index, spot) in clearing.Scatter(11 + variety, (int)(22 * land.Lushness)).Index())
        {
            double depth = land.Tide + .03 + (.88 - land.Tide) * spot.Y * spot.Y;
            clearing.PlantClump(pen, (30 + spot.X * (Width - 60), clearing.Depth(depth)), index + variety * 30, .4 + depth * .9);
        }
    }

    /// <summary>What stands where two fields meet. A party on the march passes it, so its two halves are never alike.</summary>
    void DrawBorder(Pen pen, double x, int variety)
    {
        int side = variety * 2 - 1;
        if (land.Lushness > 0)
            foreach (var (aside, nearer, size) in new[] { (-66, 50, .62), (56, 84, .95) })
            {
                Knot foot = (x + aside * side, Horizon + nearer);
                pen.Fill(Oval(foot.X, foot.Y, 150 * size, 16 * size), land.Ground[^1].Shade(.5).Faded(.5), blur: 5);
                land.Tall.Plant(pen, foot, size, variety);
            }

        // What is nearest lies in the shade, and frames the lower corners of either field.
        using var border = pen.Stretched(x, 0, side, 1);
        panorama.DrawHeap(pen, (-148, 856), 1, 1, isNear: false);
        panorama.DrawHeap(pen, (104, 872), -.9, .84, isNear: false);
        foreach (var (index, foot) in Knot.ParseAll("-164,806 -84,812 -128,850 -220,868 66,836 150,852 -324,876").Index())
            land.Small[index % land.Small.Length].Plant(pen, foot, 1.6, index);
        foreach (var (aside, y, width) in new[] { (-256, 914, 1.1), (-6, 908, 1.2), (236, 922, -1) })
            panorama.DrawHeap(pen, (aside, y), width, .6, isNear: true);
    }
}
