namespace Quillmoor.Art;

/// <summary>A big head on a pear, on two feet.</summary>
sealed class Biped(Look look) : Body(look)
{
    const double Spine = 260;

    static readonly Shape Trunk = Symmetric("0,262 64,308 92,376 61,431 0,446").At(Spine, 0);

    public override Head Head { get; } = Head.Of(look, "round", (250, 302), 256, 220);

    public override void Draw()
    {
        Wings.Pair(Look, (Spine, 310), 62, mayRise: false);
        if (Look.Recipe["cape"] is { } cape)
            Pen.Solid(Blob("200,280 330,280 386,350 420,428,.3 340,432 260,424 132,430,.3 156,350"), cape.KindAsColour(Look.Dye));
        Tails.Draw(Look, (330, 390));
        DrawBehindHead();
        Limbs.Feet(Look, (Spine + 3, Ground + 6), 49, 38);
        string farArm = Look.Recipe["holds"] is null ? "220,314 176,338 170,370" : "220,320 180,346 150,346";
        Pen.Solid(Ribbon(farArm, 19, 20, 19), Look.Coat, dip: Look.Dipped((190, 324), (160, 390)));
        DrawUnderHead(Trunk, Look.Body, () => Patterns.Belly(Look, Oval(252, 382, 60, 64)));
        Pen.Limb(Ribbon("302,316 344,338 350,370", 19, 20, 19), Look.Coat, (296, 312), (326, 326), Look.Dipped((330, 324), (356, 390)));
        Collars.Draw(Look, (252, 306), 1);
        DrawHead();
        DrawFeatures(new Face());
        Limbs.Held(Look, (146, 342));
    }
}
