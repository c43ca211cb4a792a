using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>
/// What grew or fell in a land and is seen from all over it. Each is 300 high and has its foot in the origin, like <see cref="Landmarks"/>.
/// </summary>
static class Wonders
{
    public static void GreatMushroom(Pen pen, Colour cap)
    {
        pen.Fill(Oval(0, 4, 150, 24), 0x8CC880);
        pen.Fill(Symmetric("0,-170,0 34,-170,0 30,-90 52,-6,.3 0,2"), Wash.Between((-50, 0), (50, 0), 0xFFFBEC, 0xF6E6C8, 0xD4BC98));
        pen.Fill(Box(-12, -52, 24, 42, 12), 0x9C7050);
        pen.Fill(Circle(16, -104, 10), 0xFFE08A);
        pen.Fill(Oval(0, -148, 118, 26), Wash.Down(0xD8B490, 0xF8E4C4));
        var hat = Symmetric("0,-292 74,-262 138,-176 130,-140,.4 70,-152 0,-156");
        pen.Fill(hat, Wash.Down(cap.Lit(.9), cap, cap.Shade(.8)));
        using var inside = pen.Inside(hat);
        foreach (var (x, y, size) in new[] { (-20, -244, 26), (52, -212, 19), (-84, -192, 22), (4, -178, 14), (104, -164, 16), (-44, -290, 12) })
            pen.Fill(Oval(x, y, size, size * .76), 0xFFF8E4);
    }

    public static void GreatVolcano(Pen pen, Colour rock)
    {
        foreach (var (x, y, size) in new[] { (-6, -232, 40), (26, -262, 48), (-16, -292, 56), (44, -316, 66), (-60, -330, 50) })
            pen.Fill(Cloud(x, y, size, size * .7, 8, .9), Wash.Down(0xFFE8D4, rock.Mix(0xFFD0A8, .6)));
        pen.Fill(Circle(0, -214, 110), Wash.Glow(0xFFD060, .9));
        var cone = Blob("-250,10,0 -120,-76 -58,-208,.2 -24,-196 12,-202 52,-212,.2 112,-92 250,10,0");
        pen.Fill(cone, Wash.Down(rock.Lit(.2), rock, rock.Mix(0xEEB690, .5)));
        using var inside = pen.Inside(cone);
        pen.Fill(Blob("60,-230,0 20,-130 70,-70 30,10,0 260,10,0"), rock.Shade(1).Faded(.4));
        var lava = Blob("-70,-224,0 66,-224,0 50,-180 40,-130 28,-168 10,-160 6,-70 -14,-40 -16,-140 -36,-158 -44,-112 -58,-180");
        pen.Fill(lava, Wash.Down(0xFFF0A0, 0xFF9A4A));
    }

    /// <summary>The oldest cherry of the moor, in whose shade a whole picnic fits.</summary>
    public static void GreatCherry(Pen pen, Colour bloom)
    {
        Colour bark = 0xA07870;
        pen.Fill(Oval(20, 6, 190, 20), ((Colour)0x5C9C6C).Faded(.4), blur: 4);
        var trunk = Ribbon("0,8 -8,-70 20,-130 -10,-190", 34, 22, 24, 12) + Ribbon("4,-90 -60,-140 -110,-170", 15, 12, 7)
            + Ribbon("12,-104 70,-150 120,-176", 16, 12, 7) + Blob("-74,12,0 -24,-30 24,-30 80,12,0 0,2");
        pen.Fill(trunk, Wash.Between((-60, 0), (60, 0), bark.Lit(.6), bark, bark.Shade(.8)));
        foreach (var (x, y, size, shade) in new[]
        {
            (-136, -168, 64, .5), (140, -172, 66, .7), (-78, -222, 74, .1), (84, -228, 76, .3),
            (0, -258, 74, 0), (-20, -184, 60, .2), (60, -176, 52, .4),
        })
        {
            Scenery.Foliage(pen, (x, y), size, bloom.Shade(shade * .6));
            var blossoms = Spread(5, size * .32).Select((at, index) => Cloud(x + at, y - 10 + index * 17 % 30 - 12, 8, 7, 5, .6));
            pen.Fill(Together(blossoms), White.Faded(.8));
        }
    }

