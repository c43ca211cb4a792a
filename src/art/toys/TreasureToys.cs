using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What a player earns, counts and spends.</summary>
static class TreasureToys
{
    public static readonly Dictionary<string, Toy> All = new()
    {
        ["coin"] = new(Coin, 0xFFC53A),
        ["gem"] = new(Gem, 0xFF86B4),
        ["stamina"] = new((pen, colour) => Token(pen, colour, Motifs.Bolt.At(128, 128, 170)), 0x7CCF5C),
        ["exp"] = new((pen, colour) => Token(pen, colour, Motifs.Spark.At(128, 128, 96)), 0x5AB8E8),
        ["star"] = new(Charm, 0xFFD257),
        ["egg"] = new(Egg, 0xFFF2D2),
        ["trophy"] = new(Trophy, 0xFFD257),
        ["crown"] = new(Crown, Gold),
        ["ticket"] = new(Ticket, 0xFFC95A),
        ["crystal"] = new(Crystals, 0xB59BFF),
        ["heart"] = new(Heart, 0xFF7F92),
        ["key"] = new(Key, Gold),
        ["purse"] = new(Purse, 0x6FCBB8),
        ["shell"] = new(Scallop, 0xFFC9D6),
    };

    static void Coin(Pen pen, Colour metal)
    {
        pen.Solid(Circle(128, 128, 100), metal);
        pen.Inlay(Circle(128, 126, 72), metal.Lit(.9));
        pen.Fill(Motifs.Paw.At(128, 127, 64), 0xD98A1E);
    }

    static void Gem(Pen pen, Colour stone)
    {
        pen.Solid(Symmetric("0,22,.25 78,92,.3 68,150 0,234,.25").At(128, 0), stone, () =>
        {
            pen.Fill(Svg("M128 22L96 100L128 234L160 100Z"), White.Faded(.45));
            pen.Fill(Svg("M50 92L96 100L128 22Z"), White.Faded(.6));
        });
        pen.Glint(92, 84, 16, 8, -40);
    }

    static void Token(Pen pen, Colour colour, Shape sign)
    {
        pen.Solid(Circle(128, 128, 100), colour);
        pen.Inlay(sign, 0xFFFBE0);
    }

    static void Charm(Pen pen, Colour colour)
    {
        pen.Solid(Circle(128, 30, 18) - Circle(128, 30, 9), 0xE58A5C);
        pen.Solid(Star(128, 144, 104, .58), colour);
        pen.Glint(96, 116, 17, 8, -30);
        foreach (int side in BothSides) pen.Fill(Oval(128 + side * 21, 148, 8, 11), 0x5A3A2A);
        pen.Line(Svg("M119 166q9 9 18 0"), 0x5A3A2A, 6);
    }

    static void Egg(Pen pen, Colour shell)
    {
        pen.Solid(Motifs.Egg.At(128, 126, 206), shell, () =>
        {
            pen.Fill(Oval(92, 104, 20, 24), 0x8FD6A0);
            pen.Fill(Oval(164, 132, 24, 26), 0xFFBF7A);
            pen.Fill(Oval(108, 184, 26, 20), 0x9ACBF0);
        });
        pen.Glint(106, 62, 9, 18, 28);
    }

    static void Trophy(Pen pen, Colour metal)
    {
        foreach (int side in BothSides) pen.Solid(Ribbon("58,70 98,80 82,126 36,132", 9).Stretched(128, 0, side, 1), metal.Shade(.8));
        pen.Solid(Ribbon("128,150 128,204", 12, 16), metal.Shade(.8));
        pen.Solid(Box(84, 200, 88, 28, 10), 0xB97A55);
        pen.Solid(Symmetric("0,34 66,40,.3 58,116 0,166").At(128, 0), metal);
        pen.Glint(92, 78, 9, 24, 8);
    }

    static void Crown(Pen pen, Colour metal)
    {
        pen.Solid(Symmetric("0,58,.1 44,128,.3 96,80,.1 80,198,.3 0,208").At(128, 0), metal, () =>
            pen.Line(Curve("40,176 128,186 216,176"), metal.Shade(1.2), 9));
        foreach (var pearl in Knot.ParseAll("32,76 128,52 224,76")) pen.Solid(Circle(pearl.X, pearl.Y, 15), Cream);
        pen.Inlay(Oval(128, 146, 15, 19), 0xFF7F92);
    }

    static void Ticket(Pen pen, Colour paper)
    {
        using var tilt = pen.At(128, 128, 1, -16);
        pen.Solid(Box(-104, -62, 208, 124, 18) - Circle(-106, 0, 20) - Circle(106, 0, 20), paper, () =>
        {
            pen.Line(Box(-72, -44, 144, 88, 12), White.Faded(.7), 6);
            pen.Fill(Svg("M-40 -70h34l-60 140h-34Z"), White.Faded(.25));
        });
        pen.Inlay(Motifs.Egg.At(0, 0, 68), Cream);
    }

    static void Crystals(Pen pen, Colour stone)
    {
        foreach (var (x, size, turn) in new[] { (100, 124, -34), (158, 136, 32), (128, 196, 0) })
            using (pen.Stretched(x, 208, size * .78, size, turn))
                pen.Solid(Motifs.Crystal, stone, () => pen.Fill(Svg("M0 -1L-.06 .1H-.4V-.6Z"), White.Faded(.45)));
        pen.Fill(Motifs.Spark.At(146, 96, 24), White);
    }

    static void Heart(Pen pen, Colour colour)
    {
        pen.Solid(Motifs.Heart.At(128, 128, 196), colour);
        pen.Glint(72, 72, 18, 10, -36);
    }

    static void Key(Pen pen, Colour metal)
    {
        using var tilt = pen.At(128, 128, 1, 40);
        var bow = Cloud(0, -62, 56, 56, 5, .82) - Circle(0, -62, 22);
        pen.Solid(bow + Box(-14, -30, 28, 150, 14) + Box(0, 54, 48, 22, 8) + Box(0, 90, 54, 22, 8), metal);
    }

    static void Purse(Pen pen, Colour cloth)
    {
        foreach (int side in BothSides) pen.Solid(Circle(128 + side * 15, 50, 18), Gold);
        pen.Solid(Symmetric("0,78 62,84 100,164 78,216 0,226").At(128, 0), cloth);
        pen.Solid(Box(52, 66, 152, 30, 15), Gold);
        pen.Fill(Motifs.Paw.At(128, 160, 58), Cream);
        pen.Glint(62, 148, 8, 18, 16);
    }

    static void Scallop(Pen pen, Colour colour)
    {
        pen.Solid(Box(92, 186, 72, 36, 12), colour.Shade(.5));
        foreach (int turn in new[] { -52, 52, -26, 26, 0 })
            pen.Solid(Motifs.Petal.Stretched(128, 192, 84, 150 - Math.Abs(turn) * .5, turn), colour);
    }
}
