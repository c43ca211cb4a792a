/*
 * Draws a floating dragon in layers, from back to front. Places on the body come from Trunk.Point,
 * so the tail, ridge, belly and stars follow one curve. Draw lays down the tail, ridge and far arm
 * first, then the trunk over their roots, then the near arm and the head. That order is what hides
 * the joints.
 */
namespace Quillmoor.Art;

/// <summary>A great one that floats: its body hangs below the head like a crescent moon, and one hand holds a quill.</summary>
sealed class Dragon(Look look) : Body(look)
{
    static readonly LongBody Trunk = new(
        "206,200 186,246 196,302 226,346 270,378 322,388 374,376 418,344 448,296 458,240 446,190 434,156 438,122",
        44, 54, 60, 62, 60, 56, 50, 44, 37, 30, 23, 17, 13);

    static readonly Shape NearArm = Ribbon("274,300 262,340 232,352", 24, 19, 17);

    /// <summary>
    /// Static fields get their values from top to bottom, so these two must stay above FarArm,
    /// which is built from them.
    /// </summary>
    static readonly Knot Shoulder = (168, 330), Hand = (96, 398);

    static readonly Shape FarArm = Ribbon([Shoulder, (128, 372), Hand], 22, 18, 16);

    static readonly Shape Fingers = Circle(4, 0, 18) + Circle(-10, -9, 9) + Circle(-13, 4, 9) + Circle(-6, 15, 9);

    public override Head Head { get; } = Head.Of(look, "fox", (200, 280), 212, 176);

    /// <summary>With its antlers.</summary>
    public override (Knot Middle, double Side) Portrait => (Head.Point(.03, -.2), Head.Width * 1.5);

    protected override bool Floats => true;

    Colour Mane => Look.Recipe.OrPlain("mane").ColourOr(Look.Dye);

    public override void Draw()
    {
        var tail = Trunk.Point(.98, 0);
        Tails.Draw(Look, tail, turn: -62);
        DrawRidge();
        DrawQuill();
        Pen.Solid(Trunk.Outline, Look.Coat, () =>
        {
            Trunk.DrawBelly(Look, .8, plates: 12);
            DrawStars();
            DrawShadowOfHead();
        }, Look.Tipped((450, 250), (430, 60)));
        // The tuft covers the seam between tail and trunk, so it comes after both.
        Pen.Solid(Cloud(tail.X, tail.Y, 30, 22, 7, .8), Mane);
        Pen.Limb(NearArm, Look.Coat, (272, 304), (258, 336), Look.Dipped((262, 320), (226, 356)));
        using var head = WithHead();
        DrawBehindHead();
        Collars.Draw(Look, (206, 290), 1);
        DrawHead();
        DrawFeatures(new Face(Drop: .07, Turn: .08));
    }

    void DrawQuill()
    {
        Pen.Solid(FarArm, Look.Coat, dip: Look.Dipped(Shoulder, Hand));
        // The feather goes between arm and fingers, so that the hand closes around it.
        Toys.All["feather"].Join(Pen, Hand + (-15, -41), 150, -56, Look.SecondDye.Lit(.5));
        Pen.Solid(Fingers.At(Hand.X, Hand.Y), Look.Coat.Mix(Look.Dye, .6));
    }

    /// <summary>The mane goes on along the back.</summary>
    void DrawRidge()
    {
        var tufts = Enumerable.Range(0, 15).Select(tuft =>
        {
            // The tufts run from .1 to .8 along the back and shrink from 27 to 13.
            var place = Trunk.Point(.1 + tuft * .05, -1);
            return Circle(place.X, place.Y, 27 - tuft);
        });
        Pen.Solid(tufts.Aggregate((all, next) => all + next), Mane);
    }

    void DrawStars()
    {
        foreach (int star in Enumerable.Range(0, 7))
        {
            // Even stars lie at −.5 and odd ones at −.1, which makes a zigzag nearer the back.
            var place = Trunk.Point(.34 + star * .07, star % 2 * .4 - .5);
            Pen.Fill(Motifs.Spark.At(place.X, place.Y, 17 - star), Look.SecondDye);
        }
    }
}