    /// <summary>It has wound itself around its treasure, and should better not be woken.</summary>
    public static void SleepingDragon(Pen pen, Colour scales)
    {
        pen.Fill(Circle(0, -90, 240), Wash.Glow(0xFFD070, .7));
        HeapOfGold(pen);
        foreach (var (x, y, size, turn) in new[]
            { (-126, -194, 42, -44), (-70, -232, 52, -24), (-2, -250, 58, 0), (66, -234, 52, 22), (124, -192, 42, 42), (172, -138, 30, 60) })
            pen.Fill(Motifs.Flame.At(x, y, size, turn), Wash.Down(0xFFC070, 0xF08850));

        var body = Ribbon("176,-30 190,-110 110,-190 0,-212 -110,-176 -150,-100 -96,-46", 12, 26, 44, 56, 48, 38, 30);
        pen.Fill(body, Wash.Down(scales.Lit(.9), scales, scales.Shade(.8)));
        using (pen.Inside(body))
            foreach (int row in Enumerable.Range(0, 5))
                foreach (double x in Spread(12, 32))
                    pen.Fill(Oval(x + row % 2 * 16, -232 + row * 26 + x * x * .0024, 11, 7), scales.Shade(.7).Faded(.4));

        var wing = Blob("-30,-196,.2 60,-236 150,-150,.1 118,-120 96,-84,.1 62,-104 34,-72,.1 8,-110 -26,-96,.1");
        pen.Fill(wing, Wash.Diagonal(scales.Lit(.5), scales.Shade(.6), scales.Shade(1.2)));
        foreach (string bone in new[] { "-30,-196 50,-190 96,-84", "-30,-196 20,-150 34,-72" }) pen.Line(Curve(bone), scales.Lit(.9).Faded(.8), 5);
        using (pen.At(-74, -50)) DragonHead(pen, scales);
    }

    public static void HeapOfGold(Pen pen)
    {
        var heap = Blob("-250,10,0 -170,-60 -90,-96 10,-120 100,-92 180,-50 250,10,0");
        pen.Fill(heap, Wash.Down(0xFFE894, 0xF4B850, 0xD08C44));
        Colour[] gold = [0xFFF8C8, 0xE8A444, 0xFFD468];
        using var inside = pen.Inside(heap);
        foreach (int coin in Enumerable.Range(0, 90))
            pen.Fill(Oval(-230 + coin * 53 % 460, -112 + coin * 29 % 120, 13, 6, coin * 31 % 50 - 25), gold[coin % 3]);
    }

    static void DragonHead(Pen pen, Colour scales)
    {
        foreach (int horn in new[] { 12, 40 }) pen.Fill(Motifs.Petal.At(horn, -34, 44, 44), Wash.Down(0xFFF4DC, 0xE8C494));
        var head = Blob("-104,2,.6 -92,-22 -50,-34 -10,-58 48,-46 62,-4 30,20 -50,22");
        pen.Fill(head, Wash.Down(scales.Lit(1.1), scales, scales.Shade(.5)));
        pen.Line(Curve("-20,-18 -4,-9 14,-18"), scales.Shade(2.4), 6);
        pen.Line(Curve("-98,6 -60,10 -26,2"), scales.Shade(1.6), 4);
        pen.Fill(Circle(-88, -12, 4), scales.Shade(2));
        foreach (var (x, y, size) in new[] { (-124, -28, 11), (-142, -56, 16), (-132, -92, 22) })
            pen.Fill(Cloud(x, y, size, size * .8, 7, .86), White.Faded(.75));
    }

    /// <summary>A waterfall that stands still.</summary>
    public static void FrozenFall(Pen pen, Colour ice)
    {
        foreach (int side in BothSides)
            using (pen.Stretched(0, 0, side, side < 0 ? 1 : .9))
            {
                var cliff = Blob("40,10,0 44,-276,.2 84,-300,.3 132,-262,.2 148,-176,.2 196,-136,.2 212,-62,.2 262,10,0");
                pen.Fill(cliff, Wash.Down(0xA4B8DC, 0x8098C8, 0xB4CCEC));
                pen.Fill(Blob("84,-300,.3 100,-200,.1 72,-120,.1 96,10,0 40,10,0 44,-276,.2"), ((Colour)0x6480BC).Faded(.6));
                pen.Fill(Blob("34,-268,.3 84,-312,.4 142,-266,.3 140,-236 112,-250 92,-232 62,-258"), White);
                pen.Fill(Blob("142,-186,.3 200,-146,.3 216,-96 190,-118 166,-108 146,-150"), White);
            }

        pen.Fill(Box(-60, -262, 120, 270), 0x88B8E4);
        foreach (var (x, width, length) in new[] { (-48, 17, 208), (50, 17, 190), (-22, 19, 262), (26, 19, 250), (2, 20, 270) })
        {
            pen.Fill(Symmetric("0,0,0 1,0,.3 .8,.6,.6 0,1,.2").Stretched(x, -264, width, length), Wash.Down(White, ice.Lit(.8), ice));
            pen.Fill(Box(x - width * .4, -244, 5, length * .6, 2), White.Faded(.8));
        }

        pen.Fill(Cloud(0, 2, 120, 26, 9, .9), 0xFAFDFF);
    }

