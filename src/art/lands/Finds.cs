using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What somebody has left in each land, for whoever takes a second look. It stands on the origin, about 100 high.</summary>
static class Finds
{
    public static void Nothing(Pen pen)
    {
    }

    public static void Picnic(Pen pen)
    {
        pen.Fill(Blob("-90,-6,0 20,-26,0 94,4,0 -22,30,0"), Wash.Down(0xF88C8C, 0xE8707C));
        pen.Line(Svg("M-55 -13L40 17M-18 -19L70 9M-66 6L46 -17M-44 18L72 -7"), 0xFFE4DC, 6);
        pen.Fill(Blob("-34,-34,0 26,-34,0 18,2,.2 -26,2,.2"), Wash.Down(0xE0B074, 0xB88050));
        pen.Line(Curve("-28,-34 -4,-72 20,-34"), 0xC08C58, 6);
        pen.Fill(Circle(-14, -38, 12) + Circle(8, -38, 12), 0xF05C5C);
    }

    /// <summary>The wood's post box, in a stump.</summary>
    public static void Letterbox(Pen pen)
    {
        pen.Fill(Blob("-34,4,.2 -24,-64,.2 24,-64,.2 36,4,.2"), Wash.Between((-30, 0), (30, 0), 0xD8A478, 0xA87450));
        pen.Fill(Oval(0, -64, 26, 8), 0xF4D8A8);
        pen.Fill(Box(-15, -44, 30, 8, 4), 0x6C4838);
        pen.Fill(Blob("-10,-58,0 12,-62,0 15,-40,0 -7,-36,0"), White);
        pen.Fill(Motifs.Leaf.At(30, -52, 34, 30), 0x6CC46C);
    }

    public static void MessageInBottle(Pen pen)
    {
        pen.Fill(Oval(4, 4, 56, 9), 0xE0BC84);
        using var bottle = pen.At(0, -12, 1, -66);
        pen.Fill(Box(-18, -34, 36, 66, 12) + Box(-8, -56, 16, 30, 4), Wash.Between((-18, 0), (18, 0), 0xC4F4E0, 0x7CCCB8));
        pen.Fill(Box(-9, -22, 18, 42, 5), 0xFFF6DC);
        pen.Fill(Box(-7, -66, 14, 14, 3), 0xB88458);
        pen.Fill(Box(-13, -26, 6, 46, 3), White.Faded(.8));
    }

    /// <summary>Somebody has found out how hot these stones are.</summary>
    public static void FriedEgg(Pen pen)
    {
        pen.Fill(Blob("-70,6 -54,-26 10,-36 64,-20 74,8"), Wash.Down(0xB07C7C, 0x84545C));
        pen.Fill(Cloud(4, -20, 44, 15, 7, .84), White);
        pen.Fill(Oval(4, -24, 16, 8), 0xFFC83C);
        foreach (int x in new[] { -18, 8, 32 }) pen.Line(Curve((x, -46), (x + 7, -60), (x - 5, -76), (x + 3, -92)), White.Faded(.7), 5);
    }

    public static void SnowMonster(Pen pen)
    {
        pen.Fill(Oval(6, 4, 52, 9), 0xA8C4E8);
        pen.Fill(Circle(0, -26, 34), Wash.Down(0xE8F2FF, 0x94B4E4));
        foreach (int side in BothSides) pen.Fill(Motifs.Petal.At(side * 15, -86, 28, side * 16), 0xB8D0F2);
        pen.Fill(Circle(0, -72, 25), Wash.Down(White, 0xA8C4EC));
        foreach (int side in BothSides) pen.Fill(Circle(side * 9, -74, 4), 0x4C3C68);
        pen.Fill(Blob("-3,-68,0 3,-66,0 -20,-60,0"), 0xFF9C4C);
        pen.Fill(Box(-24, -54, 48, 11, 5) + Box(8, -50, 11, 32, 4), 0xEC6878);
    }

