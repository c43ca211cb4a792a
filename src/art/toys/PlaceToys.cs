using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>The places that a player can go to.</summary>
static class PlaceToys
{
    public static readonly Dictionary<string, Toy> All = new()
    {
        ["home"] = new(Cottage, Coral),
        ["quest"] = new(Map, 0xFF7566),
        ["gacha"] = new(Capsule, 0xFFD869),
        ["box"] = new(Crate, 0xE0A56A),
        ["party"] = new(Party, 0xA9DB74),
        ["formation"] = new(Formation, 0x58C4B8),
        ["pvp"] = new(CrossedSwords, 0x5AA5E6),
        ["exchange"] = new(Stall, Coral),
        ["arena"] = new(Tent, 0xFF8A72),
        ["lighthouse"] = new(Lighthouse, Coral),
    };

    static void Cottage(Pen pen, Colour roof)
    {
        pen.Solid(Box(164, 40, 30, 66, 8), 0xD9936A);
        pen.Solid(Box(54, 104, 148, 120, 16), 0xFFF4DC);
        pen.Solid(Symmetric("0,28,.4 108,122,.4 92,140,.4 0,122").At(128, 0), roof);
        pen.Inlay(Symmetric("0,154 20,168 22,222,.2 0,222").At(106, 0), Wood);
        pen.Inlay(Box(148, 158, 34, 32, 9), 0x8FD6EA);
    }

    static void Map(Pen pen, Colour flag)
    {
        pen.Solid(Blob("30,92,.3 92,66,.3 160,92,.3 226,64,.3 226,196,.3 160,222,.3 92,196,.3 30,222,.3"), 0xFFF0CF, () =>
        {
            pen.Fill(Blob("20,150 80,120 92,170 60,240 20,240"), 0x9AD98A);
            pen.Fill(Blob("160,60 236,50 236,120 190,128"), 0x8FD6EA);
            pen.Line(Svg("M92 60V200M160 86V226"), 0xD9B98A, 5);
            foreach (var step in Knot.ParseAll("62,190 78,175 98,168 119,170 140,168 158,156"))
                pen.Fill(Circle(step.X, step.Y, 5.5), 0xEE6A5F);
        });
        pen.Solid(Ribbon("172,150 172,30", 7), Wood);
        pen.Solid(Blob("172,26,.2 206,38 240,30,.2 232,58 240,86,.2 206,92 172,82,.2"), flag);
    }

    static void Capsule(Pen pen, Colour nut)
    {
        GardenToys.Acorn(pen, nut);
        pen.Inlay(Star(128, 174, 36), Cream);
    }

    static void Crate(Pen pen, Colour wood)
    {
        pen.Solid(Box(36, 104, 184, 116, 20), wood, () => pen.Line(Svg("M36 148H220M36 184H220"), wood.Shade(1.4).Faded(.6), 5));
        pen.Solid(Blob("24,78,.4 60,46,.5 196,46,.5 232,78,.4 228,116,.4 28,116,.4"), 0xFFD493);
        pen.Inlay(Circle(128, 152, 34), Cream);
        pen.Fill(Motifs.Paw.At(128, 152, 33), 0xE4874F);
    }

    static void Party(Pen pen, Colour leader)
    {
        Member((76, 104), 50, 0x8FD1F5);
        Member((184, 104), 50, 0xFFB86B);
        Member((128, 168), 60, leader);

        void Member(Knot middle, double radius, Colour coat)
        {
            using var place = pen.At(middle, radius);
            foreach (int side in BothSides) pen.Solid(Oval(side * .56, -.8, .32, .44, side * 24), coat);
            pen.Solid(Oval(0, 0, 1.04, .94), coat);
            foreach (int side in BothSides) pen.Fill(Oval(side * .36, .1, .11, .15), 0x33224A);
            pen.Line(Curve("-.14,.34 0,.41 .14,.34"), 0x33224A, .075);
        }
    }

    static void Formation(Pen pen, Colour board)
    {
        pen.Solid(Polygon(128, 128, 108, 6, .3), board, () => pen.Line(Polygon(128, 126, 58, 5, 0), White.Faded(.6), 7));
        for (int place = 0; place < 5; place++)
            using (pen.At(128, 126, 1, place * 72))
                pen.Inlay(Circle(0, -60, 21), place == 0 ? Gold : Cream);
    }

    static void CrossedSwords(Pen pen, Colour grip)
    {
        Toys.All["sword"].Join(pen, (128, 124), 280, 44, 0xF0705F);
        Toys.All["sword"].Join(pen, (128, 124), 280, -44, grip);
    }

    static void Stall(Pen pen, Colour awning)
    {
        pen.Solid(Box(46, 112, 164, 106, 14), 0xFFE3B0, () => pen.Fill(Box(46, 176, 164, 50), 0xD99A62));
        pen.Fill(Box(70, 130, 116, 46, 10), 0xBF98A0);
        pen.Inlay(Circle(104, 162, 16), 0xFFCF4D);
        pen.Inlay(Circle(148, 164, 15), 0x7CC8F0);
        foreach (var (stripe, x) in Spread(5, 37).Index())
            pen.Solid(Symmetric("0,42 18,42,.2 18.5,96,.4 0,124").At(128 + x, 0), stripe % 2 == 0 ? awning : Cream);
    }

    static void Tent(Pen pen, Colour stripes)
    {
        pen.Solid(Blob("26,214,.3 40,130 128,78 216,130 230,214,.3 128,226"), 0xFFE2AE, () =>
            pen.Fill(Svg("M128 70L96 230H160ZM128 70L20 170L48 232ZM128 70L236 170L208 232Z"), stripes));
        pen.Inlay(Blob("100,222,.2 104,170 128,150 152,170 156,222,.2"), 0x6B3F5C);
        pen.Solid(Ribbon("128,84 128,24", 6), Wood);
        pen.Solid(Blob("130,20,.2 188,36,.2 130,56,.2"), Teal);
    }

    static void Lighthouse(Pen pen, Colour bands)
    {
        pen.Solid(Box(102, 50, 52, 50, 8), 0xFFE27A);
        pen.Solid(Symmetric("0,96 30,96,.1 46,232,.2 0,236").At(128, 0), Cream, () =>
            pen.Fill(Svg("M70 124H190V152H70ZM70 182H190V210H70Z"), bands));
        pen.Solid(Box(86, 88, 84, 16, 8), bands);
        pen.Solid(Symmetric("0,16,.3 42,56,.2 0,58").At(128, 0), bands);
    }
}
