using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>The arena's festival tent with its stage, and the paper lanterns that hang under its eaves.</summary>
static class Pavilion
{
    const int Width = 750, Height = 540, Middle = Width / 2;
    const int Eaves = 186, Boards = 452, Stripes = 11;

    static readonly Colour Violet = 0x8256D6, Butter = 0xFFDC7A, Velvet = 0xD9548C;

    public static IEnumerable<Picture> Pictures =>
    [
        new("lands/pavilion", Width, Height, Tent),
        new("marks/lantern", 64, 84, pen => Lantern(pen, Wash.Outwards(0xFFFBE0, 0xFFD25E, 0xFF9A48), ribs: 0xE8782E, caps: 0xB5573F)),
        new("marks/lantern-off", 64, 84, pen => Lantern(pen, Wash.Outwards(0x8A70BC, 0x6B529E), ribs: 0x4F3A80, caps: 0x43306C)),
    ];

    static void Tent(Pen pen)
    {
        pen.Fill(Oval(Middle, Height - 44, 372, 44), Wash.Glow(0x2E1A4C, .7));
        Inside(pen);
        Stage(pen);
        foreach (int side in BothSides)
            using (pen.Stretched(Middle, 0, side, 1)) Curtain(pen);
        Roof(pen);
    }

    static void Inside(Pen pen)
    {
        var wall = Box(48, Eaves - 10, Width - 96, Boards - Eaves + 20);
        pen.Fill(wall, Wash.Down(0x2E1A54, 0x56348C, 0x8A4C9C));
        using var within = pen.Inside(wall);
        foreach (double x in Spread(9, 76)) pen.Line(Curve((Middle + x, Eaves), (Middle + x * 1.04, Boards)), Plum.Faded(.3), 14, blur: 7);
        pen.Fill(Oval(Middle, Boards - 20, 320, 210), Wash.Glow(0xFFCF80, .85));
    }

    static void Stage(Pen pen)
    {
        const int Drop = 36, Reach = 334, Depth = 40;
        var skirt = Oval(Middle, Boards + Drop, Reach, Depth) + Box(Middle - Reach, Boards, 2 * Reach, Drop);
        pen.Soft(skirt, Violet, () =>
        {
            foreach (double x in Spread(13, 50))
                pen.Fill(Star(Middle + x, Boards + Drop / 2 + Depth * Math.Sqrt(1 - x * x / (Reach * Reach)), 9), Butter);
        });
        pen.Fill(Oval(Middle, Boards, Reach, Depth), Wash.Outwards(0xFFF6D8, 0xFFE2A8, 0xF0B878));
        pen.Line(Oval(Middle, Boards, Reach, Depth), Butter, 5);
    }

    // Drawn for the right side, from the middle of the tent.
    static void Curtain(Pen pen)
    {
        pen.Soft(Blob("226,176,0 342,176,0 346,470,.2 288,474,.2 312,362,.4 262,286"), Velvet, () =>
        {
            foreach (string fold in new[] { "262,190 288,286 322,360 306,470", "304,190 316,290 332,360 328,470" })
                pen.Line(Curve(fold), Velvet.Shade(1.2).Faded(.7), 7, blur: 3);
        });
        pen.Soft(Box(304, 354, 46, 15, 7), Butter);
    }

    static void Roof(Pen pen)
    {
        const double Stripe = (Width - 24.0) / Stripes;
        pen.Soft(Box(Middle - 4, 8, 8, 50, 4), Butter);
        pen.Soft(Blob("379,8,.2 408,16 440,14,.1 412,32 379,38,.2"), Velvet);
        pen.Fill(Box(40, Eaves, Width - 80, 40), Plum.Faded(.5), blur: 12);

        var roof = Svg("M375 44C310 108 150 150 12 186H738C600 150 440 108 375 44Z");
        pen.Soft(roof, Violet, () =>
        {
            foreach (double x in Spread(Stripes / 2, 2 * Stripe))
                pen.Fill(Blob((Middle, 30, 0), (Middle + x + Stripe / 2, Eaves, 0), (Middle + x - Stripe / 2, Eaves, 0)), Butter);
        });
        foreach (var (index, x) in Spread(Stripes, Stripe).Index())
            pen.Soft(Oval(Middle + x, Eaves, Stripe / 2, 30) - Box(0, 0, Width, Eaves), index % 2 == 0 ? Violet : Butter);
        pen.Line(Svg("M14 186H736"), Cream, 7);
        pen.Soft(Circle(Middle, 48, 11), Butter);
    }

    static void Lantern(Pen pen, Wash paper, Colour ribs, Colour caps)
    {
        pen.Line(Svg("M32 1V16M32 70V81"), caps, 3);
        var body = Oval(32, 44, 27, 26);
        pen.Fill(body, paper);
        foreach (int width in new[] { 9, 19, 27 }) pen.Line(Oval(32, 44, width, 26), ribs.Faded(.55), 1.6);
        pen.Fill(Box(20, 14, 24, 8, 3), caps);
        pen.Fill(Box(22, 67, 20, 7, 3), caps);
    }
}
