/*
 * Draws a swimmer whose whole body is its head: the constructor picks an outline, moves it from
 * the origin to its place and hands it to Head, so that DrawHead paints the body and the face sits
 * on its left. Draw works from the far side to the near one: far wing, tail, spines and far fin go
 * first, and the body then covers their roots.
 */
namespace Quillmoor.Art;

/// <summary>One drop of a body that swims in the air: long like a whale, or round like a goldfish.</summary>
sealed class Finned : Body
{
    const double Spine = 240, Level = 292;

    static readonly Dictionary<string, (Shape Outline, Knot TailRoot)> Builds = new()
    {
        ["long"] = (Blob("-178,14 -160,-54 -104,-104 -20,-118 66,-94 138,-52 196,-40,.8 204,-10,.8 160,32 92,78 6,110 -92,104 -154,70"),
            (178, -34)),
        ["round"] = (Blob("-174,6 -140,-84 -40,-126 64,-90 128,-20,.8 128,20,.8 64,92 -40,124 -138,90"), (116, 0)),
    };

    static readonly Shape Fin = Blob("-6,-6 33,-12 75,29 90,88,.3 48,77 2,38");

    readonly Shape outline;
    readonly Knot tailRoot;

    public Finned(Look look) : base(look)
    {
        var build = look.Recipe.OrPlain("build").Pick(Builds, "long");
        outline = build.Outline.At(Spine, Level);
        // The root moves with the outline: for the long build (178, −34) becomes (418, 258).
        tailRoot = build.TailRoot + (Spine, Level);
        Head = new Head(Spine - 56, Level - 2, 232, 200, outline);
    }

    public override Head Head { get; }

    protected override bool Floats => true;

    public override (Knot Middle, double Side) Portrait => (Head.Point(.08, -.14), Head.Width * 1.5);

    public override void Draw()
    {
        double finSize = Look.Recipe.OrPlain("fins").Size;
        Wings.Far(Look, (Spine + 50, Level - 70));
        Tails.Draw(Look, tailRoot, usual: "fluke");
        Sprouts.Spines(Look, Head.Ring(Spine, Level, 290, 226), 24, 20);
        // A negative width mirrors the far fin. Its size is fixed, while the near one grows with
        // the recipe's fins.
        Pen.Solid(Fin.Stretched(Spine - 100, Level + 62, -.8, .8), Look.Coat.Shade(.8));
        DrawHead(() =>
        {
            Patterns.Belly(Look, Blob("-200,46 -130,52 -40,64 60,54 130,14 200,-16 220,60 80,150 -120,150").At(Spine, Level));
            Pen.Line(Svg("M-92 84q6 18 28 28M-46 86q6 18 28 22M0 86q6 14 26 18").At(Spine, Level), Look.Belly.Shade(1.1).Faded(.6), 5);
            Patterns.OnFlank(Look, outline);
        });
        Wings.Near(Look, (Spine + 76, Level - 44));
        using (Pen.At(Spine + 38, Level + 50, finSize * .92)) Pen.Solid(Fin, Look.Coat, dip: Look.Dipped((30, 20), (110, 110)));
        new Face(Drop: .05, Turn: .07, Size: 1.04, Mouth: "smile").Draw(Look, Head);
        // Taken from the outline, the hat's height fits either build.
        Hats.Draw(Look, (Spine - 30, outline.Bounds.Top + 4), 1);
        Collars.Draw(Look, (Spine - 66, Level + 68), 1);
    }
}
