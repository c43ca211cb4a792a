/*
 * Draws the mouth that fits the recipe and the mood, and then a nose if the recipe has one. Draw
 * moves the pen to the lip and scales it to a twentieth of the head's width, so the other methods
 * need only a Pen and work in small units with y growing downwards. Each kind in the table has
 * four drawings, one for each group of moods, and kinds share them freely. The open shapes are
 * built alike: a grown dark copy as the outline, the fill over it, then whatever is inside.
 */
namespace Quillmoor.Art;

/// <summary>Mouths and noses, in twentieths of a head's width around the middle of the upper lip.</summary>
static class Mouths
{
    /// <summary>
    /// In units of the scaled pen: on a head 200 wide a unit is 10, so a line is 3.8 wide. Grown
    /// outlines use half of it, as they show only outside the fill.
    /// </summary>
    const double LineWidth = .38;

    static readonly Shape Smile = Svg("M-1.05 0Q0 1.1 1.05 0");

    /// <summary>On everyday, in joy, in pain, and before a skill.</summary>
    static readonly Dictionary<string, (Action<Pen> Everyday, Action<Pen> Joy, Action<Pen> Pain, Action<Pen> Fierce)> Kinds = new()
    {
        ["none"] = (
            _ => { }, pen => BesideSnout(pen, pen => Open(pen, fangs: false)), pen => BesideSnout(pen, Ouch), pen => BesideSnout(pen, Clench)),
        ["cat"] = (pen => pen.Line(Svg("M-1.15 .1Q-.6 .85 0 0Q.6 .85 1.15 .1"), Eyes.Pupil, LineWidth), OpenCat, Ouch, Roar),
        ["smile"] = (pen => pen.Line(Smile, Eyes.Pupil, LineWidth), pen => Laugh(pen, fangs: false), Ouch, Clench),
        ["flat"] = (
            pen => pen.Line(Svg("M-.8 .2H.8"), Eyes.Pupil, LineWidth), pen => pen.Line(Smile.At(0, 0, 1.3), Eyes.Pupil, LineWidth), Ouch, Clench),
        ["o"] = (pen => pen.Fill(Oval(0, .3, .42, .52), 0x7A2940), pen => Open(pen, fangs: false), Ouch, Roar),
        ["open"] = (pen => Open(pen, fangs: false), pen => Laugh(pen, fangs: false), Ouch, Roar),
        ["fang"] = (pen => Open(pen, fangs: true), pen => Laugh(pen, fangs: true), Clench, Roar),
        ["tooth"] = (Tooth, pen => Laugh(pen, fangs: true), Clench, Roar),
        ["grin"] = (Grin, Grin, Grin, Grin),
        ["beak"] = (Beak, OpenBeak, OpenBeak, OpenBeak),
    };

    /// <summary>
    /// The usual kind comes from the face, for a recipe that names no mouth.
    /// </summary>
    public static void Draw(Look look, Knot middle, double headWidth, string usual)
    {
        using var place = look.Pen.At(middle, headWidth / 20);
        var (everyday, joy, pain, fierce) = look.Recipe.OrPlain("mouth").Pick(Kinds, usual);
        // Closed eyes keep the everyday mouth. There is no default arm, so a mood that is not
        // listed throws when a mouth is drawn; a new one needs its place here.
        Action<Pen> mouth = look.Mood switch
        {
            Mood.Everyday or Mood.EyesClosed => everyday,
            Mood.Joy => joy,
            Mood.Pain => pain,
            Mood.Fierce => fierce,
        };
        mouth(look.Pen);
        // The nose is painted over the mouth, in the same units. Its kind is read as a colour, and
        // it appears with the mouth "none" too.
        if (look.Recipe["nose"] is not { } nose) return;
        look.Pen.Fill(Symmetric("0,-1.02 .62,-.78 0,-.1"), nose.KindAsColour(0x5A2F3A));
        look.Pen.Glint(-.16, -.76, .2, .12);
    }

    static void Open(Pen pen, bool fangs)
    {
        var mouth = Svg("M-1.25 -.1Q0 .3 1.25 -.1Q1.05 1.75 0 1.75Q-1.05 1.75 -1.25 -.1Z");
        pen.Grown(mouth, Eyes.Pupil, LineWidth / 2);
        pen.Fill(mouth, 0x7A2440);
        using var inside = pen.Inside(mouth);
        // The tongue is centred on the lower edge of the mouth, at 1.75, so the clip leaves only
        // its upper half.
        pen.Fill(Oval(0, 1.75, .85, .75), 0xFF8F8A);
        if (fangs) pen.Fill(Svg("M-.9 -.1l.3 .8l.3 -.8ZM.3 -.1l.3 .8l.3 -.8Z"), Palette.White);
    }

    /// <summary>
    /// The outline grows with the mouth: half a line, .19, becomes about .26 here.
    /// </summary>
    static void Laugh(Pen pen, bool fangs)
    {
        using var larger = pen.At(0, -.1, 1.35);
        Open(pen, fangs);
    }

