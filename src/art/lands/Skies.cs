using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What hangs in the air of a land.</summary>
static class Skies
{
    public static void Clouds(Pen pen, Landscape at)
    {
        Sun(pen, at, .3, .5, 260);
        foreach (var spot in at.Scatter(5, (int)(at.Width / at.Zoom / 230) + (int)(at.Horizon / at.Zoom / 300)))
        {
            double x = 100 * at.Zoom + spot.X * (at.Width - 200 * at.Zoom);
            using (pen.At(x, at.Horizon * (.24 + spot.Y * .46), (.95 - spot.Y * .45) * at.Zoom)) Scenery.Cloudlet(pen, White.Faded(.85));
        }
    }

    public static void Rainbow(Pen pen, Landscape at)
    {
        Clouds(pen, at);
        double radius = Math.Min(at.Width * .46, at.Horizon * 1.1);
        foreach (var (band, colour) in new Colour[] { 0xFF9CA8, 0xFFC890, 0xFFF0A0, 0xA8E8B8, 0x9CCCFF, 0xCCB0FF }.Index())
            pen.Line(Circle(at.Goal, at.Horizon * 1.16, radius - band * 13 * at.Zoom), colour.Faded(.6), 14 * at.Zoom);
    }

    /// <summary>Light that falls through a roof of leaves.</summary>
    public static void Sunbeams(Pen pen, Landscape at)
    {
        Sun(pen, at, .6, .1, 300);
        at.Strew(pen, 5, 150, (_, chance) =>
        {
            double width = 16 + 40 * chance;
            var beam = Blob((40, -420, 0), (40 + width, -420, 0), (-60 + width, 0, 0), (-120 - width, 0, 0));
            pen.Fill(beam, Wash.Down(Cream.Faded(.5), Cream.Faded(.05)));
        });
    }

    /// <summary>Clouds that tower over the sea.</summary>
    public static void Towers(Pen pen, Landscape at)
    {
        Sun(pen, at, .8, .3, 280);
        at.Strew(pen, 5, 330, (_, chance) =>
        {
            using var tower = pen.At(0, -56, .8 + .5 * chance);
            var heap = Cloud(0, -50, 84, 62, 9, .88) + Cloud(-74, -16, 70, 36, 8, .9) + Cloud(84, -12, 80, 32, 8, .9);
            pen.Fill(heap - Box(-200, 0, 400, 60), Wash.Down(White.Faded(.95), White.Faded(.5)));
        });
    }

    /// <summary>Smoke in long drifts.</summary>
    public static void Smoke(Pen pen, Landscape at)
    {
        Sun(pen, at, .2, .8, 220);
        var smoke = at.Land.Hills[^1].Mix(at.Land.Sky[0], .45);
        at.Strew(pen, 5, 210, (_, chance) =>
            pen.Fill(Oval(0, -150 - 150 * chance, 150 - 50 * chance, 15) + Oval(60, -162 - 150 * chance, 90, 13), smoke.Faded(.3)));
    }

    public static void Snowfall(Pen pen, Landscape at)
    {
        Sun(pen, at, .74, .34, 150);
        pen.Fill(Circle(at.Width * .74, at.Horizon * .34, 30 * at.Zoom), White.Faded(.8));
        foreach (var (index, flake) in at.Scatter(7, (int)(at.Width * at.Horizon / (at.Zoom * at.Zoom) / 3600)).Index())
            pen.Fill(Circle(flake.X * at.Width, flake.Y * at.Horizon, (2 + index % 3 * 1.4) * at.Zoom), White.Faded(.85));
    }

    public static void Moonlight(Pen pen, Landscape at)
    {
        Stars(pen, at);
        double x = at.Width * at.MoonAt.X, y = at.Horizon * at.MoonAt.Y;
        pen.Fill(Circle(x, y, 110 * at.Zoom), Wash.Glow(0xFFEEB0, .4));
        pen.Fill(Motifs.Moon.At(x, y, 62 * at.Zoom, -20), 0xFFEEB0);
    }

