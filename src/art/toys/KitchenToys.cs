using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What is drunk, and what it is kept in.</summary>
static class KitchenToys
{
    const int Wicker = 0xE3A966;

    public static readonly Dictionary<string, Toy> All = new()
    {
        ["drop"] = new(Drop, 0x5FC3FF),
        ["potion"] = new(Flask, 0x7CCF8A),
        ["elixir"] = new(Decanter, 0x7CCF8A),
        ["tea"] = new(Teacup, Teal),
        ["pot"] = new(Pot, 0xE0935F),
        ["basket"] = new(Basket, Wicker),

        // The basket's two halves, for showing things inside it.
        ["handle"] = new(Handle, Wicker),
        ["hamper"] = new(Hamper, Wicker),
    };

    static readonly Colour Glass = 0xE9F8FF;

    static void Basket(Pen pen, Colour wicker)
    {
        Handle(pen, wicker);
        Hamper(pen, wicker);
    }

    static void Handle(Pen pen, Colour wicker) => pen.Solid(Ribbon("40,140 56,64 128,28 200,64 216,140", 8), wicker.Shade(.6));

    static void Hamper(Pen pen, Colour wicker)
    {
        pen.Solid(Symmetric("0,140 100,140,.2 92,190 70,228,.6 0,232").At(128, 0), wicker, () =>
        {
            foreach (double x in Spread(6, 32)) pen.Line(Svg("M0 140v100").At(128 + x, 0), wicker.Shade(1), 4);
            pen.Line(Svg("M20 178Q128 190 236 178M20 204Q128 216 236 204"), wicker.Lit(1.2), 7);
        });
        pen.Solid(Box(18, 128, 220, 28, 14), wicker.Lit(.6));
        pen.Solid(Blob("132,126,.3 208,126,.3 202,156 172,190,.2 140,156"), 0xFF8FA8, () =>
        {
            foreach (var dot in Knot.ParseAll("152,140 188,140 170,164")) pen.Fill(Oval(dot.X, dot.Y, 6, 6), 0xFFF3E4);
        });
    }

    static void Drop(Pen pen, Colour water)
    {
        pen.Solid(Motifs.Drop.Stretched(128, 134, 176, 156), water);
        pen.Glint(92, 156, 11, 24, 12);
    }

    static void Flask(Pen pen, Colour drink)
    {
        pen.Solid(Symmetric("0,40 24,40,.3 22,92 78,168 52,224 0,228").At(128, 0), Glass, () => Liquid(pen, drink, 146));
        pen.Solid(Box(96, 22, 64, 30, 10), Wood);
    }

    static void Decanter(Pen pen, Colour drink)
    {
        foreach (int side in BothSides) pen.Solid(Motifs.Leaf.Stretched(128 + side * 56, 140, 56, 76, side * 48), Gold);
        pen.Solid(Circle(128, 158, 74) + Box(108, 60, 40, 50), Glass, () => Liquid(pen, drink, 122));
        pen.Solid(Star(128, 44, 32), Gold);
        pen.Solid(Box(98, 70, 60, 18, 9), Gold);
        pen.Glint(86, 128, 8, 18, 34);
    }

    static void Teacup(Pen pen, Colour china)
    {
        pen.Solid(Oval(124, 206, 96, 22), china.Lit(1.4));
        pen.Solid(Ribbon("186,118 226,126 216,166 170,176", 9), china);
        pen.Solid(Symmetric("0,100 80,104,.4 66,172 0,206").At(120, 0), china, () => pen.Fill(Motifs.Heart.At(120, 162, 44), Cream));
        pen.Solid(Oval(120, 106, 80, 20), Cream, () => pen.Fill(Oval(120, 110, 66, 13), 0xD98A4C));
        foreach (int side in BothSides) pen.Solid(Ribbon("0,70 -8,54 6,40 0,26", 4, 7, 3).At(120 + side * 24, 0), White);
    }

    static void Pot(Pen pen, Colour clay)
    {
        pen.Solid(Oval(128, 152, 92, 76), clay, () =>
            pen.Fill(Blob("50,70 206,70 196,116 170,112 154,146 134,114 100,128 80,108"), 0xFFD45C));
        pen.Solid(Box(62, 58, 132, 32, 16), clay.Lit(.6));
        pen.Glint(66, 144, 8, 18, 14);
    }

    static void Liquid(Pen pen, Colour drink, double level)
    {
        pen.Fill(Blob("30,4 90,-8 160,10 230,-2 230,120,0 30,120,0").At(0, level), drink);
        pen.Glint(110, 186, 9, 9);
        pen.Glint(146, 196, 6, 6);
    }
}
