/*
 * Draws a creature with a shell in layers: the foot or the legs, then the spines and the load,
 * then the shell, then the head in front. The recipe's shell picks an entry of Shells, which calls
 * the method that draws it; all but the spiral go through DrawDome with their own markings. The
 * shell covers the lower ends of what was drawn before it, so the load must not move after it.
 */
namespace Quillmoor.Art;

/// <summary>A house on the back and the head in front of it. It walks on four legs, or glides on one foot.</summary>
sealed class Shelled(Look look) : Body(look)
{
    static readonly Shape Dome = Symmetric("0,204 80,230 130,304 138,386,.5 70,408 0,414").At(318, 0);

    /// <summary>Each kind draws the shell in its colour.</summary>
    static readonly Dictionary<string, Action<Shelled, Colour>> Shells = new()
    {
        ["plates"] = (body, colour) => body.DrawDome(Dome, colour, () => body.DrawPlates(colour)),
        ["night"] = (body, colour) => body.DrawDome(Dome, colour, body.DrawNightSky),
        ["bricks"] = (body, colour) => body.DrawDome(Dome, colour, () => body.DrawOven(colour)),
        ["kettle"] = (body, colour) => body.DrawKettle(colour),
        ["volcano"] = (body, colour) => body.DrawVolcano(colour),
        ["spiral"] = (body, colour) => body.DrawSpiral(colour),
    };

    /// <summary>What stands on top of the shell, in the origin.</summary>
    static readonly Dictionary<string, Part> Loads = new()
    {
        ["sprout"] = (look, _) => Toys.All["mint"].Join(look.Pen, (0, -46), 150, 6, Palette.Leaf),
        ["tree"] = (look, _) => Toys.All["tree"].Join(look.Pen, (6, -80), 260, 4),
        ["lighthouse"] = (look, _) => Toys.All["lighthouse"].Join(look.Pen, (6, -66), 220, 3),
        ["flowers"] = Flowers,
        ["chimney"] = Chimney,
    };

    public override Head Head { get; } = Head.Of(look, "round", (168, 387), 200, 178);

    public override (Knot Middle, double Side) Portrait => (Head.Point(.3, -.16), Head.Width * 1.75);

    public override void Draw()
    {
        // Without a build the comparison with true is false, so it walks.
        if (Look.Recipe["build"]?.Has("gliding") == true) DrawFoot();
        else DrawLegs();
        Sprouts.Spines(Look, Head.Ring(322, 316, 260, 226), 8, 21);
        // The load stands at the top of the dome, y 204, and the shell then hides its foot.
        DrawLoad(Look, (326, 204));
        var shell = Look.Recipe.OrPlain("shell");
        shell.Pick(Shells, "plates")(this, shell.ColourOr(Look.Dye));
        using var head = WithHead();
        DrawBehindHead();
        Antlers.Feelers(Look, Head, usual: "none");
        Collars.Draw(Look, (176, 388), .8);
        DrawHead();
        DrawFeatures(new Face(Drop: .07, Turn: .1));
    }

    public static void DrawLoad(Look look, Knot foot) => look.Attach("load", Loads, foot);

    static void Flowers(Look look, Ingredient wish)
    {
        // The x of each flower is also its turn, so the outer two lean to opposite sides.
        foreach (var flower in Knot.ParseAll("-44,-6 56,4 6,-30"))
            Toys.All["flower"].Join(look.Pen, flower, 96, flower.X, wish.ColourOr(0xC9B4F7));
    }

    static void Chimney(Look look, Ingredient wish)
    {
        Toys.All["cloud"].Join(look.Pen, (66, -92), 110, -12);
        look.Pen.Solid(Box(10, -40, 52, 80, 6), wish.ColourOr(0xB5604C));
        look.Pen.Solid(Box(2, -54, 68, 24, 9), 0xF5D6B0);
    }

    void DrawFoot() => Pen.Solid(Blob("124,360 220,350 320,396 440,414 490,446,.3 320,454 150,448 116,412"), Look.Coat,
        dip: Look.Dipped((0, 400), (0, 480)));

