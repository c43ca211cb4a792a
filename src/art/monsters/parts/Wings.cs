/*
 * Draws wings as right-hand shapes and gets the left one by a negative width. Pair, Far and Near
 * choose shoulder, size, turn and shade; Draw reads the ingredient, settles the colour, stretches
 * the pen and calls the kind. The kinds receive a finished colour and no ingredient, so size and
 * shade are dealt with before they run.
 */
namespace Quillmoor.Art;

/// <summary>Wings. Each kind draws the right one, from the shoulder in the origin.</summary>
static class Wings
{
    public static readonly Shape Feathered =
        Blob("-20,20 10,-40 62,-96 136,-112,.3 128,-72,.5 142,-50,.3 116,-26,.5 120,-2,.3 86,14,.5 80,32,.3 30,42");

    /// <summary>
    /// Laid out for Feathered in the same coordinates, so a change to one calls for a look at the
    /// other.
    /// </summary>
    public static readonly Shape Quills = Svg("M50 -52L120 -76M46 -24L112 -30M40 2L84 10");

    static readonly Shape Lobe = Blob("0,.06 -.5,-.46 -.36,-.94 .1,-1.04 .46,-.7 .34,-.2");

    static readonly Shape Forewing = Blob("-6,8,.4 10,-66 58,-130 128,-162,.25 124,-100 92,-48 44,-12");
    static readonly Shape Hindwing = Blob("-4,0,.4 48,-28 100,-24 112,8,.6 142,44,.15 96,38,.5 52,36");

    static readonly Dictionary<string, Action<Look, Colour>> Kinds = new()
    {
        ["feather"] = (look, colour) => Veined(look, colour, Feathered, Quills),
        ["bat"] = (look, colour) => Veined(look, colour,
            Blob("-20,20 10,-50,.6 50,-106,0 100,-86,.8 152,-50,0 118,-30,.8 114,10,0 80,-6,.8 66,36,0 36,12,.8 10,34"),
            Svg("M114 10L50 -106L66 36")),
        ["fin"] = (look, colour) => Veined(look, colour,
            Blob("-10,20 20,-34 70,-78 126,-86,.2 110,-50,.6 120,-16,.2 86,-2,.6 80,28,.2 30,36"), Svg("M110 -50L10 10L86 -2")),
        ["leaf"] = (look, colour) => Lobes(look, 140, () => look.Pen.Solid(Motifs.Leaf, colour, () => Sprouts.Rib(look.Pen, colour))),
        ["fairy"] = (look, colour) => Lobes(look, 160, () =>
            look.Pen.Solid(Lobe, colour, () => look.Pen.Fill(Oval(0, -.6, .22, .26), Palette.White.Faded(.5)))),
        ["butterfly"] = (look, colour) =>
        {
            // The hindwing goes first, so that the forewing lies over it.
            Eyespotted(look, colour, Hindwing, (72, 6));
            Eyespotted(look, colour, Forewing, (80, -98));
        },
    };

    /// <summary>One on each side of a monster that faces us.</summary>
    /// <param name="mayRise">Whether there is room above the shoulders, as there is not under a big head.</param>
    public static void Pair(Look look, Knot between, double gap, bool mayRise = true)
    {
        // Great wings are held higher, so that the monster between them need not shrink to fit its picture.
        double lift = mayRise ? Math.Max(0, look.Recipe.OrPlain("wings").Size - .9) * 60 : 0;
        // The negative size mirrors the wing, and the lift changes sign with the side so that both
        // rise. A size of 1.5 gives (1.5 - .9) * 60 = 36; one of .9 or less gives no lift.
        Draw(look, between - (gap, 0), -.94, lift, 0);
        Draw(look, between + (gap, 0), 1, -lift, 0);
    }

    /// <summary>The darker one behind a back that is seen from the side.</summary>
    public static void Far(Look look, Knot shoulder, double turn = -52) => Draw(look, shoulder, .94, turn, .6);

    public static void Near(Look look, Knot shoulder) => Draw(look, shoulder, 1, -12, 0);

    static void Draw(Look look, Knot shoulder, double size, double turn, double shade)
    {
        if (look.Recipe["wings"] is not { } wish) return;
        var colour = wish.ColourOr(look.Dye);
        // Only the width keeps the sign of size; a negative height would turn the wing upside down
        // as well.
        using (look.Pen.Stretched(shoulder.X, shoulder.Y, size * wish.Size, Math.Abs(size) * wish.Size, turn))
            wish.Pick(Kinds)(look, shade > 0 ? colour.Shade(shade) : colour);
    }

    static void Veined(Look look, Colour colour, Shape outline, Shape veins) =>
        look.Pen.Solid(outline, colour, () => look.Pen.Line(veins, colour.Ink.Faded(.22), 5), look.Tipped((60, -20), (170, -110)));

    static void Eyespotted(Look look, Colour colour, Shape outline, Knot spot) => look.Pen.Solid(outline, colour, () =>
    {
        // The border, the cream and the pupil go one over the other; circles of 17 and 9 leave a
        // ring of 8.
        look.Pen.Line(outline, colour.Shade(1.2), 20);
        look.Pen.Fill(Circle(spot.X, spot.Y, 17), Palette.Cream);
        look.Pen.Fill(Circle(spot.X, spot.Y, 9), look.SecondDye);
    });

    /// <summary>
    /// The drawing runs twice, so it must work in units and from the origin. For a length of 140
    /// the first lobe is about 67 wide and 106 long, and the second, 84 by 140, lies over it.
    /// </summary>
    static void Lobes(Look look, double length, Action drawOne)
    {
        const double Width = 84;
        using (look.Pen.Stretched(0, 0, Width * .8, length * .76, 86)) drawOne();
        using (look.Pen.Stretched(0, 0, Width, length, 38)) drawOne();
    }
}
