using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>
/// The meadow around the world tree, where the eggs lie. Each row of nests has its own rise of the ground, and behind eggs and monsters
/// it stays calm: whatever is small or bright keeps to the gaps between them.
/// </summary>
static class HomeGarden
{
    const double Horizon = 262;

    static readonly Land Meadow = Lands.All["meadow"].Quiet with { Density = 0, Floor = LayOut, Lushness = 1.3 };

    static readonly Colour Shade = 0x2F7A40;

    /// <summary>Where the usual screen begins in the whole picture.</summary>
    static readonly Knot Corner = (Screen.SideMargin, Screen.TopMargin);

    /// <summary>From behind the tree's crown down past the nests.</summary>
    static readonly Knot[] Footpath = Knot.ParseAll(
        "236,262 232,322 200,368 146,414 92,466 58,524 46,590 62,660 110,730 "
        + "186,800 270,880 350,970 420,1070 470,1190 490,1340 480,1500 440,1700");

    public static Picture Picture => Screen.Bleeding("lands/home", pen =>
    {
        var whole = new Landscape(Meadow, Screen.WholeWidth, Screen.WholeHeight, Horizon + Corner.Y)
        {
            Zenith = Corner.Y,
            Way = [.. new Spline(Footpath, closed: false).Sample(4).Select(knot => knot + Corner)],
        };
        using (pen.At(-Corner.X, -Corner.Y))
        {
            whole.DrawDistance(pen);
            whole.DrawGround(pen);
            whole.DrawUndergrowth(pen, foot => foot - Corner is { X: > 100 and < 750, Y: < 730 });
            Lights.LeafShadows(pen, whole);
        }

        DrawTree(pen);
        pen.Fill(
            Svg("M610 -220L330 960H520L680 -220ZM720 -220L620 820H760L775 -220Z"), Wash.Down(Cream.Faded(.3), Cream.Faded(0)), blur: 20);
    });

    static void LayOut(Pen pen, Landscape at)
    {
        string[] crests =
        [
            "-.42,.1 -.2,.088 0,.084 .2,.098 .42,.106", "-.42,.17 -.2,.184 0,.194 .2,.184 .42,.17",
            "-.42,.29 -.2,.278 0,.272 .2,.284 .42,.296", "-.42,.36 -.2,.376 0,.384 .2,.374 .42,.35", "-.42,.6 -.2,.56 0,.53 .2,.55 .42,.58",
        ];
        foreach (string crest in crests) Floors.Roll(pen, at, crest);
        pen.Fill(Oval(536, 728, 400, 250), Wash.Glow(0xEEF9B4, .8));

        // Beside an egg none is golden, as a golden glow says that something is inside.
        Colour pink = 0xFFB4CC, gold = 0xFFDC70, blue = 0xB4B8FF;
        (Colour Petals, int Count, string Outline)[] beds =
        [
            (pink, 420, "-.5,.4 -.4,.36 -.3,.37 -.26,.41 -.3,.45 -.42,.46"),
            (gold, 420, ".5,.2 .4,.18 .3,.21 .32,.25 .42,.27 .5,.26"),
            (blue, 420, ".5,.49 .4,.47 .3,.5 .28,.54 .38,.57 .5,.56"),
            (gold, 90, ".27,.068 .36,.06 .46,.068 .42,.088 .32,.086"),
            (pink, 90, "-.12,.168 -.06,.16 0,.172 -.04,.186 -.1,.184"),
            (blue, 90, ".16,.166 .22,.158 .28,.164 .27,.178 .18,.18"),
            (pink, 90, "-.02,.258 .06,.252 .16,.256 .2,.266 .08,.272 -.01,.27"),
            (blue, 90, "-.22,.35 -.12,.342 -.02,.35 0,.364 -.12,.372 -.21,.366"),
            (pink, 90, ".17,.346 .22,.338 .28,.344 .27,.36 .19,.364"),
        ];
        foreach (var (index, (petals, count, outline)) in beds.Index())
        {
            Floors.Drift(pen, at, 110 + index, outline, petals, count);
            Floors.Drift(pen, at, 130 + index, outline, petals.Lit(1.4), count / 4);
        }

        using (pen.At(Corner)) DrawLane(pen, at.Land.Path);
        Floors.Path(pen, at);
        using (pen.At(Corner)) DrawBrook(pen, at.Land);
    }

