/*
 * Draws a set of square lights as pictures, from shapes written around the origin, about one unit
 * each way. Light wraps a shape and three colours in a callback for Effects.Around, which leads to
 * Shine, where the layers are painted from the white rim inwards. Hush calls Shine itself, because
 * it lays dots on top afterwards.
 */
using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>
/// The small lights that tell what has come over a monster. All have a white rim, so that they show on any land, a thick lower edge,
/// and the sun on their upper left.
/// </summary>
static class StateLights
{
    const double Rim = .1;

    public static IEnumerable<Picture> Pictures =>
    [
        Light("up", 48, Marks.Arrow.At(0, 0, .84), 0xFFF3A8, 0xFFBE32, 0xE0741A),
        Light("down", 48, Marks.Arrow.At(0, 0, .84, 180), 0xB4D6FF, 0x5080EE, 0x3442A8),
        Light("plus", 48, Box(-.76, -.28, 1.52, .56, .2) + Box(-.28, -.76, .56, 1.52, .2), 0xD3F7AE, 0x5CC456, 0x2F8A4C),
        Light("bolt", 96, Motifs.Bolt.At(0, 0, 1.7), 0xFFF8C0, 0xFFC83D, 0xE8801A),
        Light("venom", 48, Circle(0, 0, .8), 0xE0C8FF, 0x9C70E4, 0x6A3EB4),
        Light("pebble", 56, Blob("-.5,-.5,.3 .1,-.7,.3 .66,-.3,.3 .8,.3,.3 .3,.6,.3 -.5,.6,.3 -.8,.1,.3"), 0xFFF0D8, 0xD8B08A, 0x94685A),
        Light("icicle", 64, Symmetric("0,-.86,0 .36,-.3,.1 .3,.7,.2 0,.82,.3"), White, 0xA8E0FF, 0x4FA4E8),
        Light("rose", 32, Symmetric("0,-.5,0 .26,-.76,.4 .54,-.2 0,.8,.2"), 0xFFC6D2, 0xF4688A, 0xB23653),
        Light("claws", 128, Claws, 0xFFB0C0, 0xF4607E, 0xB23653, .05),
        Light("murk", 96, Murk, 0xB4A0F0, 0x6C54B4, 0x41307E, .07),
        Effects.Around("hush", 96, Hush),
    ];

    static Shape Claws => Together(Spread(3, .5).Select(x => Blob(".34,-.8,0 .1,.06 -.34,.8,0 -.08,-.1").At(x, 0)));

    /// <summary>
    /// The circles reach down to y .28 at most, above the box's lower edge at .48, so the base
    /// stays flat.
    /// </summary>
    static Shape Murk => Box(-.86, -.02, 1.72, .5, .25) + Circle(-.44, -.06, .32) + Circle(.04, -.2, .42) + Circle(.48, -.02, .3);

    static Picture Light(string name, double side, Shape shape, Colour light, Colour main, Colour edge, double rim = Rim) =>
        Effects.Around(name, side, pen => Shine(pen, shape, light, main, edge, rim));

    static void Shine(Pen pen, Shape shape, Colour light, Colour main, Colour edge, double rim)
    {
        pen.Grown(shape, White, rim);
        pen.Fill(shape, edge);
        using var inside = pen.Inside(shape);
        // Moved up by 1.2 rims, .12 at a rim of .1, which leaves the edge colour bare along the
        // bottom. The clip keeps it off the white rim above.
        pen.Fill(shape.At(0, -rim * 1.2), Wash.Down(light, main));
        // Moved right and down, so the clip keeps this line on the upper left and cuts it off on
        // the lower right.
        pen.Line(shape.At(rim * .8, rim * .8), White.Faded(.6), rim * .7);
    }

    /// <summary>All that a silenced monster has to say.</summary>
    static void Hush(Pen pen)
    {
        Shine(pen, Box(-.84, -.72, 1.68, 1.16, .42) + Svg("M-.3 .3L-.1 .84L.24 .3Z"), 0xC8B4F8, 0x8F72DC, 0x5B3D9C, .08);
        foreach (double x in Spread(3, .44)) pen.Fill(Circle(x, -.16, .14), White);
    }
}