    void DrawLegs()
    {
        // A walker gets a tail even when the recipe names none: a taper at .4 of the size.
        Tails.Draw(Look, (430, 404), Look.Recipe["tail"] is null ? .4 : 1, usual: "taper", turn: 20);
        // With a step of 20 the far feet close in to 26 from the middle and the near ones spread
        // to 109; with 5 they are at 41 and 94.
        double step = Pose.Has("strolling") ? 20 : 5;
        foreach (int side in BothSides) Limbs.Leg(Look, (316 + side * 46, 370), (316 + side * (46 - step), Ground - 10), 26, Look.Coat.Shade(.8));
        foreach (int side in BothSides) Limbs.Leg(Look, (315 + side * 89, 374), (315 + side * (89 + step), Ground + 2), 29, Look.Coat);
    }

    void DrawDome(Shape dome, Colour colour, Action inside)
    {
        DrawUnderHead(dome, colour, inside);
        // The rim goes on last, so that it covers the lower ends of the markings.
        Pen.Solid(Ribbon("186,386 250,402 320,408 392,402 452,386", 12, 15, 12), colour.Mix(0xFFF4E6, .65));
    }

    void DrawPlates(Colour colour)
    {
        foreach (var (x, y, radius) in new[] { (330, 266, 44), (254, 322, 36), (404, 328, 36), (330, 356, 34) })
            Pen.Fill(Polygon(0, 0, radius, 6).At(x, y, 1, 30), colour.Mix(0xFFF4D8, .4));
    }

    void DrawNightSky()
    {
        // The sizes go round 14, 11, 8 and begin again with the fourth star.
        foreach (var (index, star) in Knot.ParseAll("296,250 350,234 398,286 420,346 300,352 372,356 290,300").Index())
            Pen.Fill(Motifs.Spark.At(star.X, star.Y, 14 - index % 3 * 3), 0xFFEEB0);
        Pen.Fill(Motifs.Moon.At(352, 300, 56, 10), 0xFFE28A);
    }

    void DrawOven(Colour brick)
    {
        Pen.Line(Svg("M190 256H450M180 304H460M180 352H460M300 210V256M356 256V304M280 256V304M418 304V352"), brick.Lit(1.5).Faded(.7), 5);
        // The corner radius is half the width of 88, which makes the top of the doorway a round
        // arch.
        Pen.Fill(Box(300, 314, 88, 130, 44), 0x6B3040);
        using (Pen.At(344, 392, 62)) Pen.Fill(Motifs.Flame, Wash.Down(0xFF8A3A, 0xFFE27A));
    }

    void DrawKettle(Colour enamel)
    {
        // Spout, handle and knob come before the dome, which covers their roots.
        Pen.Solid(Ribbon("420,316 470,292 488,232", 26, 16, 12), enamel);
        Pen.Solid(Ribbon("256,240 270,160 322,140 376,160 390,240", 9), Palette.Wood);
        Pen.Solid(Circle(320, 194, 17), Palette.Gold);
        DrawDome(Dome, enamel, () =>
        {
            Pen.Line(Curve("230,236 320,256 410,236"), Palette.Cream, 8);
            Pen.Fill(Motifs.Heart.At(346, 324, 70), Palette.Cream);
        });
    }

    void DrawVolcano(Colour rock)
    {
        foreach (var (turn, size) in new[] { (-36, 70), (38, 76), (0, 104) })
            using (Pen.At(326 + turn * .5, 176, size, turn))
                Sprouts.Flame(Pen, 0xFF7A3A);
        DrawDome(Symmetric("0,170 50,164,.4 86,272 138,386,.4 70,408 0,414").At(322, 0), rock, () =>
            Pen.Fill(Blob("250,150 400,150 396,236 370,226 356,292 332,230 304,256 284,218 250,230"), Wash.Down(0xFFE27A, 0xFF7A3A)));
    }

    void DrawSpiral(Colour colour)
    {
        // Twenty knots at 45 degrees make nearly two and a half turns, while the radius grows from
        // 8 to 110.6, just short of the shell's 116.
        var whorl = Curve(Enumerable.Range(0, 20).Select(step => Knot.Around(step * 45 + 40, 8 + step * 5.4))).At(340, 308);
        DrawUnderHead(Circle(334, 310, 116), colour, () =>
        {
            // The pale line lies slightly lower and to the right, under the dark one, so the
            // groove seems to have a lit edge.
            Pen.Line(whorl.At(3, 5), colour.Lit(1.6), 9);
            Pen.Line(whorl, colour.Shade(1.5), 7);
        });
    }
}