    /// <summary>It turns off to the mill, where the road begins.</summary>
    static void DrawLane(Pen pen, Colour sand)
    {
        var lane = Knot.ParseAll("214,350 260,334 330,324 410,318 474,304 517,282 560,272 630,280 682,288");
        pen.Fill(Ribbon(lane, 8.5, 6, 4.4, 2.6), sand.Shade(.3));
        pen.Fill(Ribbon(lane, 7.5, 5, 3.6, 2), sand);
    }

    /// <summary>It comes out of the hills, and flows by below the mill.</summary>
    static void DrawBrook(Pen pen, Land land)
    {
        using (pen.Layer(Box(-Corner.X, 100, Screen.WholeWidth, 200), .85))
        {
            double[] trees = [318, .18, 362, .21, 404, .16, 556, .17, 612, .22, 760, .24, 830, .2, -60, .3, 20, .25];
            foreach (var (index, tree) in trees.Chunk(2).Index()) land.Tall.Plant(pen, (tree[0], 265), tree[1], index);
            using (pen.At(682, 286, .27)) Landmarks.WindmillTower(pen, 0xF08A6C);
        }

        var brook = Blob(
            "-126,276 120,274 300,272 420,274 520,276 620,290 760,300 890,302,0 "
            + "890,330,0 760,322 620,306 520,287 420,281 300,277 120,279 -126,283");
        pen.Line(brook, land.Ground[^1].Faded(.6), 4);
        pen.Fill(brook, Wash.Down(0x8CD4F0, 0xB8ECF4));
        foreach (var (x, y) in new[] { (580, 287), (628, 298), (664, 304), (716, 307), (742, 314), (800, 312), (846, 319) })
            pen.Fill(Oval(x, y, 10, 1.2), White.Faded(.8));
        using (pen.At(517, 282, .34)) Floors.Bridge(pen);
    }

    static void DrawTree(Pen pen)
    {
        pen.Fill(Oval(132, 414, 190, 40), Wash.Glow(Shade, .4));
        // The sun finds its way through the crown in coins.
        var leaves = Enumerable.Range(1, 70).Select(number =>
        {
            var spot = Knot.Around(number * 137.5, Math.Sqrt(number / 70.0));
            double size = (1.3 - .6 * spot.Length) * (.7 + number % 4 * .2);
            return Cloud(140 + spot.X * 170, 422 + spot.Y * 40, 20 * size, 6 * size, 5 + number % 3, .62);
        });
        pen.Fill(Together(leaves), Shade.Faded(.2), blur: .8);
        DrawSwing(pen);
        using (pen.At(104, 400)) Scenery.WorldTree(pen);
        foreach (int x in new[] { 66, 92, 122, 146 }) Meadow.Small[1].Plant(pen, (x, 413), .5, x);
        foreach (var (x, y, size) in new[] { (132, 664, .6), (148, 670, .42) })
            using (pen.At(x, y, size))
                Scenery.Toadstool(pen, 0xF0846C);
    }

    /// <summary>It hangs from the lowest branch.</summary>
    static void DrawSwing(Pen pen)
    {
        pen.Fill(Oval(42, 404, 26, 5), Wash.Glow(Shade, .6));
        foreach (int x in new[] { 28, 54 }) pen.Line(Curve((x + 2, 318), (x, 386)), 0xB88A5C, 2.2);
        pen.Fill(Box(20, 384, 42, 7, 3), Wash.Down(0xE8B884, 0xB07C54));
    }
}