    public static void Minecart(Pen pen)
    {
        pen.Fill(Box(-70, 0, 140, 5, 2), 0x5C4C84);
        foreach (var (x, turn, colour) in new (int, int, Colour)[] { (-20, -20, 0xFFB8E0), (20, 18, 0x9CD8FF), (0, 0, 0xD0B4FF) })
            pen.Fill(Motifs.Crystal.At(x, -42, 46, turn), Wash.Down(White, colour));
        pen.Fill(Blob("-50,-52,0 50,-52,0 38,-12,.1 -38,-12,.1"), Wash.Down(0xB89080, 0x80607C));
        pen.Fill(Box(-54, -56, 108, 9, 4), 0xD8B090);
        foreach (int x in new[] { -24, 24 }) pen.Fill(Circle(x, -8, 11), 0x5C4870);
    }

    public static void Telescope(Pen pen)
    {
        pen.Line(Svg("M0 -50L-26 4M0 -50L26 4M0 -50L4 6"), 0xC49870, 7);
        using var tube = pen.At(0, -58, 1, -38);
        pen.Fill(Box(-34, -9, 50, 18, 4), 0xE8B868);
        pen.Fill(Box(12, -14, 40, 28, 5), Wash.Down(0xFFE4A0, 0xD89C50));
        pen.Fill(Oval(53, 0, 6, 14), 0xD4F0FF);
    }

    public static void Washing(Pen pen)
    {
        foreach (int x in new[] { -70, 70 }) pen.Fill(Box(x - 3, -92, 6, 96, 3), 0xD8B898);
        pen.Line(Curve("-70,-88 0,-74 70,-88"), 0xA890B8, 3);
        pen.Fill(Svg("M-48 -82H-32V-56Q-32 -42 -46 -40H-58Q-60 -50 -48 -54Z"), 0xF88CA4);
        pen.Fill(Box(-16, -78, 34, 42, 3), 0x8CC4F8);
        pen.Fill(Star(1, -57, 12), 0xFFF0B0);
        pen.Fill(Svg("M36 -80H52V-54Q52 -40 38 -38H26Q24 -48 36 -52Z"), 0xFFCC60);
    }

    /// <summary>Somebody sleeps in there.</summary>
    public static void TailInLeaves(Pen pen)
    {
        pen.Fill(Ribbon("30,-20 62,-50 52,-84", 9, 14, 8), Wash.Down(0xFFF0D8, 0xC87C4C, 0xB0683C));
        foreach (var (index, place) in Knot.ParseAll("-46,0 -20,-20 8,-34 34,-14 52,2 -4,0 22,4 -30,4").Index())
            pen.Fill(Cloud(place.X, place.Y - 8, 28, 20, 7, .8), new Colour[] { 0xE8684C, 0xF49C40, 0xF0C448, 0xF07C44 }[index % 4]);
    }

    public static void Signpost(Pen pen)
    {
        pen.Fill(Box(-5, -96, 10, 100, 4), 0xB07C54);
        pen.Fill(Blob("-46,-90,0 34,-90,0 50,-78,0 34,-66,0 -46,-66,0"), Wash.Down(0xF0CC94, 0xD0A068));
        pen.Fill(Blob("38,-58,0 -30,-58,0 -46,-47,0 -30,-36,0 38,-36,0"), Wash.Down(0xE8C088, 0xC8945C));
        pen.Line(Svg("M-32 -78H24M-22 -47H26"), 0x946444, 5);
    }

    public static void FishingRod(Pen pen)
    {
        pen.Fill(Oval(74, 4, 26, 6), 0xDCF4F0);
        pen.Line(Curve("-40,4 0,-60 52,-92"), 0xA87450, 6);
        pen.Line(Curve("52,-92 68,-50 74,-2"), White.Faded(.9), 2);
        pen.Fill(Circle(74, -2, 8), 0xF06464);
        pen.Fill(Blob("-66,-28,0 -26,-28,0 -32,4,0 -60,4,0"), Wash.Down(0x9CC8E8, 0x6C98C4));
    }

