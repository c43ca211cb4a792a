using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>The entries of the menus.</summary>
static class MenuToys
{
    public static readonly Dictionary<string, Toy> All = new()
    {
        ["book"] = new(Book, 0x8F78D6),
        ["mission"] = new(Clipboard, 0x3FB7A8),
        ["present"] = new(Present, 0xFF9A8A),
        ["login"] = new(Calendar, 0x7CC6EE),
        ["friends"] = new(Friends, 0xFFAE6B),
        ["profile"] = new((pen, shirt) => Person(pen, (128, 84), 1.45, shirt), Teal),
        ["news"] = new(Bell, 0xFFCF56),
        ["menu"] = new(Bars, 0xFFCF56),
        ["settings"] = new(Cog, 0x9FB4E8),
        ["help"] = new(Question, Teal),
        ["mail"] = new(Letter, 0xFFF0CF),
        ["scroll"] = new(Scroll, 0xEC5A72),
        ["language"] = new(Globe, 0x6FC0F7),
    };

    static void Book(Pen pen, Colour cover)
    {
        pen.Solid(Box(44, 36, 168, 188, 20), cover, () => pen.Line(Svg("M68 30V190"), cover.Shade(1.5).Faded(.7), 9));
        pen.Inlay(Box(62, 192, 146, 24, 10), 0xFFF6E2);
        pen.Inlay(Circle(138, 114, 42), 0xFFF0CF);
        pen.Fill(Motifs.Paw.At(138, 114, 41), cover);
    }

    static void Clipboard(Pen pen, Colour tick)
    {
        pen.Solid(Box(48, 36, 160, 190, 22), 0xE9A66C);
        pen.Inlay(Box(66, 60, 124, 150, 12), Cream);
        pen.Solid(Box(94, 22, 68, 40, 14), 0x8FD0C8);
        pen.Line(Svg("M88 132l26 28l52 -58"), tick, 20);
    }

    static void Present(Pen pen, Colour paper)
    {
        pen.Solid(Box(44, 112, 168, 110, 16), paper, Band);
        pen.Solid(Box(30, 78, 196, 50, 16), paper.Lit(.8), Band);
        foreach (int side in BothSides) pen.Solid(Blob("0,78 40,74 66,46 44,24 12,42").Stretched(128, 0, side, 1), 0xFFDF7A);

        void Band() => pen.Fill(Box(110, 70, 36, 160), 0xFFF3C4);
    }

    static void Calendar(Pen pen, Colour heading)
    {
        pen.Solid(Box(34, 46, 188, 176, 24), Cream, () => pen.Fill(Box(30, 40, 200, 56), heading));
        foreach (int side in BothSides) pen.Solid(Box(118 + side * 50, 26, 20, 44, 10), 0x5A6FB4);
        pen.Inlay(Star(128, 160, 48), Gold);
    }

    static void Friends(Pen pen, Colour shirt)
    {
        Person(pen, (172, 96), .92, 0x7CC6EE);
        Person(pen, (96, 116), 1.08, shirt);
    }

    static void Person(Pen pen, Knot head, double size, Colour shirt)
    {
        using var place = pen.At(head, size);
        pen.Solid(Symmetric("0,36 44,52 52,96,.3 0,98"), shirt);
        pen.Solid(Circle(0, 0, 40), 0xFFE0C0);
        pen.Solid(Blob("-43,4,.4 -34,-32 0,-46 34,-32 43,4,.4 16,-16 -12,-12"), 0x9C6A4C);
        foreach (int side in BothSides) pen.Fill(Oval(side * 15, 10, 4, 5.5), Plum);
    }

    static void Bell(Pen pen, Colour brass)
    {
        pen.Solid(Oval(128, 212, 24, 18), 0xE88B3E);
        pen.Solid(Symmetric("0,34 48,56 64,116 72,166 98,192,.5 72,204,.6 0,205").At(128, 0), brass);
        pen.Solid(Circle(128, 32, 14), brass);
        pen.Glint(94, 92, 11, 28, 14);
    }

    static void Bars(Pen pen, Colour middle)
    {
        foreach (var (row, colour) in new[] { 0xFF9A7A, middle, Teal }.Index()) pen.Solid(Box(40, 52 + row * 58, 176, 36, 18), colour);
    }

    static void Cog(Pen pen, Colour metal)
    {
        var teeth = Spread(4, 45).Select(turn => Box(-22, -104, 44, 208, 14).At(128, 128, 1, turn));
        pen.Solid(teeth.Aggregate(Circle(128, 128, 80), (wheel, tooth) => wheel + tooth), metal);
        pen.Inlay(Circle(128, 128, 36), Gold);
        pen.Glint(88, 84, 16, 8, -40);
    }

    static void Question(Pen pen, Colour bubble)
    {
        pen.Solid(Oval(128, 118, 104, 92) + Blob("70,170,0 56,232,.3 130,200,0"), bubble);
        pen.Line(Svg("M98 94C98 56 160 56 160 94C160 116 128 114 128 138M128 174v.1"), White, 23);
    }

    static void Letter(Pen pen, Colour paper)
    {
        pen.Solid(Box(26, 56, 204, 148, 22), paper, () =>
            pen.Line(Svg("M30 62L128 146L226 62M30 200L100 124M226 200L156 124"), 0xD9B983, 6));
        pen.Inlay(Motifs.Heart.At(128, 142, 62), 0xFF7F92);
    }

    static void Scroll(Pen pen, Colour seal)
    {
        using var tilt = pen.At(128, 128, 1, -8);
        pen.Solid(Box(-70, -80, 140, 160), 0xFFF0CF, () => pen.Line(Svg("M-44 -40H44M-44 -10H44M-44 20H0"), 0xD9B983, 10));
        foreach (int side in BothSides) pen.Solid(Box(-88, side * 84 - 17, 176, 34, 17), 0xF5D69C);
        pen.Inlay(Cloud(42, 42, 30, 30, 8, .9), seal);
    }

    static void Globe(Pen pen, Colour sea)
    {
        pen.Solid(Circle(128, 128, 100), sea, () =>
        {
            pen.Fill(Blob("30,70 100,46 124,84 92,116 104,150 70,176 52,128"), 0x8ED476);
            pen.Fill(Blob("150,130 180,96 232,110 214,190 164,208 168,166"), 0x8ED476);
        });
        pen.Glint(88, 66, 18, 9, -34);
    }
}
