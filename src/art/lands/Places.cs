namespace Quillmoor.Art;

/// <summary>The parts of a floor on which nothing grows, as there is water, or something was laid out.</summary>
static class Places
{
    /// <summary>The beach runs from one side of the land down to the other. In a battle, the sea lies behind everybody.</summary>
    public static Knot[] Beach(Landscape at) => at.Line(at.IsBattlefield
        ? "-.42,.072 -.26,.06 -.1,.066 .1,.054 .3,.046 .42,.048"
        : "-.42,.04 -.2,.075 -.05,.16 .04,.28 .14,.39 .28,.45 .42,.46");

    public static readonly string Ledge = "-.64,.92 -.42,.9 -.2,.8 -.08,.66 .05,.55 .2,.5 .3,.41 .42,.38 .64,.38";

    /// <summary>It lies in the lower corner, under a ledge. In a battle it is a stream between the two sides.</summary>
    public static Shape Pool(Landscape at) => at.IsBattlefield
        ? Blob(at.OnGround(
            "-.018,.02 -.008,.14 -.038,.28 -.018,.44 -.05,.62 -.036,.78 -.08,.89 -.22,.94 -.3,1.1 "
            + ".3,1.1 .24,.95 .1,.88 .054,.78 .026,.62 .046,.44 .01,.28 .032,.14 .018,.02"))
        : Landscape.Below(at.OnGround(Ledge), at.Depth(1.2));

    public static Shape Cove(Landscape at) => Beyond(at, Beach(at));

    /// <summary>It runs close to the horizon, behind everybody.</summary>
    public static Shape Brook(Landscape at) => Blob([
        .. at.Line("-.42,.046 -.3,.048 -.1,.02 .1,.03 .3,.012 .42,.016"),
        .. at.Line("-.42,.074 -.3,.08 -.1,.048 .1,.056 .3,.034 .42,.04").Reverse(),
    ]);

    public static Shape Everywhere(Landscape at) => Box(0, at.Horizon, at.Width, at.Depth(1) - at.Horizon);

    /// <summary>The sand of a match.</summary>
    public static Shape Ring(Landscape at) => Oval(at.Width / 2, at.Depth(.4), at.Width * .42, at.Across(.235));

    public static Shape Blanket(Landscape at) => OfBlanket(at, -1, 0, 1, 1);

    /// <summary>A part of it: from -1 to 1 across, and from 0 to 1 along. It lies on uneven ground.</summary>
    public static Shape OfBlanket(Landscape at, double left, double top, double right, double bottom)
    {
        Knot Place(double across, double along) =>
            (at.Width * (.5 + across * (.27 + .09 * along)), at.Depth(.15 + .67 * along + .007 * Math.Sin(across * 4 + along * 8)));
        double[] steps = [.. Enumerable.Range(0, 9).Select(step => step / 8.0)];
        return Blob([
            .. steps.Select(step => Place(double.Lerp(left, right, step), top)),
            .. steps.Select(step => Place(double.Lerp(right, left, step), bottom)),
        ]);
    }

    static Shape Beyond(Landscape at, Knot[] line)
    {
        double top = at.Horizon - 14 * at.Zoom;
        return Blob([.. line, new(line[^1].X, top, 0), new(line[0].X, top, 0)]);
    }
}
