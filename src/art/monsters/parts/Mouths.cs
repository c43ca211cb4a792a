namespace Quillmoor.Art;

/// <summary>Mouths and noses, in twentieths of a head's width around the middle of the upper lip.</summary>
static class Mouths
{
    const double LineWidth = .38;

    static readonly Shape Smile = Svg("M-1.05 0Q0 1.1 1.05 0");

    static readonly Dictionary<string, Action<Pen>> Kinds = new()
    {
        ["none"] = _ => { },
        ["cat"] = pen => pen.Line(Svg("M-1.15 .1Q-.6 .85 0 0Q.6 .85 1.15 .1"), Eyes.Pupil, LineWidth),
        ["smile"] = pen => pen.Line(Smile, Eyes.Pupil, LineWidth),
        ["flat"] = pen => pen.Line(Svg("M-.8 .2H.8"), Eyes.Pupil, LineWidth),
        ["o"] = pen => pen.Fill(Oval(0, .3, .42, .52), 0x7A2940),
        ["open"] = pen => Open(pen, fangs: false),
        ["fang"] = pen => Open(pen, fangs: true),
        ["tooth"] = Tooth,
        ["grin"] = Grin,
        ["beak"] = Beak,
    };

    public static void Draw(Look look, Knot middle, double headWidth, string usual)
    {
        using var place = look.Pen.At(middle, headWidth / 20);
        look.Recipe.OrPlain("mouth").Pick(Kinds, usual)(look.Pen);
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
        pen.Fill(Oval(0, 1.75, .85, .75), 0xFF8F8A);
        if (fangs) pen.Fill(Svg("M-.9 -.1l.3 .8l.3 -.8ZM.3 -.1l.3 .8l.3 -.8Z"), Palette.White);
    }

    static void Tooth(Pen pen)
    {
        var tooth = Svg("M.24 .5l.28 .6l.3 -.8Z");
        pen.Grown(tooth, Eyes.Pupil, .12);
        pen.Fill(tooth, Palette.White);
        pen.Line(Smile, Eyes.Pupil, LineWidth);
    }

    static void Grin(Pen pen)
    {
        var teeth = Svg("M-3.6 -.2L-3 1.2 -2.4 .25ZM-2.4 .25L-1.8 1.55 -1.2 .5ZM-1.2 .5L-.6 1.75 0 .6Z"
            + "M0 .6L.6 1.75 1.2 .5ZM1.2 .5L1.8 1.55 2.4 .25ZM2.4 .25L3 1.2 3.6 -.2Z");
        pen.Grown(teeth, Eyes.Pupil, .12);
        pen.Fill(teeth, Palette.White);
        pen.Line(Svg("M-4.6 -.7Q0 1.9 4.6 -.7"), Eyes.Pupil, LineWidth);
    }

    static void Beak(Pen pen)
    {
        pen.Inlay(Blob("-1.6,0,.5 -.6,-.8 .5,-.8 1.35,-.1 0,1"), 0xFFAB2E);
        pen.Line(Svg("M-1.4 .05Q0 .5 1.15 -.04"), 0x95632F, .22);
    }
}
