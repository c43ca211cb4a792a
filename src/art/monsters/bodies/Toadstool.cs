/*
 * Draws a stalk with a face and lays a cap over its top. Draw finds the rim on the head and hands
 * it to DrawCap, which moves the pen there, so that cap, markings, crest and hat count from the
 * middle of the rim, with up negative. Caps pairs each way of drawing with a height, which places
 * what grows or sits on top.
 */
namespace Quillmoor.Art;

/// <summary>A stalk with a face, under a great cap. Caps are drawn around the middle of their rim.</summary>
sealed class Toadstool(Look look) : Body(look)
{
    static readonly Shape Dome = Symmetric("0,-160 92,-140 166,-66 192,6,.8 152,34 78,12 0,4");
    static readonly Shape Frilled = Symmetric("0,-150 100,-122 170,-52 206,8,.5 166,34 138,12,.3 102,32 70,6,.3 34,22 0,2,.3");
    static readonly Shape Bell = Symmetric("0,-176 76,-150 112,-60 152,14,.4 80,18 0,6");
    static readonly Shape Cone = Blob("-168,22,.4 -84,-50 -34,-160 40,-222 112,-196,.2 56,-164 88,-52 168,22,.4 0,6");

    /// <summary>
    /// Taking away a larger copy, moved up by 26, leaves a band along the lower edge. Frilled must
    /// stay above this line, since static fields get their values in order.
    /// </summary>
    static readonly Shape Lace = Frilled - Frilled.At(0, -26, 1.1);
    static readonly Shape Spots =
        Oval(-78, -70, 36, 30) + Oval(22, -110, 28, 22) + Oval(98, -48, 38, 32) + Oval(4, -36, 21, 17) + Oval(-152, -10, 22, 19);
    static readonly Shape Stripes =
        Svg("M0 -164Q-190 -80 -200 60H-130Q-100 -80 0 -164Q-40 -80 -44 60H44Q40 -80 0 -164Q100 -80 130 60H200Q190 -80 0 -164Z");

    /// <summary>
    /// The height has to match the drawing: the top tier starts at 156 and adds 150 × .496, about
    /// 74, which comes close to 232.
    /// </summary>
    static readonly Dictionary<string, (Action<Look, Colour> Draw, double Height)> Caps = new()
    {
        ["spotted"] = ((look, colour) => Cap(look, Dome, colour, Spots), 160),
        ["umbrella"] = ((look, colour) => Cap(look, Dome, colour, Stripes), 160),
        ["frilled"] = ((look, colour) => Cap(look, Frilled, colour, Lace), 150),
        ["bell"] = ((look, colour) => Cap(look, Bell, colour, Box(-160, -44, 320, 20)), 176),
        ["cone"] = ((look, colour) => Cap(look, Cone, colour, Spots.At(0, -6, .6)), 200),
        ["tiered"] = (Tiers, 232),
    };

    public override Head Head { get; } = Head.Of(look, "pear", (Middle, 436), 212, 192);

    public override (Knot Middle, double Side) Portrait => (Head.Point(0, -.26), Head.Width * 1.6);

    public override void Draw()
    {
        Limbs.Flippers(Look, Head, .18, .8);
        var hand = Head.Point(-.67, Limbs.IsRaised(Look, -1) ? .05 : .27);
        Limbs.Reach(Look, Head.Point(-.34, .2), hand);
        Limbs.Feet(Look, (Middle, Ground + 4), 45, 35);
        var rim = Head.Point(0, -.3);
        DrawHead(() => Pen.Fill(Oval(rim.X, rim.Y + 6, 150, 30), Look.Coat.Ink.Faded(.3), blur: 8));
        new Face(Drop: .12).Draw(Look, Head);
        DrawCap(Look, rim);
        Collars.Draw(Look, Head.Point(-.04, .42), .85);
        Limbs.Held(Look, hand);
    }

    static void Cap(Look look, Shape outline, Colour colour, Shape markings) => look.Pen.Solid(outline, colour, () =>
    {
        // The stripes are wider than the dome they mark, so markings have to be drawn inside the
        // outline.
        look.Pen.Fill(markings, look.Belly);
        Patterns.OnFlank(look, outline);
    });

    static void Tiers(Look look, Colour colour)
    {
        // The widest tier comes first, so that each smaller one overlaps the one below. Heights
        // shrink more slowly than widths: .96 gives .796, and .46 gives .496.
        foreach (var (y, size) in new[] { (0, .96), (-84, .7), (-156, .46) })
            using (look.Pen.Stretched(0, y, size, size * .6 + .22))
                Cap(look, Frilled, colour, Lace);
    }

    /// <summary>With all that grows or sits on it.</summary>
    public static void DrawCap(Look look, Knot rim, double size = 1)
    {
        var wish = look.Recipe.OrPlain("cap");
        var (draw, height) = wish.Pick(Caps, "spotted");
        using var place = look.Pen.At(rim, size * wish.Size);
        Sprouts.Crest(look, Head.Ring(6, 104 - height, 300, 226));
        draw(look, wish.ColourOr(look.Dye));
        look.Pen.Glint(-16, -height * .8, 16, 7, -30);
        Hats.Draw(look, (0, -height), 1.1);
    }
}
