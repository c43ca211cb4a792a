/*
 * Holds shapes that are built once and shared by many drawings, which place and scale them with
 * At. Each is written as knots of x, y and an optional smoothness, with y downwards, so tips that
 * point up have negative y. Changing a knot changes every picture that uses the shape.
 */
namespace Quillmoor.Art;

/// <summary>Small shapes that turn up everywhere, about one unit large.</summary>
static class Motifs
{
    // These stand on the origin and point up.
    public static readonly Shape Leaf = Blob("-.12,.12 -.42,-.28 -.4,-.66 .02,-1.1,0 .42,-.62 .4,-.26 .14,.12");
    public static readonly Shape Flame = Blob("-.3,.08 -.46,-.3 -.22,-.66,.6 -.1,-1.08,0 .16,-.78 .2,-.6,.4 .34,-.72,0 .46,-.3 .3,.08");
    /// <summary>
    /// Smoothness 0 at all five knots makes each of them a corner.
    /// </summary>
    public static readonly Shape Crystal = Blob("-.3,.1,0 -.34,-.52,0 0,-1,0 .34,-.6,0 .28,.1,0");
    public static readonly Shape Petal = Blob("-.2,.1 -.34,-.4 -.36,-.78 -.05,-1.04 .3,-.8 .34,-.36 .2,.1");
    public static readonly Shape Grass = Blob("-.3,.1,.2 -.5,-.5 -.72,-.9,0 -.16,-.5,.3 .04,-1.1,0 .2,-.5,.3 .7,-.8,0 .42,-.3 .3,.1,.2");

    public static readonly Shape Blades = Blob("-.24,.04,0 -.8,-.62,0 -.14,-.2,.2 -.06,-1,0 .1,-.2,.2 .7,-.76,0 .26,.04,0");

    // These lie around the origin.
    public static readonly Shape Daub =
        Blob("-1,-.1,.2 -.72,-.5 -.2,-.32 .3,-.6 .8,-.4,.3 1,.14,.1 .7,.2 .74,.5,.2 .1,.42 -.3,.7 -.66,.4,.2 -.7,.16");
    public static readonly Shape Drop = Symmetric("0,-.7,.1 .26,-.26 .44,.18 .31,.5 0,.62");
    public static readonly Shape Spark = Symmetric("0,-.8,0 .16,-.16,.3 .8,0,0 .16,.16,.3 0,.8,0");
    /// <summary>
    /// The knots run down the outer side and return through the hollow; the two with smoothness 0
    /// are the tips of the horns.
    /// </summary>
    public static readonly Shape Moon = Blob(".1,-.6,0 -.4,-.4 -.6,.05 -.3,.5 .2,.56 .5,.3,0 .08,.2 -.12,-.16");
    public static readonly Shape Heart = Symmetric("0,-.26,0 .26,-.48 .52,-.24 .38,.16 0,.52,.2");
    /// <summary>
    /// Exactly one unit high, from -.5 to .5, so a scale of 1.7 makes it reach .85 up and down.
    /// </summary>
    public static readonly Shape Bolt = Blob(".1,-.5,.2 -.33,.08,.2 -.06,.1,.2 -.13,.5,.2 .33,-.1,.2 .06,-.12,.2");
    /// <summary>
    /// Widest at y .1, below the middle, which makes the lower end the blunter one.
    /// </summary>
    public static readonly Shape Egg = Symmetric("0,-.5 .27,-.27 .385,.1 .25,.405 0,.5");
    public static readonly Shape Paw =
        Oval(0, .26, .42, .34) + Oval(-.5, -.2, .17, .22) + Oval(0, -.42, .17, .22) + Oval(.5, -.2, .17, .22);
}
