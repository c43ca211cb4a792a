namespace Quillmoor.Art;

/// <summary>Four legs, the head in front on the left. Longer legs and a neck make it look grown up.</summary>
sealed class Quad : Body
{
    const double Spine = 300, HalfLength = 122;

    readonly double backbone, legWidth;
    readonly bool hasNeck;

    public Quad(Look look) : base(look)
    {
        var legs = look.Recipe.OrPlain("legs");
        backbone = Ground - legs.KindAsNumber(64) - 48;
        legWidth = legs.Has("stout") ? 30 : 23;
        hasNeck = look.Recipe["neck"] is not null;
        Head = Head.Of(look, "round", hasNeck ? (182, backbone - 52) : (196, backbone + 8), 236, 204);
    }

    public override Head Head { get; }

    public override void Draw()
    {
        Wings.Far(Look, (Spine - 10, backbone - 30));
        Tails.Draw(Look, (Spine + HalfLength * .84, backbone - 16));
        Sprouts.Spines(Look, Head.Ring(Spine, backbone, 2 * HalfLength, 150), 24, 22);
        DrawLegs(Spine - 42, Spine + 48, Ground - 10, Look.Coat.Shade(.8));
        DrawTrunk();
        Wings.Near(Look, (Spine + 26, backbone - 30));
        DrawLegs(Spine - 80, Spine + 82, Ground, Look.Coat);
        if (hasNeck) DrawNeck();
        DrawBehindHead();
        Collars.Draw(Look, (Head.X + 12, Head.Bottom + 2), Head.Scale);
        DrawHead();
        DrawFeatures(new Face(Turn: .09));
    }

    void DrawLegs(double front, double hind, double ground, Colour colour)
    {
        Limbs.Leg(Look, hind, backbone + 8, ground, legWidth * 1.04, colour);
        Limbs.Leg(Look, front, backbone + 12, ground, legWidth, colour);
    }

    void DrawTrunk()
    {
        if (Look.Recipe["wool"] is { } wool)
        {
            DrawUnderHead(Cloud(Spine, backbone - 6, 134, 88, 12), wool.KindAsColour(Palette.Cream));
            return;
        }
        var trunk = Oval(Spine, backbone, HalfLength, 74, -4);
        DrawUnderHead(trunk, Look.Body, () =>
        {
            Patterns.OnFlank(Look, trunk);
            Pen.Fill(Oval(Spine - 10, backbone + 76, 110, 40), Look.Belly, blur: 7);
        });
    }

    void DrawNeck()
    {
        var neck = Ribbon([(Spine - 62, backbone + 6), (Spine - 84, backbone - 40), (Head.X + 16, Head.Y + 20)], 54, 46, 40);
        Pen.Limb(neck, Look.Coat, (Spine - 48, backbone + 20), (Spine - 76, backbone - 40), inside: () =>
        {
            Pen.Fill(neck.At(-52, 16), Look.Belly, blur: 3);
            DrawShadowOfHead();
        });
    }
}
