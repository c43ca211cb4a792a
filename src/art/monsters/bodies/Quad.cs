namespace Quillmoor.Art;

/// <summary>Four legs, the head in front on the left. Longer legs and a neck make it look grown up.</summary>
sealed class Quad : Body
{
    /// <summary>
    /// How it holds itself. Each leg leads from its hip to its foot, in lengths of that leg: with one knot it stands, with two it is bent.
    /// </summary>
    /// <param name="Slope">By how many degrees the trunk climbs towards the chest.</param>
    /// <param name="Sits">Its hind legs are folded, and its rump is on the ground.</param>
    sealed record Stance(
        string NearFront = "0,1", string FarFront = "0,1", string NearHind = "0,1", string FarHind = "0,1",
        double Slope = 0, bool Sits = false, double HeadDown = 0);

    const double HalfLength = 122, HalfHeight = 74;

    static readonly Dictionary<string, Stance> Stances = new()
    {
        ["standing"] = new(NearFront: "-.1,1", FarFront: ".08,1", NearHind: ".1,1", FarHind: "-.08,1"),
        ["strolling"] = new(NearFront: "-.24,1", FarFront: "-.02,.5 .16,.82", NearHind: ".2,1", FarHind: "-.22,1"),
        ["pawing"] = new(NearFront: "-.36,.42 -.2,.76", FarFront: "-.12,1", Slope: 3),
        ["rearing"] = new(NearFront: "-.42,.24 -.36,.58", FarFront: "-.9,-.08 -1.12,.24", NearHind: ".06,1", FarHind: "-.34,1", Slope: 26),
        ["charging"] = new(NearFront: "-.3,1", FarFront: "-.7,.3 -.8,.7", NearHind: ".4,1", FarHind: "-.1,1", Slope: -14, HeadDown: 30),
        ["sitting"] = new(NearFront: "-.02,1", FarFront: "-.6,1", Slope: 44, Sits: true),
        ["lying"] = new(NearFront: "-.3,.66 -1.4,.7", FarFront: "-.6,.66 -1.9,.6", Sits: true),
    };

    readonly Stance stance;
    readonly Knot middle;
    readonly double legWidth;
    readonly bool hasNeck;

    public Quad(Look look) : base(look)
    {
        var legs = look.Recipe.OrPlain("legs");
        legWidth = legs.Has("stout") ? 30 : 23;
        stance = Pose.Pick(Stances, "standing");
        double standing = legs.KindAsNumber(64) + 48;
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(stance.Slope));
        double above = stance.Sits ? new Knot(HalfLength * sin, HalfHeight * cos).Length : standing + Math.Abs(sin) * 82;
        middle = (300, Ground - above);
        hasNeck = look.Recipe["neck"] is not null;
        var chin = hasNeck ? OnTrunk(-118, -52) : OnTrunk(-104, 8);
        Head = Head.Of(look, "round", chin + (0, stance.HeadDown), 236, 204);
    }

    public override Head Head { get; }

    public override void Draw()
    {
        Wings.Far(Look, OnTrunk(-10, -30));
        // Where it sits, the lowest of several tails lies on the ground.
        Tails.Draw(Look, OnTrunk(HalfLength * .84, -16), turn: stance.Sits ? (Look.Recipe.OrPlain("tail").Count(1) - 1) * -22 : 0);
        using (Pen.Leaning(middle, stance.Slope)) Sprouts.Spines(Look, Head.Ring(middle.X, middle.Y, 2 * HalfLength, 150), 24, 22);
        // The more one sees of a far leg, the less it is in the shadow of the trunk.
        DrawLegs(-42, stance.FarFront, 48, stance.FarHind, Ground - 10, Look.Coat.Shade(stance.Slope > 0 ? .45 : .8));
        DrawTrunk();
        if (stance.Sits) DrawHaunch();
        Wings.Near(Look, OnTrunk(26, -30));
        DrawLegs(-80, stance.NearFront, 82, stance.NearHind, Ground, Look.Coat);
        if (hasNeck) DrawNeck();
        using var head = WithHead();
        DrawBehindHead();
        Collars.Draw(Look, (Head.X + 12, Head.Bottom + 2), Head.Scale);
        DrawHead();
        DrawFeatures(new Face(Turn: .09));
    }

    /// <summary>A point beside the middle of the trunk, which leans as that does.</summary>
    Knot OnTrunk(double right, double down) => (middle + (right, down)).Turned(stance.Slope, middle);

    void DrawLegs(double front, string frontLeg, double hind, string hindLeg, double ground, Colour colour)
    {
        if (!stance.Sits) DrawLeg(OnTrunk(hind, 8), hindLeg, ground, legWidth * 1.04, colour);
        DrawLeg(OnTrunk(front, 12), frontLeg, ground, legWidth, colour);
    }

    void DrawLeg(Knot hip, string way, double ground, double halfWidth, Colour colour)
    {
        var knots = Array.ConvertAll(Knot.ParseAll(way), knot => hip + knot * (ground - hip.Y));
        // A short, stout leg would push its paw into the ground.
        if (knots is [var knee, var paw])
            Limbs.BentLeg(Look, hip, knee, paw with { Y = Math.Min(paw.Y, ground - halfWidth) }, halfWidth, colour);
        else Limbs.Leg(Look, hip, knots[0], halfWidth, colour);
    }

    /// <summary>A folded hind leg: the foot looks out in front of the thigh.</summary>
    void DrawHaunch()
    {
        Knot hip = (middle.X + 44, Ground - 50);
        Pen.Solid(Oval(hip.X - 58, Ground - 17, 36, 18), Look.Coat, dip: Look.Dipped(hip, (hip.X - 90, Ground)));
        Pen.Limb(Blob(hip + (-62, 14), hip + (-36, -36), hip + (14, -52), hip + (54, -14), hip + (44, 34), hip + (-8, 50)), Look.Body,
            hip + (52, -44), hip + (18, -12));
    }

    void DrawTrunk()
    {
        if (Look.Recipe["wool"] is { } wool)
        {
            DrawUnderHead(Cloud(0, -6, 134, 88, 12).At(middle.X, middle.Y, 1, stance.Slope), wool.KindAsColour(Palette.Cream));
            return;
        }
        DrawUnderHead(Oval(middle.X, middle.Y, HalfLength, HalfHeight, stance.Slope - 4), Look.Body, () =>
        {
            using var trunk = Pen.Leaning(middle, stance.Slope);
            Patterns.OnFlank(Look, Oval(middle.X, middle.Y, HalfLength, HalfHeight, -4));
            Pen.Fill(Oval(middle.X - 10, middle.Y + 76, 110, 40), Look.Belly, blur: 7);
        });
    }

    void DrawNeck()
    {
        var neck = Ribbon([OnTrunk(-62, 6), OnTrunk(-84, -40), (Head.X + 16, Head.Y + 20)], 54, 46, 40);
        Pen.Limb(neck, Look.Coat, OnTrunk(-56, 0), OnTrunk(-80, -60), inside: () =>
        {
            Pen.Fill(neck.At(-52, 16), Look.Belly, blur: 3);
            DrawShadowOfHead();
        });
    }
}