    /// <summary>No sky, but a light from somewhere.</summary>
    public static void Gleam(Pen pen, Landscape at) => Sun(pen, at, .55, .9, 340);

    /// <summary>A whale of stars, as large as the sky is wide.</summary>
    public static void StarWhale(Pen pen, Landscape at)
    {
        Stars(pen, at);
        using var sky = pen.At(at.Goal, at.Horizon * .5, Math.Min(at.Horizon * .0034, at.Width * .0019));
        Colour light = 0xFFF2C0;
        var back = Knot.ParseAll("-190,-6 -150,-52 -80,-78 0,-70 80,-40 140,-10 176,-44 214,-66");
        var belly = Knot.ParseAll("-190,-6 -150,34 -70,50 20,36 90,14 140,-10 186,2 226,-14");
        pen.Fill(Blob([.. back, .. belly.Reverse()]), Wash.Down(((Colour)0x8CA4FF).Faded(.5), ((Colour)0xC8B4FF).Faded(.12)));
        foreach (var line in new[] { back, belly, Knot.ParseAll("-60,46 -34,86 12,84 -10,40") })
        {
            pen.Line(Blob([.. line.Concat(line.Reverse()).Select(star => star with { Smoothness = 0 })]), light.Faded(.5), 2);
            foreach (var (index, star) in line.Index()) pen.Fill(Star(star.X, star.Y, 7 + index % 3 * 3), light);
        }

        pen.Fill(Circle(-138, -12, 6), light);
    }

    /// <summary>Fireworks, each at another moment of its life.</summary>
    public static void Fireworks(Pen pen, Landscape at)
    {
        Stars(pen, at);
        Colour[] powders = [0xFFD878, 0xFF9CB4, 0x9CE8F0, 0xFFB878];
        at.Strew(pen, 14, 120, (share, chance) =>
        {
            // None bursts where the two panels of a battlefield meet.
            if (Math.Abs(Math.Sin(Math.Tau * share)) < .36) return;
            var powder = powders[(int)(share * 90) % powders.Length];
            using var burst = pen.At(0, -150 - 170 * chance, .5 + .55 * (chance * 7 % 1), 9);
            pen.Fill(Circle(0, 0, 110), Wash.Glow(powder, .45));
            foreach (double angle in Spread(16, 22.5))
            {
                var spark = Knot.Around(angle, 84);
                pen.Line(Curve(Knot.Around(angle, 30), spark), Wash.Outwards(powder.Faded(0), powder, powder), 3.4);
                pen.Fill(Circle(spark.X, spark.Y + 3, 4), powder.Lit(1.6));
                var inner = Knot.Around(angle + 11, 48);
                pen.Fill(Circle(inner.X, inner.Y, 3), White.Faded(.9));
            }
        });
    }

    /// <summary>Curtains of light.</summary>
    public static void Aurora(Pen pen, Landscape at)
    {
        Stars(pen, at);
        foreach (var (row, colour) in new Colour[] { 0x7CFFD0, 0xB8A8FF, 0xA8FFE8 }.Index())
        {
            var hem = at.Ridge(at.Horizon * (.74 - row * .18), 26, row * 1.7 + 1);
            var top = at.Ridge(at.Horizon * (.3 - row * .15), 30, row * 1.7 + 1.3);
            pen.Fill(Blob([.. top, .. hem.Reverse()]), Wash.Down(colour.Faded(0), colour.Faded(.34), colour.Faded(.6)));
            pen.Line(Curve(hem), colour.Lit().Faded(.6), 3 * at.Zoom, blur: 2);
        }
    }

    /// <summary>A sun so large that its rings fill the sky.</summary>
    public static void GreatSun(Pen pen, Landscape at)
    {
        double size = Math.Min(at.Horizon * .3, 120 * at.Zoom);
        foreach (double ring in new[] { 2.7, 2, 1.45 }) pen.Fill(Circle(at.Width * .28, at.Horizon * .5, size * ring), ((Colour)0xFFF6C8).Faded(.26));
        pen.Fill(Circle(at.Width * .28, at.Horizon * .5, size), Wash.Down(White, 0xFFF0B0));
    }

