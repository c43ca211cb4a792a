/*
 * Lays out eyes, cheeks, mouth and snout on a head, measured from a middle that Drop and Turn
 * shift. Draw first adapts the face to perched eyes, then DrawPlain paints the features and
 * returns the point of the mouth, where Draw attaches the snout over them. DrawPerches paints the
 * bumps separately and has to run before the head is painted; both take their places from Perch,
 * so eye and bump stay together. DrawPlain also adds the areas of eyes and mouth to look.Features.
 */
namespace Quillmoor.Art;

/// <summary>Where on a head the face sits. It is turned a little to the left.</summary>
/// <param name="Drop">How far below the middle the eyes are, in head heights.</param>
/// <param name="Turn">How far left of the middle the nose is, in head widths.</param>
sealed record Face(double Drop = .1, double Turn = .06, double Size = 1, string Mouth = "cat")
{
    const double EyeGap = .222, PerchGap = .25;

    static readonly Colour Rouge = 0xFF8088;

    static readonly Dictionary<string, Part> Snouts = new()
    {
        ["whiskers"] = Whiskers,
        ["trunk"] = Trunk,
        ["pig"] = Pig,
        ["lance"] = (look, _) =>
            look.Pen.Solid(Blob("-70,-84 -170,-190,.2 -36,-108"), 0xFFF1C4, dip: look.Tipped((-60, -100), (-190, -210))),
    };

    /// <summary>The bumps that perched eyes sit in; they belong behind the head.</summary>
    public static void DrawPerches(Look look, Head head)
    {
        if (!new Eyes(look).ArePerched) return;
        foreach (int side in BothSides)
            using (look.Pen.At(Perch(head, side)))
                look.Pen.Solid(Circle(0, 0, head.Width * .165), look.Coat);
    }

    public void Draw(Look look, Head head)
    {
        bool perched = new Eyes(look).ArePerched;
        // Perched eyes get their place from Perch, so this middle only guides cheeks and mouth.
        // They move up into the room that the eyes leave, while Size and Mouth are kept.
        var face = perched ? this with { Drop = -.2, Turn = .02 } : this;
        var mouth = face.DrawPlain(look, head, perched);
        look.Attach("snout", Snouts, mouth, head.Scale);
    }

    /// <summary>Eyes, cheeks and mouth alone. Tells where the mouth is.</summary>
    public Knot DrawPlain(Look look, Head head, bool perched = false)
    {
        double width = head.Width * Size;
        var middle = head.Point(-Turn, Drop);
        foreach (int side in BothSides)
        {
            // The far half of the face is foreshortened. With a width of 200 it counts as 188, so
            // the left eye is 41.7 from the middle and the right one 44.4.
            double seen = side < 0 ? width * .94 : width;
            var eye = perched ? Perch(head, side) : middle + (side * EyeGap * seen, 0);
            var cheek = Oval(middle.X + side * .36 * seen, middle.Y + .15 * width, seen * .1, width * .065);
            new Eyes(look).Draw(eye, seen * .088, seen * .12, side);
            // At the usual Turn and Size the far cheek reaches .49 of a head's width from the
            // middle of the head, so it is clipped to the outline.
            using (look.Pen.Inside(head.Outline)) look.Pen.Fill(cheek, Blush);
            AddFeature(Oval(eye.X, eye.Y, seen * .15, seen * .19));
        }
        var mouth = middle + (0, width * .112);
        AddFeature(Oval(mouth.X, mouth.Y + width * .04, width * .15, width * .14));
        Mouths.Draw(look, mouth, width, Mouth);
        return mouth;

        // The pen's matrix takes the area out of the local coordinates, so it still holds once the
        // pen has moved on.
        void AddFeature(Shape area) => look.Features.Add(area.Transformed(look.Pen.Matrix));
    }

    /// <summary>
    /// The -.02 follows the turn of the head: the perches are at -.27 and .23, not at equal
    /// distances.
    /// </summary>
    static Knot Perch(Head head, int side) => head.Point(side * PerchGap - .02, -.44);

    static Wash Blush => Wash.Outwards(Rouge.Faded(.62), Rouge.Faded(.5), Rouge.Faded(0));

    static void Whiskers(Look look, Ingredient wish)
    {
        foreach (int side in BothSides)
            look.Pen.Solid(Ribbon("52,14 96,26 136,12 160,30", 3, 5, 2).Stretched(0, 0, side, 1), wish.ColourOr(look.Belly));
    }

    static void Trunk(Look look, Ingredient wish)
    {
        // Tusks come first, so that the trunk covers their roots.
        Tusks(look, wish, Ribbon("36,18 48,48 76,58", 10, 8, 2));
        var trunk = Ribbon("2,-26 -2,24 -26,66 -72,70 -98,36", 25, 21, 16, 15);
        look.Pen.Limb(trunk, look.Coat, (0, -28), (0, 10), look.Dipped((-30, 60), (-120, 30)));
    }

    static void Pig(Look look, Ingredient wish)
    {
        Tusks(look, wish, Ribbon("36,32 58,26 68,0", 9, 8, 2));
        look.Pen.Inlay(Oval(0, 6, 33, 24), 0xFFB4A8);
        foreach (int side in BothSides) look.Pen.Fill(Oval(side * 12, 6, 5, 9), 0x8A4450);
    }

    /// <summary>
    /// Takes the right tusk and mirrors it for the left; without "tusked" in the recipe it draws
    /// nothing.
    /// </summary>
    static void Tusks(Look look, Ingredient wish, Shape right)
    {
        if (!wish.Has("tusked")) return;
        foreach (int side in BothSides) look.Pen.Solid(right.Stretched(0, 0, side, 1), Palette.Cream);
    }
}
