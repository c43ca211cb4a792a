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

    readonly Landscape panorama = new(land, 2 * Width, Height, Horizon) { Zenith = 40 };

    Colour Haze => land.Sky[^1];

    /// <summary>Sky, mountains, hills and far woods. Each lies in more haze than the one before it.</summary>
    public void DrawDistance(Pen pen)
    {
        panorama.DrawSky(pen);
        DrawMountains(pen);
        foreach (var (row, colour) in land.Hills.Index())
        {
            double foot = Horizon - 44 + row * 26;
            var hill = Landscape.Below(panorama.Ridge(foot, (15 - row * 6) * land.HillHeight, row + 1), Horizon + 40);
            pen.Fill(hill, Wash.Down(colour, colour.Mix(Haze, .45)));
            if (row == 0 && land.HillHeight < 1) continue;

            using var haze = pen.Layer(Box(0, 0, 2 * Width, Horizon + 40), .55 + row * .35);
            foreach (var (index, spot) in Landscape.Scatter(seed: 3 + row, (14 - row * 3) * land.Density).Index())
            {
                // None stands where the panels meet.
                double x = 50 + spot.X * (2 * Width - 100);
                if (Math.Abs(x - Width) > 50) land.Tall.Plant(pen, (x, foot + 22), .12 + row * .08 + spot.Y * .1, index);
            }
        }
    }

    /// <summary>Each panel is a clearing of its own, with a path between the two sides.</summary>
    public void DrawGround(Pen pen)
    {
        var edge = panorama.Ridge(Horizon, 4, 3);
        pen.Fill(Landscape.Below(edge, Height), Wash.Down(land.Ground[0].Mix(Haze, .35), land.Ground[1], land.Ground[^1]));
        pen.Line(Curve(edge), land.Ground[0].Mix(Haze, .6), 4);
        foreach (double depth in new[] { .04, .11, .22, .38, .6 })
        {
            var swell = Landscape.Below(panorama.Ridge(Depth(depth), 4 + 22 * depth, depth * 23), Depth(depth * 1.5) + 30);
            pen.Fill(swell, Wash.Down(land.Ground[^1].Faded(.3), land.Ground[^1].Faded(0)));
        }

        var light = land.Clearing;
        pen.Fill(
            Box(-9, Horizon, 2 * Width + 18, Height - Horizon),
            Wash.Down([light.Faded(.1), light.Faded(.55), light.Faded(.55), light.Faded(0)], [0, .07f, .7f, 1]));
        for (int panel = 0; panel < 2; panel++)
            using (pen.At(panel * Width, 0))
                DrawClearing(pen, variety: panel);
    }

    /// <summary>From 0 at the horizon to 1 at the lower edge.</summary>
    static double Depth(double share) => double.Lerp(Horizon, Height, share);

    void DrawMountains(Pen pen)
    {
        var rock = land.Hills[0].Mix(land.Sky[0], .4);
        foreach (var spot in Landscape.Scatter(seed: 21, 9))
        {
            double height = (78 + spot.Y * 56) * Math.Max(land.HillHeight, .5);
            var peak = Blob("-1,0,0 -.5,-.5 -.06,-1,.5 .2,-.76,.6 .42,-.66,.6 1,0,0");
            foreach (double wrap in Spread(3, 2 * Width))
            {
                using var place = pen.Stretched(spot.X * 2 * Width + wrap, Horizon - 16, height * 1.9, height);
                pen.Fill(peak, Wash.Down(rock, rock.Mix(Haze, .7)));
                using (pen.Inside(peak)) pen.Fill(Svg("M-.06 -1.1L-.16 -.6L0 -.4L-.2 0H-1V-1.1Z"), Haze.Faded(.3));
            }
        }
    }

    void DrawClearing(Pen pen, int variety)
    {
        var light = land.Clearing;
        int lean = variety == 0 ? 1 : -1;
        pen.Fill(Oval(Middle, 560, 510, 350), Wash.Outwards(light.Faded(.75), light.Faded(.65), light.Faded(.4), light.Faded(0)));
        DrawPath(pen, lean);
        DrawUndergrowth(pen, variety);
        foreach (int side in BothSides)
        {
            int kind = variety + side + 1;
            PlantTall(pen, (Middle + side * (262 + 20 * lean * side), Horizon + 12), .42, kind + 1);
            PlantTall(pen, (Middle + side * 372, Horizon + 34 + 8 * lean * side), .74, kind);
            PlantTall(pen, (Middle + side * 440, Horizon + 150), .5, kind + 2);
            DrawVerge(pen, side);
        }

        var shafts = Svg("M250 60L400 760H520L300 60ZM350 60L590 700H660L378 60Z");
        pen.Fill(shafts, Wash.Down(light.Lit().Faded(0), light.Lit().Faded(.3), light.Lit().Faded(0)), blur: 12);
    }

    void DrawPath(Pen pen, int lean)
    {
        (double Depth, double Sway)[] bends = [(0, 6), (.06, -14), (.17, 16), (.36, -12), (.64, 10), (1.05, -6)];
        IEnumerable<Knot> Edge(int side) => bends.Select(bend =>
            new Knot(Middle + lean * bend.Sway + side * (7 + 104 * bend.Depth), Depth(bend.Depth), bend.Depth is 0 or > 1 ? 0 : 1));

        var path = Blob([.. Edge(-1), .. Edge(1).Reverse()]);
        pen.Line(path, Wash.Down(land.Path.Shade().Faded(0), land.Path.Shade().Faded(.4)), 7);
        pen.Fill(path, Wash.Down(land.Path.Mix(Haze, .5), land.Path, land.Path.Shade(.25)));
        foreach (var spot in Landscape.Scatter(seed: 13 + lean, 12))
        {
            double depth = .1 + .8 * spot.X, size = 3 + 11 * depth;
            pen.Fill(Oval(Middle + (spot.Y - .5) * 110 * depth, Depth(depth), size, size * .38), land.Path.Shade(.8).Faded(.45));
        }
    }

    void DrawUndergrowth(Pen pen, int variety)
    {
        foreach (var (index, spot) in Landscape.Scatter(seed: 11 + variety, 84).Index())
        {
            double depth = .03 + .88 * spot.Y * spot.Y, x = 30 + spot.X * (Width - 60);
            bool isOnPath = Math.Abs(x - Middle) < 34 + 110 * depth;
            if (!isOnPath) land.Small[index % land.Small.Length].Plant(pen, (x, Depth(depth)), .4 + depth * .9, index / 2);
        }
    }

    void PlantTall(Pen pen, Knot foot, double size, int variety)
    {
        pen.Fill(Oval(foot.X + 20 * size, foot.Y + 4, 150 * size, 30 * size), Wash.Glow(land.Ground[^1].Shade(1.5), .55));
        land.Tall.Plant(pen, foot, size, variety);
    }

    /// <summary>What is nearest lies in the shade, and frames the lower corners.</summary>
    void DrawVerge(Pen pen, int side)
    {
        var shade = land.Ground[^1].Shade(.7);
        pen.Fill(Cloud(Middle + side * 390, 880, 124, 104, 11, .92), Wash.Down(shade.Mix(land.Ground[1], .5), shade));
        pen.Fill(Cloud(Middle + side * 270, 916, 150, 62, 13, .9), Wash.Down(shade, shade.Shade()));
        foreach (var (index, foot) in Knot.ParseAll("352,812 392,850 300,868 430,806 196,876").Index())
            land.Small[index % land.Small.Length].Plant(pen, (Middle + side * foot.X, foot.Y), 1.6, index);
    }
}
