using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>
/// What a battle is framed with on both sides, from the top of the picture down to its roots, as wings frame a stage. It is drawn for
/// the right side like a <see cref="Bank"/>: x counts from the middle outwards, a usual window ends at 375, and y is 0 at the horizon.
/// </summary>
static class Frames
{
    public static void None(Pen pen, Land land, bool isNext)
    {
    }

    /// <summary>The oldest trees, whose roots reach far into the field.</summary>
    public static void Giants(Pen pen, Land land, bool isNext)
    {
        using var place = pen.At(0, -30);
        var (bark, shade) = (land.Tall.Colours[0].Shade(.9), land.Ground[^1].Shade(.9));
        pen.Fill(Box(190, -300, 340, 1500), Wash.Between((190, 0), (420, 0), shade.Faded(0), shade.Faded(.55)));
        string[] roots = isNext
            ? ["350,56 286,70 236,100 190,98", "372,66 340,150 352,196 322,236", "430,66 452,120 436,170 462,204"]
            : ["350,50 270,76 214,74 160,96", "350,66 300,120 236,140 214,180", "400,66 392,170 346,250 330,330"];
        foreach (string root in roots)
        {
            pen.Fill(Ribbon(root, 22, 16, 4).At(-4, 10), shade.Faded(.6), blur: 5);
            pen.Fill(Ribbon(root, 22, 14, 3), Wash.Down(bark.Lit(.8), bark, bark.Shade(.5)));
        }

        var trunk = Blob("262,76,.3 310,16 322,-90 306,-420,0 440,-420,0 428,-90 446,16 512,80,.3 440,64 396,88 344,66");
        pen.Fill(trunk, Wash.Between((300, 0), (450, 0), bark.Lit(1.1), bark.Lit(.2), bark.Shade(.9)));
        using (pen.Inside(trunk))
            foreach (int x in new[] { 336, 360, 384, 410 })
                pen.Line(Curve((x * 1.9 - 346, 70), (x, -20), (x + 6, -160), (x - 8, -420)), bark.Shade(1.2).Faded(.45), 6);
        foreach (var (x, y, size, depth) in new[] { (452, -150, 92, .8), (300, -186, 80, .5), (372, -168, 84, .2), (214, -206, 62, .7) })
            Scenery.Foliage(pen, (x, y), size, land.Hills[^1].Shade(depth));
    }

    /// <summary>The mouth of a cave.</summary>
    public static void Mouth(Pen pen, Land land, bool isNext)
    {
        var rock = land.Sky[0].Mix(land.Ground[^1], .3).Shade(.3);
        var arch = Blob(
            "30,-420,0 60,-262,.3 104,-226,.2 150,-216,.2 190,-160,.2 246,-148,.2 280,-88,.2 304,-74,.2 "
            + "312,-8,.2 334,44,.2 400,70,.2 530,66,0 530,-420,0");
        pen.Fill(arch.At(-12, 10), land.Ground[^1].Shade(.8).Faded(.5), blur: 9);
        pen.Fill(arch, Wash.Between((150, -260), (440, 20), rock.Lit(.55), rock, rock.Shade(.9)));
        using (pen.Inside(arch))
        {
            foreach (var (index, line) in new[] { "90,-420 190,-260 300,-190 340,-90 372,80", "190,-420 270,-280 370,-210 402,-90 430,80" }.Index())
                pen.Line(Curve(line), (index == 0 ? rock.Lit(1) : rock.Shade(1)).Faded(.4), 22, blur: 3);
            pen.Line(arch, land.Sky[^1].Faded(.55), 9, blur: 2);
        }

        foreach (var (x, y, length) in new[] { (128, -224, 50), (176, -190, 66), (222, -156, 44), (262, -124, 58), (296, -82, 40) })
            pen.Fill(Symmetric("0,-.3,0 1,-.3,0 .5,.3 0,1,.3").Stretched(x, y, 15, length), Wash.Down(rock, rock.Lit(.8)));
    }

    /// <summary>Velvet, held back by a cord.</summary>
    public static void Curtain(Pen pen, Land land, bool isNext)
    {
        using var place = pen.At(0, -44);
        var cloth = land.Tall.Colours[^1].Mix(land.Hills[^1], .3).Shade(.6);
        var drape = Blob("70,-420,0 90,-250,.3 150,-200 230,-176 288,-130 318,-56 322,-10,.3 296,30 284,84,.2 330,90 400,82 530,88,0 530,-420,0");
        pen.Fill(drape.At(-10, 12), land.Ground[^1].Shade(.8).Faded(.5), blur: 9);
        pen.Fill(drape, Wash.Between((200, -240), (470, 40), cloth.Lit(.5), cloth, cloth.Shade(.9)));
        using (pen.Inside(drape))
            foreach (var (index, foot) in new[] { 300, 322, 348, 380, 418, 462, 508 }.Index())
            {
                var fold = Curve((120 + index * 62, -420), (190 + index * 46, -230), (322 + index * 16, -14), (foot, 100));
                pen.Line(fold, cloth.Shade(1.5).Faded(.5), 13, blur: 3);
                pen.Line(fold.At(-13, 0), cloth.Lit(1).Faded(.5), 7, blur: 2);
            }

        pen.Line(Curve("90,-250 150,-200 230,-176 288,-130 318,-56 322,-10"), 0xFFD878, 9);
        pen.Line(Curve("318,-12 350,4 400,4 530,-20"), 0xFFC850, 15);
    }

