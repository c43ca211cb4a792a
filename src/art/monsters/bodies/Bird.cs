namespace Quillmoor.Art;

/// <summary>An egg with a beak. Its wings are folded, raised, or spread to soar.</summary>
sealed class Bird(Look look) : Body(look)
{
    const string Folded = "folded";

    static readonly Shape Wing = Blob("-17,0 10,-26 35,2 42,53 29,114,.35 13,95,.7 2,100,.4 -8,74,.7 -17,72,.4 -22,35");
    static readonly Shape Foot = Blob("-34,28,.5 -22,12 0,2 22,12 34,28,.5 12,24,.4 0,34,.5 -12,24,.4");

    static readonly Dictionary<string, Action<Look>> OpenWings = new()
    {
        ["raised"] = look => look.Pen.Solid(Wing.At(-6, 0, 1.1, -108), look.Coat, dip: look.Tipped((0, 0), (110, -30))),
        ["soaring"] = look => look.Pen.Solid(Wings.Feathered.At(-6, -10, 1.12, -8), look.Coat,
            () => look.Pen.Line(Wings.Quills.At(-6, -10, 1.12, -8), look.Coat.Ink.Faded(.22), 5), look.Tipped((30, -10), (150, -120))),
    };

    public override Head Head { get; } = Head.Of(look, "egg", (Middle, 434), 244, 282);

    public override (Knot Middle, double Side) Portrait => (Head.Point(0, -.14), Head.Height * 1.16);

    public override void Draw()
    {
        bool folded = Pose.Kind(Folded) == Folded;
        Tails.Draw(Look, Head.Point(.34, .34), usual: "feathers", turn: folded ? 0 : 8);
        if (!folded) AtShoulders(Limbs.FreeSides(Look), () => Pose.Pick(OpenWings)(Look));
        DrawBehindHead();
        foreach (int side in BothSides) Pen.Solid(Foot.At(Middle + side * 48, Ground - 30), 0xFF9D2E, isLeg: true);
        DrawHead(() =>
        {
            Patterns.Belly(Look, Oval(Head.X - 12, Head.Y + Head.Height * .26, Head.Width * .355, Head.Height * .27));
            Patterns.OnFlank(Look, Head.Outline);
        });
        if (folded) AtShoulders(Limbs.FreeSides(Look), () => DrawWing(.92, -14));
        DrawFeatures(new Face(Drop: -.11, Size: 1.02, Mouth: "beak"));
        Collars.Draw(Look, Head.Point(-.04, .13), 1.15);
        if (Look.Recipe["holds"] is null) return;
        // The tip of its other wing lies on what it holds.
        Limbs.HeldToy(Look, Head.Point(-.65, .23));
        AtShoulders([-1], () => DrawWing(.8, -50));
    }

    void DrawWing(double size, double turn) => Pen.Solid(Wing.At(4, 14, size, turn), Look.Coat, dip: Look.Dipped((0, 30), (30, 130)));

    void AtShoulders(IEnumerable<int> sides, Action drawRight)
    {
        foreach (int side in sides)
            using (Pen.Stretched(Head.X + side * Head.Width * .42, Head.Y + 6, side, 1))
                drawRight();
    }
}