    static void OpenCat(Pen pen)
    {
        // The scale ends with this statement, so the lip below is drawn at full size, over the
        // upper edge of the mouth.
        using (pen.At(0, .5, .9)) Open(pen, fangs: false);
        pen.Line(Svg("M-1.35 -.1Q-.7 .95 0 .1Q.7 .95 1.35 -.1"), Eyes.Pupil, LineWidth);
    }

    /// <summary>Below a trunk or a pig's snout, which hides the rest.</summary>
    static void BesideSnout(Pen pen, Action<Pen> mouth)
    {
        // On a head 200 wide this is 9 to the right and 15 down, with the mouth 1.7 times as
        // large.
        using var below = pen.At(.9, 1.5, 1.7);
        mouth(pen);
    }

    /// <summary>Small, with its corners down.</summary>
    static void Ouch(Pen pen)
    {
        // The lower edge bends upwards, from 1.5 at the corners to 1.25 in the middle, which makes
        // the corners hang.
        var mouth = Svg("M-.95 1.5Q-1.05 .1 0 .05Q1.05 .1 .95 1.5Q0 1 -.95 1.5Z");
        pen.Grown(mouth, Eyes.Pupil, LineWidth / 2);
        pen.Fill(mouth, 0x7A2440);
    }

    /// <summary>On its teeth.</summary>
    static void Clench(Pen pen)
    {
        var teeth = Svg("M-1.25 .45Q0 -.15 1.25 .45L1.1 1.35Q0 .9 -1.1 1.35Z");
        pen.Grown(teeth, Eyes.Pupil, LineWidth / 2);
        pen.Fill(teeth, Palette.White);
        // One line across and two down divide the white into six teeth.
        pen.Line(Svg("M-1.15 .9Q0 .4 1.15 .9M-.45 .25V1.1M.45 .25V1.1"), Eyes.Pupil, .14);
    }

    /// <summary>Wide, with its corners down and all its teeth.</summary>
    static void Roar(Pen pen)
    {
        var mouth = Svg("M-1.3 .25Q0 -.65 1.3 .25Q1.5 1.75 .95 1.75Q0 1.35 -.95 1.75Q-1.5 1.75 -1.3 .25Z");
        pen.Grown(mouth, Eyes.Pupil, LineWidth / 2);
        pen.Fill(mouth, 0x7A2440);
        using var inside = pen.Inside(mouth);
        pen.Fill(Oval(0, 1.7, .7, .55), 0xFF8F8A);
        // The fangs start at -.3, above the lip, and the clip trims them along its curve.
        pen.Fill(Svg("M-1.1 -.3V.3L-.75 1L-.45 .1ZM1.1 -.3V.3L.75 1L.45 .1Z"), Palette.White);
    }

    static void OpenBeak(Pen pen)
    {
        // The lower bill comes first, with throat and tongue inside it; the upper bill then covers
        // where they meet.
        pen.Inlay(Blob("-1.2,0 0,.2 1.1,-.1 .75,1.7 -.35,2.1"), 0xFFAB2E, () =>
        {
            pen.Fill(Blob("-1,-.3 1,-.3 .5,1.25 -.25,1.6"), 0x7A2440);
            pen.Fill(Oval(0, 1.5, .7, .62), 0xFF8F8A);
        });
        pen.Inlay(Blob("-1.7,-.1,.5 -.6,-1.1 .5,-1.1 1.45,-.2 0,.3"), 0xFFAB2E);
    }

    static void Tooth(Pen pen)
    {
        var tooth = Svg("M.24 .5l.28 .6l.3 -.8Z");
        pen.Grown(tooth, Eyes.Pupil, .12);
        pen.Fill(tooth, Palette.White);
        // The smile goes over the root of the tooth, so that the tooth seems to hang from it.
        pen.Line(Smile, Eyes.Pupil, LineWidth);
    }

    static void Grin(Pen pen)
    {
        // Six teeth whose roots follow the line below: its middle is at .6, just where the two
        // middle teeth meet. Change the curve and the teeth together.
        var teeth = Svg("M-3.6 -.2L-3 1.2 -2.4 .25ZM-2.4 .25L-1.8 1.55 -1.2 .5ZM-1.2 .5L-.6 1.75 0 .6Z"
            + "M0 .6L.6 1.75 1.2 .5ZM1.2 .5L1.8 1.55 2.4 .25ZM2.4 .25L3 1.2 3.6 -.2Z");
        pen.Grown(teeth, Eyes.Pupil, .12);
        pen.Fill(teeth, Palette.White);
        pen.Line(Svg("M-4.6 -.7Q0 1.9 4.6 -.7"), Eyes.Pupil, LineWidth);
    }

    static void Beak(Pen pen)
    {
        pen.Inlay(Blob("-1.6,0,.5 -.6,-.8 .5,-.8 1.35,-.1 0,1"), 0xFFAB2E);
        // The line where the closed bills meet; every other mood uses OpenBeak.
        pen.Line(Svg("M-1.4 .05Q0 .5 1.15 -.04"), 0x95632F, .22);
    }
}