    /// <summary>A star that fell, and still glows in its crater.</summary>
    public static void FallenStar(Pen pen, Colour light)
    {
        pen.Fill(Circle(0, -120, 230), Wash.Glow(light, .6));
        pen.Fill(Oval(0, -6, 196, 40), Wash.Down(0x5C5CA4, 0x8C88D0));
        pen.Fill(Oval(0, -10, 160, 26), Wash.Down(0x4A4890, 0xF0D090));
        using (pen.Inside(Box(-300, -400, 600, 394)))
        using (pen.At(0, -122, 1, 14))
        {
            pen.Fill(Star(0, 0, 172), Wash.Diagonal(White, light, light.Shade(.9)));
            pen.Fill(Star(-12, -14, 104), White.Faded(.5));
        }

        pen.Fill(Blob("-204,10,0 -190,-18 -120,8 0,14 120,8 190,-18 204,10,0 120,34 -120,34"), Wash.Down(0x9C98DC, 0x6C74BC));
    }

    /// <summary>One crystal as high as the cave, among its children.</summary>
    public static void GreatCrystal(Pen pen, Colour stone)
    {
        pen.Fill(Circle(0, -150, 230), Wash.Glow(stone.Lit(), .8));
        foreach (var (x, size, turn, colour) in new (int, int, int, Colour)[]
            { (-74, 170, -30, 0xFFB8E0), (78, 190, 28, 0x8FD0FF), (-40, 220, -13, 0xC7A6FF), (44, 206, 15, 0xFFC8EC), (0, 306, 2, stone) })
        {
            using var place = pen.Stretched(x, 0, size * .62, size, turn);
            pen.Fill(Motifs.Crystal, Wash.Down(White, colour, colour.Shade(.7)));
            pen.Fill(Svg("M0 -1L-.06 .1H-.3L-.34 -.52Z"), White.Faded(.4));
            pen.Fill(Svg("M0 -1L.34 -.6L.28 .1H.14Z"), colour.Shade(1.2).Faded(.4));
        }
    }

    /// <summary>The rock through whose holes the wind whistles.</summary>
    public static void WhistlingRock(Pen pen, Colour stone)
    {
        var rock = Blob("-190,10,0 -158,-120,.5 -176,-196,.6 -112,-268 -10,-292 96,-266 150,-226 128,-170,.5 176,-90,.5 196,10,0");
        var holes = Blob("-96,30,0 -104,-90 -50,-176 22,-150 48,-60 40,30,0")
            + Oval(88, -196, 26, 20, -20) + Oval(104, -92, 15, 24, 10) + Oval(-118, -204, 15, 12);
        pen.Fill(rock - holes, Wash.Down(stone.Lit(.9), stone, stone.Shade(.5)));
        using var inside = pen.Inside(rock - holes);
        foreach (int y in new[] { -244, -190, -128, -64 })
            pen.Line(Curve((-210, y + 8), (-60, y - 8), (70, y + 8), (210, y - 6)), stone.Shade(1.2).Faded(.4), 12);
        pen.Line(holes.At(7, 5), stone.Shade(1.5).Faded(.6), 13);
    }

    /// <summary>Steps of cloud that climb to a gate of light.</summary>
    public static void CloudStair(Pen pen, Colour shadow)
    {
        pen.Fill(Circle(118, -262, 120), Wash.Glow(0xFFF0B0, .9));
        pen.Fill(Box(84, -318, 68, 80, 34), Wash.Down(0xFFE08A, 0xFFC060));
        pen.Fill(Box(95, -306, 46, 70, 23), Wash.Down(White, 0xFFF6CC));
        foreach (int step in Enumerable.Range(0, 7))
        {
            double x = 118 - step * 44 + (step > 4 ? (step - 4) * 62 : 0), y = -226 + step * 38, size = 52 + step * 9;
            pen.Fill(Cloud(x, y + 15, size, 22, 8, .88), Wash.Down(shadow, shadow.Shade(.3)));
            pen.Fill(Oval(x, y, size, 15), Wash.Down(White, 0xFFF6F0));
        }
    }
}