    public static void Igloo(Pen pen)
    {
        var dome = Blob("-72,6,0 -66,-40 0,-78 66,-40 72,6,0");
        pen.Fill(dome, Wash.Down(White, 0xC8E0F8));
        using (pen.Inside(dome)) pen.Line(Svg("M-80 -22H80M-80 -48H80M-40 -22V10M30 -22V10M-16 -48V-22M44 -48V-22M8 -80V-48"), 0xA4C4E8, 4);
        pen.Fill(Circle(0, -10, 60), Wash.Glow(0xFFD880, .8));
        pen.Fill(Blob("-22,8,0 -20,-22 0,-34 20,-22 22,8,0"), Wash.Down(0xFFC860, 0xFFF0B0));
    }

    public static void PaperBoat(Pen pen)
    {
        pen.Fill(Oval(0, 4, 70, 9), White.Faded(.6));
        pen.Fill(Circle(0, -40, 60), Wash.Glow(0xFFD890, .9));
        pen.Fill(Blob("-28,-14,0 0,-70,0 28,-14,0"), Wash.Between((-20, 0), (20, 0), White, 0xE0D0F4));
        pen.Fill(Blob("-64,-30,0 -28,-16,0 28,-16,0 64,-30,0 40,6,0 -40,6,0"), Wash.Down(White, 0xD0C0EC));
        pen.Fill(Star(0, -38, 11), 0xFFC850);
    }

    /// <summary>Whoever put it up has tiptoed away.</summary>
    public static void DoNotDisturb(Pen pen)
    {
        pen.Fill(Oval(4, 4, 30, 6), Night.Faded(.3));
        pen.Fill(Box(-5, -60, 10, 64, 4), 0x9C6C58);
        using var board = pen.At(0, -72, 1, -6);
        pen.Fill(Box(-48, -26, 96, 48, 8), Wash.Down(0xF8DCA8, 0xD8A870));
        pen.Fill(Motifs.Moon.At(-20, -2, 26), 0x8C5C8C);
        foreach (var (x, y, size) in new[] { (8, 6, 10), (24, -4, 8), (36, -14, 6) })
            pen.Line(Svg("M-1 -1H1L-1 1H1").At(x, y, size * .7), 0x8C5C8C, 4);
    }

    /// <summary>Dumplings on a stick, of which one is gone.</summary>
    public static void Dumplings(Pen pen)
    {
        pen.Fill(Oval(0, 2, 66, 14), Wash.Down(0xFFF8F0, 0xD8C8D8));
        foreach (var (x, turn) in new[] { (-18, -8), (20, 14) })
        {
            using var stick = pen.At(x, -4, 1, turn);
            pen.Fill(Box(-3, -88, 6, 90, 3), 0xD8B07C);
            foreach (var (y, colour) in new (int, Colour)[] { (-18, 0xA8D48C), (-42, White), (-66, 0xFFA8C0) })
                if (x < 0 || y < -18) pen.Fill(Circle(0, y, 15), Wash.Diagonal(colour.Lit(), colour, colour.Shade(.6)));
        }
    }

    public static void Kite(Pen pen)
    {
        pen.Line(Curve("-30,4 10,-20 -8,-44 16,-60"), 0xFFE8D0, 2.5);
        pen.Fill(Blob("16,-130,0 54,-92,0 16,-46,0 -22,-92,0"), Wash.Diagonal(0xFFF0B0, 0xFF9C78, 0xE8606C));
        pen.Line(Svg("M16 -130V-46M-22 -92H54"), 0xFFF8E8, 3.5);
    }

    public static void Podium(Pen pen)
    {
        foreach (var (x, height, colour) in new (int, int, Colour)[] { (-44, 34, 0xD4DCE8), (44, 24, 0xE8B088), (0, 54, 0xFFD868) })
        {
            pen.Fill(Box(x - 22, -height, 44, height + 4, 3), Wash.Down(colour.Lit(), colour, colour.Shade(.4)));
            pen.Fill(Star(x, 12 - height, 9), White);
        }
    }

    public static void LostBalloon(Pen pen)
    {
        pen.Line(Curve("0,4 10,-24 -4,-44 4,-62"), 0xFFF0D8, 2.5);
        pen.Fill(Symmetric("0,-128 32,-112 30,-82 6,-62,.2 0,-62"), Wash.Diagonal(0xFFC0D0, 0xF06C90, 0xC84C7C));
        pen.Fill(Oval(-12, -108, 6, 11, 20), White.Faded(.8));
    }
}