    /// <summary>The houses of a street, with light behind their paper doors.</summary>
    public static void Houses(Pen pen, Land land, bool isNext)
    {
        using var place = pen.At(0, -16);
        var (wood, tiles) = ((Colour)0x8C5850, land.Hills[^1]);
        pen.Fill(Box(262, -140, 300, 196), Wash.Between((262, 0), (520, 0), wood.Lit(.5), wood, wood.Shade(.7)));
        foreach (int x in new[] { 280, 346, 430 })
        {
            pen.Fill(Box(x, -84, 56, 128, 3), Wash.Down(0xFFF0B8, 0xFFC87C));
            foreach (int line in new[] { 19, 38 }) pen.Fill(Box(x + line - 2, -84, 4, 128), wood);
            foreach (int line in new[] { -50, -14 }) pen.Fill(Box(x, line, 56, 4), wood);
        }

        pen.Fill(Box(254, 44, 300, 18, 4), Wash.Down(0xB4A0A8, 0x8C7C94));
        foreach (var (x, y) in new[] { (0, 0), (64, -104) })
        {
            var roof = Blob((196 + x, -92 + y, .2), (262 + x, -132 + y), (330 + x, -196 + y, .1), (560, -196 + y, 0), (560, -92 + y, 0));
            pen.Fill(roof, Wash.Down(tiles.Lit(.8), tiles, tiles.Shade(.5)));
            using (pen.Inside(roof))
                foreach (int row in Enumerable.Range(0, 14))
                    pen.Line(Curve((214 + x + row * 26, -88 + y), (270 + x + row * 22, -200 + y)), tiles.Shade(1.2).Faded(.5), 5);
            pen.Line(Curve((196 + x, -92 + y), (560, -92 + y)), tiles.Lit(1.2), 8);
        }

        using (pen.At(226, -60, .8)) Scenery.LanternPost(pen, land.Tall.Colours[0]);
    }

    /// <summary>The stands go all around, and are full.</summary>
    public static void Crowd(Pen pen, Land land, bool isNext)
    {
        using var stands = pen.At(0, -20);
        Colour stone = 0xF4DCBC;
        Colour[] coats = [0xF8B8A8, 0xFCE0A0, 0xB8D8F0, 0xC8E0A8, 0xE4C8E8];
        Knot[] Rail(int tier) =>
            [.. Knot.ParseAll("176,2 250,20 330,52 420,76 530,80").Select((knot, index) => knot + (tier * 9, -tier * (30 + 8 * Math.Min(index, 3))))];
        pen.Fill(Blob([.. Rail(0), .. Rail(4).Reverse()]), Wash.Down(stone, stone.Shade(.5)));
        foreach (int tier in new[] { 4, 3, 2, 1, 0 })
        {
            var rail = Rail(tier);
            foreach (var (seat, place) in new Spline(rail, closed: false).Sample(6).Index())
                pen.Fill(Circle(place.X, place.Y - 8 - seat * .3, 8 + seat * .24), coats[(seat * 7 + tier) % 5]);
            var wall = Blob([.. rail, .. rail.Reverse().Select((knot, index) => knot + (0, 26 - 3 * index))]);
            pen.Fill(wall, Wash.Down(stone.Lit(.6), stone));
            pen.Line(Curve(rail), White, 5);
        }
    }

    /// <summary>Clouds, of which only the highest reach up here.</summary>
    public static void CloudSea(Pen pen, Land land, bool isNext)
    {
        var shade = land.Hills[0];
        (int X, int Y, int Size)[] clouds = isNext
            ? [(430, 14, 64), (350, 44, 46), (436, 92, 60), (426, 236, 66), (356, 262, 36), (414, 480, 78)]
            : [(400, 6, 86), (318, 50, 50), (410, 88, 80), (420, 318, 72), (352, 352, 42), (398, 560, 92)];
        foreach (var (x, y, size) in clouds)
            pen.Fill(Cloud(x, y, size * 1.3, size * .5, 9, .9), Wash.Down(White, shade.Lit(.5), shade.Faded(.7)));
    }
}
