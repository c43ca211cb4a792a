namespace Quillmoor.Art;

/// <summary>A big head on a pear, on two feet.</summary>
sealed class Biped : Body
{
    /// <summary>How it holds itself. The far arm, on the left, is the one that may hold something.</summary>
    /// <param name="Sits">It shows us the soles of its feet.</param>
    sealed record Stance(string FarArm = Hanging, string NearArm = Hanging, bool Sits = false);

    const double Spine = 260;

    /// <summary>The right arm from its shoulder to its hand. The left one mirrors it.</summary>
    const string
        Hanging = "42,316 84,338 90,370",
        Offering = "40,320 80,346 110,346",
        OnHip = "46,318 122,342 84,384",
        Raised = "44,320 110,314 148,250";

    static readonly Dictionary<string, Stance> Stances = new()
    {
        ["standing"] = new(),
        ["akimbo"] = new(FarArm: OnHip, NearArm: OnHip),
        ["waving"] = new(NearArm: Raised),
        ["raising"] = new(FarArm: Raised),
        ["cheering"] = new(FarArm: Raised, NearArm: Raised),
        ["sitting"] = new(Sits: true),
    };

    static readonly Shape Trunk = Symmetric("0,262 64,308 92,376 61,431 0,446").At(Spine, 0);

    readonly Stance stance;

    public Biped(Look look) : base(look)
    {
        stance = Pose.Pick(Stances, "standing");
        Head = Head.Of(look, "round", (250, 302), 256, 220);
    }

    public override Head Head { get; }

    public override void Draw()
    {
        Wings.Pair(Look, (Spine, 310), 62, mayRise: false);
        if (Look.Recipe["cape"] is { } cape)
            Pen.Solid(Blob("200,280 330,280 386,350 420,428,.3 340,432 260,424 132,430,.3 156,350"), cape.KindAsColour(Look.Dye));
        Tails.Draw(Look, (330, 390));
        using (WithHead()) DrawBehindHead();
        if (!stance.Sits) Limbs.Feet(Look, (Spine + 3, Ground + 6), 49, 38);
        string farArm = Look.Recipe["holds"] is not null && stance.FarArm != Raised ? Offering : stance.FarArm;
        var hand = DrawArm(farArm, -1);
        DrawUnderHead(Trunk, Look.Body, () => Patterns.Belly(Look, Oval(252, 382, 60, 64)));
        if (stance.Sits) DrawSoles();
        if (stance.NearArm != Raised) DrawArm(stance.NearArm, 1);
        Collars.Draw(Look, (252, 306), 1);
        using (WithHead())
        {
            DrawHead();
            DrawFeatures(new Face());
        }
        // A raised hand is in front of the cheek.
        if (stance.NearArm == Raised) DrawArm(stance.NearArm, 1);
        Limbs.Held(Look, hand);
    }

    /// <returns>Where its hand is.</returns>
    Knot DrawArm(string way, int side)
    {
        Knot[] arm = [.. Knot.ParseAll(way).Select(knot => new Knot(Spine + side * knot.X, knot.Y))];
        var (shoulder, elbow, hand) = (arm[0], arm[1], arm[2]);
        var dip = Look.Dipped(elbow, hand + (hand - elbow) * .5);
        if (side < 0) Pen.Solid(Ribbon(arm, 19, 20, 19), Look.Coat, dip: dip);
        else Pen.Limb(Ribbon(arm, 19, 20, 19), Look.Coat, shoulder, shoulder + (elbow - shoulder) * .5, dip);
        return hand;
    }

    void DrawSoles()
    {
        foreach (int side in BothSides)
        {
            Knot sole = (Spine - 6 + side * 74, Ground - 34);
            Pen.Solid(Oval(sole.X, sole.Y, 36, 42, side * 14), Look.Coat, () =>
                Pen.Fill(Oval(sole.X, sole.Y + 10, 17, 16), Look.Belly.Mix(0xFF9C8F, .35)), Look.Dipped(sole + (0, 20), sole + (0, -60)));
        }
    }
}
