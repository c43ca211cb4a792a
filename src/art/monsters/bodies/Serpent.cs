namespace Quillmoor.Art;

/// <summary>Coils on the ground, and a raised neck.</summary>
sealed class Serpent(Look look) : Body(look)
{
    static readonly Shape Neck = Ribbon("262,372 296,322 280,262 234,214", 46, 48, 44, 42);
    static readonly Shape LowerCoil = Box(118, 372, 296, 82, 41), UpperCoil = Ribbon("190,352 226,374 290,376 346,352", 26, 35, 35, 28);

    public override Head Head { get; } = Head.Of(look, "bun", (222, 272), 216, 178);

    public override void Draw()
    {
        Wings.Pair(Look, (266, 304), 44, mayRise: false);
        if (Look.Recipe["tail"] is null) DrawPlainTail();
        else DrawTailWithEnd();
        Sprouts.Spines(Look, Head.Ring(270, 300, 150, 190), 66, 26);
        DrawCoil(LowerCoil);
        Pen.Solid(Oval(268, 348, 100, 32), Look.Coat.Shade(.7));
        DrawUnderHead(Neck, Look.Coat, () =>
        {
            Pen.Fill(Neck.At(-40, 10), Look.Belly);
            Pen.Line(Svg("M226 292q24 8 46 -6M236 320q22 10 50 0"), Look.Belly.Shade(1.2), 4);
        });
        DrawCoil(UpperCoil);
        DrawBehindHead();
        Collars.Draw(Look, (250, 280), .8);
        DrawHead();
        DrawFeatures(new Face(Drop: .07, Turn: .08));
    }

    void DrawPlainTail() => Pen.Solid(
        Ribbon("340,416 416,408 452,360 440,306 452,268", 32, 27, 19, 12, 4), Look.Coat, dip: Look.Tipped((440, 390), (450, 260)));

    void DrawTailWithEnd()
    {
        Tails.Draw(Look, (424, 372), .8, turn: -36);
        Pen.Solid(Ribbon("340,416 404,408 428,366", 32, 24, 12), Look.Coat);
    }

    void DrawCoil(Shape coil) => Pen.Solid(coil, Look.Coat, () =>
    {
        Patterns.OnFlank(Look, coil.At(-coil.Bounds.Width * .08, 0));
        Pen.Fill(coil.At(0, coil.Bounds.Height * .68), Look.Belly);
    });
}
