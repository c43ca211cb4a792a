using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>Where a land ends: what stands between its ground and its sky. Each row lies in more haze than the one before it.</summary>
static class Skylines
{
    public static void Hills(Pen pen, Landscape at)
    {
        foreach (var (row, colour) in at.Land.Hills.Index())
        {
            var hill = Landscape.Below(at.Ridge(at.Horizon - (62 - row * 32) * at.Zoom, 22 - row * 8, row + 1), at.Horizon + 40 * at.Zoom);
            pen.Fill(hill, Wash.Down(colour, colour.Mix(at.Land.Ground[0], .5)));
        }
    }

    /// <summary>Crowns beside crowns, highest where the picture ends: a wall without a gap.</summary>
    public static void Woods(Pen pen, Landscape at)
    {
        foreach (var (row, colour) in at.Land.Hills.Index())
            at.Strew(pen, 20 + row, 46, (share, chance) =>
            {
                double height = (120 - row * 56) * (1 + .5 * Math.Cos(Math.Tau * share * at.Waves)) + 30 * chance;
                var tree = Cloud(0, -height, 52, 44, 8, .9) + Box(-50, -height, 100, height + 30);
                pen.Fill(tree, Wash.Between((0, -190), (0, 30), colour.Lit(.5), colour));
            });
    }

    /// <summary>Water up to a level line, with an island far out.</summary>
    public static void Sea(Pen pen, Landscape at)
    {
        var (far, near) = (at.Land.Hills[0], at.Land.Hills[^1]);
        double top = at.Horizon - 64 * at.Zoom;
        var island = Blob("-150,-62,0 -90,-84 -40,-92 10,-120 60,-96 130,-62,0");
        at.Strew(pen, 20, 700, (_, chance) =>
            pen.Fill(island.At(0, 0, .7 + .4 * chance), Wash.Down(far.Mix(at.Land.Sky[1], .4), far.Mix(White, .3))));
        pen.Fill(Box(0, top, at.Width, 110 * at.Zoom), Wash.Down(far, near, near.Lit()));
        at.Strew(pen, 21, 60, (_, chance) => pen.Fill(Oval(0, -54 + 44 * chance, 12 + 22 * chance, 2), White.Faded(.55)));
    }

    /// <summary>Bare cones and ridges, like teeth.</summary>
    public static void Crags(Pen pen, Landscape at) =>
        Peaks(pen, at, 96, "-1,0,0 -.56,-.5,.2 -.36,-.46,.2 0,-1,.1 .24,-.72,.2 .4,-.76,.2 1,0,0", snow: 0);

    /// <summary>High mountains under snow.</summary>
    public static void Alps(Pen pen, Landscape at) =>
        Peaks(pen, at, 210, "-1,0,0 -.4,-.62,.2 0,-1,.1 .3,-.66,.2 .46,-.6,.2 1,0,0", snow: .8);

    static void Peaks(Pen pen, Landscape at, double height, string outline, double snow)
    {
        var peak = Blob(outline);
        var cap = Blob("-1,-1.1,0 1,-1.1,0 1,-.6,0 .3,-.56,0 .16,-.7,0 .02,-.5,0 -.14,-.66,0 -.3,-.5,0 -1,-.6,0");
        foreach (var (row, colour) in at.Land.Hills.Index())
            at.Strew(pen, 20 + row, 240 - row * 60, (_, chance) =>
            {
                double size = height * (1 - row * .45) * (.7 + .4 * chance);
                using var place = pen.Stretched(0, 30, size * 1.1, size + 30);
                pen.Fill(peak, Wash.Down(colour.Shade(.5), colour.Mix(at.Land.Ground[0], .5)));
                using var inside = pen.Inside(peak);
                pen.Fill(Blob("0,-1.1,0 -.04,-.7,.2 .1,-.5,.2 -.06,-.3,.2 .04,.1,0 -1,.1,0 -1,-1.1,0"), White.Faded(.2));
                if (snow > 0) pen.Fill(cap, White.Faded(snow));
            });
    }

    /// <summary>Sand in sharp crests, bright towards the sun and dark behind.</summary>
    public static void Dunes(Pen pen, Landscape at)
    {
        foreach (var (row, colour) in at.Land.Hills.Index())
            at.Strew(pen, 20 + row, 330 - row * 90, (_, chance) =>
            {
                using var dune = pen.Stretched(0, 30, 1.1 + .5 * chance, 1.2 - row * .5 + .4 * chance);
                pen.Fill(Blob("-250,0,0 -120,-30 0,-104,0 70,-66 250,0,0"), Wash.Down(colour.Lit(.6), colour.Lit(.2)));
                pen.Fill(Blob("0,-104,0 -26,-70 24,-40 -10,0,0 250,0,0 70,-66"), Wash.Down(colour.Shade(.5), colour.Shade(.1)));
            });
    }

    /// <summary>Pillars that carry the cave's roof, and the stone that drips from it.</summary>
    public static void Columns(Pen pen, Landscape at)
    {
        Hills(pen, at);
        foreach (var (row, colour) in at.Land.Hills.Index())
            at.Strew(pen, 46 + row, 240, (_, chance) =>
            {
                double roof = at.Horizon / at.Zoom;
                using var place = pen.Stretched(0, 0, (20 + 22 * chance) * (1 + row * .3), roof);
                pen.Fill(Symmetric("0,-1,0 3,-1,0 1,-.7 .7,-.4 2.6,.1,0 0,.1,0"), Wash.Down(at.Land.Sky[0].Shade(.2), colour, colour));
            });

        var spike = Symmetric("0,-.1 1,-.1,0 .5,.3 0,1,.3");
        at.Strew(pen, 9, 70, (_, chance) =>
        {
            double top = -at.Horizon / at.Zoom;
            pen.Fill(spike.Stretched(0, top, 70, -top * (.16 + chance * .3)), at.Land.Sky[0].Shade(.5));
        });
    }