    /// <summary>Mist in long level banks before a pale sun.</summary>
    public static void Mist(Pen pen, Landscape at)
    {
        pen.Fill(Circle(at.Width * .22, at.Horizon * .4, 46 * at.Zoom), White.Faded(.75));
        at.Strew(pen, 5, 130, (_, chance) => pen.Fill(Box(-150, -40 - 230 * chance, 300 - 90 * chance, 20, 10), White.Faded(.3)));
    }

    /// <summary>Paper lanterns on strings.</summary>
    public static void Lanterns(Pen pen, Landscape at)
    {
        Moonlight(pen, at);
        foreach (var (row, y) in new[] { .3, .52 }.Index())
        {
            var cord = at.Ridge(at.Horizon * y, 20, row * 2 + .6);
            pen.Line(Curve(cord), 0x5C3C88, 2.5 * at.Zoom);
            foreach (var (index, knot) in cord.Index().Where(each => each.Index % 2 == 0))
                using (pen.At(knot.X, knot.Y + 14 * at.Zoom, at.Zoom))
                {
                    pen.Fill(Circle(0, 0, 30), Wash.Glow(0xFFC870, .7));
                    pen.Fill(Oval(0, 0, 11, 13), new Colour[] { 0xFFE08A, 0xFFA8B8, 0xFFC070 }[index / 2 % 3]);
                }
        }
    }

    /// <summary>Balloons over the tournament.</summary>
    public static void Balloons(Pen pen, Landscape at)
    {
        Sun(pen, at, .5, .8, 320);
        at.Strew(pen, 8, 250, (share, chance) =>
        {
            Colour silk = new Colour[] { 0xF47A88, 0x6CB0EC, 0xFFCC5C }[(int)(share * 97) % 3];
            using var balloon = pen.At(0, -140 - 110 * chance, .6 + .5 * chance);
            var hull = Symmetric("0,-58 44,-36 46,4 12,48,.2 0,50");
            pen.Line(Svg("M-10 46L-7 62M10 46L7 62"), 0x9C7060, 2);
            pen.Fill(Box(-9, 60, 18, 13, 4), 0xB07A54);
            pen.Fill(hull, Wash.Diagonal(silk.Lit(), silk, silk.Shade(.5)));
            using (pen.Inside(hull)) pen.Fill(Oval(0, -4, 18, 60), Cream.Faded(.8));
        });
    }

    /// <summary>All the stars of the sky, drawn into one whirl.</summary>
    public static void Whirl(Pen pen, Landscape at)
    {
        Stars(pen, at);
        using var whirl = pen.Stretched(at.Goal, at.Horizon * .34, at.Zoom, at.Zoom * .5, -12);
        Colour glow = 0xFFE8F0;
        pen.Fill(Circle(0, 0, 300), Wash.Glow(0xFFC8E8, .6));
        foreach (int turn in new[] { 0, 120, 240 })
        {
            var arm = Curve(Enumerable.Range(0, 12).Select(step => Knot.Around(turn + step * 27, 30 + step * 23)));
            pen.Line(arm, Wash.Outwards(glow.Faded(.6), glow.Faded(.45), glow.Faded(0)), 24, blur: 6);
        }
    }

    static void Stars(Pen pen, Landscape at)
    {
        foreach (var (index, star) in at.Scatter(7, (int)(at.Width * at.Horizon / (at.Zoom * at.Zoom) / 5000)).Index())
            pen.Fill(Motifs.Spark.At((.01 + star.X * .98) * at.Width, star.Y * at.Horizon * .8, (3 + index % 3 * 3) * at.Zoom), 0xFFF6D0);
    }

    static void Sun(Pen pen, Landscape at, double x, double y, double radius) =>
        pen.Fill(Circle(at.Width * x, at.Horizon * y, Math.Min(at.Width * .3, radius * at.Zoom)), Wash.Glow(0xFFFBE2, .8));
}
