using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What grows on the moor.</summary>
static class GardenToys
{
    public static readonly Dictionary<string, Toy> All = new()
    {
        ["tree"] = new(Tree, Leaf),
        ["acorn"] = new(Acorn, 0xF0B86A),
        ["berry"] = new(Berry, 0xFF9A5C),
        ["mint"] = new(Sprig, 0x7FDCB0),
        ["seed"] = new(Seed, 0xD9A06A),
        ["bud"] = new(Bud, Blossom),
        ["flower"] = new(Flower, Blossom),
        ["leaf"] = new(LeafUmbrella, Leaf),
        ["fresh"] = new(FreshLeaf, 0x8FDC6A),
        ["wilted"] = new(WiltedLeaf, 0xC9A27A),
        ["feather"] = new(Quill, 0x8FDCCF),
    };

    public static void Acorn(Pen pen, Colour nut)
    {
        pen.Solid(Ribbon("132,52 134,30 152,18", 9, 7), 0xB57A4C);
        pen.Solid(Symmetric("0,104 82,112 78,162 40,212 0,238,.4").At(128, 0), nut);
        pen.Solid(Symmetric("0,42 76,64 98,108,.7 72,128 0,132").At(128, 0), 0xE58B6A, () =>
        {
            foreach (double x in Spread(7, 36)) pen.Line(Svg("M-20 132l40 -92M-20 40l40 92").At(128 + x, 0), 0xD3785D, 5);
        });
        pen.Glint(72, 156, 8, 18, -12);
    }

    static void Tree(Pen pen, Colour leaves)
    {
        pen.Solid(Symmetric("0,130 24,130 14,180 27,228,.3 0,230").At(128, 0), 0xB98457);
        pen.Solid(Oval(72, 112, 52, 47), leaves);
        pen.Solid(Oval(184, 112, 52, 47), leaves.Shade(.3));
        pen.Solid(Oval(128, 74, 62, 56), leaves.Lit(.7));
        pen.Solid(Oval(128, 126, 56, 50), leaves.Lit(.2));
        foreach (var fruit in Knot.ParseAll("96,72 166,86 126,128")) pen.Inlay(Motifs.Egg.At(fruit.X, fruit.Y, 32), 0xFFF0C4);
    }

    static void Berry(Pen pen, Colour fruit)
    {
        pen.Solid(Symmetric("0,76,.5 48,66 88,116 70,194 0,228").At(128, 0), fruit, () =>
        {
            foreach (var pip in Knot.ParseAll("128,138 168,126 104,174 152,176 128,204")) pen.Fill(Oval(pip.X, pip.Y, 5, 8), 0xFFF3C4);
        });
        foreach (int turn in new[] { -62, 58, 6 }) pen.Solid(Motifs.Leaf.Stretched(128, 76, 44, 56, turn), Leaf);
        pen.Glint(72, 112, 9, 20, 18);
    }

    static void Sprig(Pen pen, Colour green)
    {
        pen.Solid(Ribbon("118,228 128,180 128,130", 8), green.Shade(1.2));
        foreach (int side in BothSides) RibbedLeaf(pen, (128, 176), 100, side * 66, green);
        RibbedLeaf(pen, (128, 150), 118, 2, green.Lit(.4));
    }

    static void Seed(Pen pen, Colour husk)
    {
        foreach (int side in BothSides) RibbedLeaf(pen, (128, 84), 62, side * 44, Leaf);
        pen.Solid(Motifs.Drop.Stretched(128, 156, 160, 122), husk, () =>
            pen.Line(Svg("M128 80Q96 160 112 240M128 80Q170 160 156 240"), husk.Lit(1.5), 7));
        pen.Glint(86, 166, 7, 17, 16);
    }

    static void Bud(Pen pen, Colour petals)
    {
        pen.Solid(Ribbon("128,160 130,196 122,230", 9), Leaf);
        foreach (int side in BothSides) RibbedLeaf(pen, (128, 208), 82, side * 68, Leaf);
        pen.Solid(Motifs.Leaf.Stretched(128, 156, 110, 124), petals.Shade(.5));
        foreach (int side in BothSides) pen.Solid(Motifs.Leaf.Stretched(128 - side * 4, 158, 92, 116, side * -24), petals);
        pen.Glint(132, 96, 7, 16, 24);
    }

    static void Flower(Pen pen, Colour petals)
    {
        for (int turn = 0; turn < 360; turn += 72)
            using (pen.At(128, 134, 1, turn))
                pen.Solid(Oval(0, -58, 46, 50), petals, dip: new Dip(Cream, (0, -76), (0, 0)));
        pen.Inlay(Circle(128, 134, 34), 0xFFDF6B);
        pen.Glint(117, 122, 9, 6, -34);
    }

    static void LeafUmbrella(Pen pen, Colour green)
    {
        pen.Solid(Ribbon("128,240 134,150 124,60", 6), green.Lit(.6));
        pen.Solid(Blob("40,84,.4 66,38 126,20 188,36 214,78,.4 170,72,.5 130,88,.5 86,76,.5"), green, () =>
            pen.Line(Svg("M126 20L86 76M126 20L130 88M126 20L170 72"), green.Shade(1.3), 4));
    }

    static void FreshLeaf(Pen pen, Colour green)
    {
        pen.Solid(Ribbon("112,244 122,220 128,190", 8), green.Shade(1.3));
        RibbedLeaf(pen, (126, 200), 172, 8, green);
        pen.Glint(104, 96, 9, 20, 20);
    }

    static void WiltedLeaf(Pen pen, Colour brown)
    {
        pen.Solid(Ribbon("70,244 62,160 84,100 124,92", 8), brown.Shade(1.3));
        RibbedLeaf(pen, (128, 100), 132, 144, brown);
    }

    static void Quill(Pen pen, Colour vane)
    {
        using var tilt = pen.At(128, 128, 1, 36);
        var outline = Blob("0,84,.3 -40,44 -50,4,0 -32,4,0 -50,-24 -34,-84 8,-134,0 44,-70 50,-24,0 32,-12,0 48,4 34,52");
        pen.Solid(outline, vane, dip: new Dip(vane.Mix(0xFFF3B8, .85), (0, 10), (0, -150)));
        pen.Solid(Ribbon("2,130 -2,30 4,-84", 4, 7, 2), Cream);
    }

    static void RibbedLeaf(Pen pen, Knot foot, double size, double turn, Colour green)
    {
        using var place = pen.Stretched(foot.X, foot.Y, size * .84, size, turn);
        pen.Solid(Motifs.Leaf, green, () => pen.Line(Curve("0,0 0,-.8"), green.Shade(1.3), .05));
    }
}