    /// <summary>Two slopes under coloured woods, with the road between them.</summary>
    public static void Vale(Pen pen, Landscape at)
    {
        var leaves = at.Land.Tall.Colours;
        foreach (int row in Enumerable.Range(0, 5))
            at.Strew(pen, 20 + row, 58, (share, chance) =>
            {
                double slope = .5 + .5 * Math.Cos(Math.Tau * share * at.Waves), height = (30 + 190 * slope) * (1 - row * .22) + 18 * chance;
                var crown = leaves[(int)(chance * 100) % leaves.Length].Mix(at.Land.Sky[^1], .56 - row * .09);
                pen.Fill(Cloud(0, -height, 52, 46, 9, .9), Wash.Down(crown.Lit(.5), crown, crown.Shade(.5)));
            });
    }

    /// <summary>The roofs of a town on its hill, with a light in every window.</summary>
    public static void Roofs(Pen pen, Landscape at)
    {
        Hills(pen, at);
        foreach (int row in Enumerable.Range(0, 3))
            at.Strew(pen, 50 + row, 62 + row * 6, (_, chance) =>
            {
                var (wall, tiles) = (at.Land.Hills[0].Mix(at.Land.Sky[^1], .3 - row * .1), at.Land.Hills[^1].Shade(row * .35));
                double half = 30 + 16 * chance, top = -92 + row * 34 - 20 * chance;
                pen.Fill(Box(-half + 6, top, half * 2 - 12, 40 - top), Wash.Down(wall, wall.Mix(at.Land.Ground[0], .4)));
                var roof = Blob((-half - 6, top + 6, .2), (-half * .6, top - 22, .1), (half * .6, top - 22, .1), (half + 6, top + 6, .2));
                pen.Fill(roof, Wash.Down(tiles.Lit(.7), tiles));
                foreach (double x in Spread(2, half * .8)) pen.Fill(Box(x - 6, top + 14, 12, 13, 2), 0xFFE08C);
            });
    }

    /// <summary>Reeds, and nothing behind them but mist.</summary>
    public static void Reeds(Pen pen, Landscape at)
    {
        pen.Fill(Box(0, at.Horizon - 34 * at.Zoom, at.Width, 80 * at.Zoom), Wash.Down(at.Land.Hills[0], at.Land.Hills[^1]));
        at.Strew(pen, 22, 17, (share, chance) =>
        {
            var green = at.Land.Hills[^1].Shade(.4 + chance);
            double height = 46 + 64 * chance, bend = 10 * Math.Sin(share * 40);
            pen.Line(Curve((0, 20), (bend * .3, -height * .5), (bend, -height)), green, 4);
            if (chance > .5) pen.Line(Curve((bend, -height), (bend * 1.2, -height - 16)), 0xA88468, 9);
        });
    }

    /// <summary>Clouds heaped upon clouds.</summary>
    public static void Billows(Pen pen, Landscape at)
    {
        foreach (var (row, colour) in at.Land.Hills.Index())
            at.Strew(pen, 20 + row, 90, (_, chance) => pen.Fill(
                Cloud(0, 10 - (60 - row * 40) * chance, 100, 62 - row * 14, 9, .9), Wash.Down(White, colour, colour.Shade(.5))));
    }

    /// <summary>Blocks of ice with flat tops.</summary>
    public static void Icebergs(Pen pen, Landscape at)
    {
        foreach (var (row, colour) in at.Land.Hills.Index())
            at.Strew(pen, 20 + row, 190 - row * 30, (_, chance) =>
            {
                using var berg = pen.Stretched(0, 30, chance > .5 ? 1 : -1, .6 + .6 * chance - row * .2);
                pen.Fill(Blob("-100,0,0 -84,-92,0 -30,-120,0 40,-104,0 96,-60,0 110,0,0"), Wash.Down(White, colour.Lit(1.2)));
                pen.Fill(Blob("-30,-120,0 40,-104,0 96,-60,0 110,0,0 10,0,0 -6,-84,0"), colour.Faded(.6));
            });
    }

    /// <summary>The stands of a stadium, around the whole ground.</summary>
    public static void Stands(Pen pen, Landscape at)
    {
        Hills(pen, at);
        Colour stone = 0xF4DCBC, arch = 0xC49C8C;
        foreach (var (height, colour) in new[] { (134, stone.Mix(at.Land.Sky[1], .4)), (84, stone) })
        {
            double top = at.Horizon - height * at.Zoom;
            pen.Fill(Box(0, top, at.Width, (height + 30) * at.Zoom), Wash.Down(colour.Lit(.5), colour));
            pen.Fill(Box(0, top - 5 * at.Zoom, at.Width, 11 * at.Zoom), White);
            double gap = at.Width / Math.Round(at.Width / at.Zoom / 50);
            for (double x = gap / 2; x < at.Width; x += gap)
                using (pen.At(x, top, at.Zoom)) pen.Fill(Box(-14, 18, 28, 90, 14), arch.Mix(colour, .35));
        }
    }
}
