namespace Quillmoor.Art;

/// <summary>One long body: it rears up under the head, lies down, arches once more and ends in the tail.</summary>
sealed class Serpent(Look look) : Body(look)
{
    const string Front = "226,220 226,288 176,346 166,396 216,416 270,392 298,340 342,320 380,354 392,402";

    static readonly Shape PlainBody = Ribbon($"{Front} 428,426 464,398 464,344", 42, 42, 40, 35, 29, 23, 15, 5);
    static readonly Shape BluntBody = Ribbon($"{Front} 422,426 446,404", 42, 42, 40, 35, 30, 25, 19, 12);
    static readonly Shape Belly = Ribbon("196,240 190,288 138,342 130,410 208,452 290,426", 30, 30, 28, 26, 22, 4);
    static readonly Shape BellyPlates =
        Svg("M172 292q18 18 44 16M140 334q18 18 44 16M126 388q22 8 40-2M164 440q14-8 18-22M222 454q4-14 0-24");

    public override Head Head { get; } = Head.Of(look, "bun", (210, 272), 216, 178);

    public override void Draw()
    {
        bool hasTailEnd = Look.Recipe["tail"] is not null;
        Wings.Pair(Look, (246, 304), 44, mayRise: false);
        if (hasTailEnd) Tails.Draw(Look, (436, 414), .66, turn: -32);
        Sprouts.Spines(Look, Head.Ring(338, 372, 130, 150), 20, 34);
        DrawBody(hasTailEnd ? BluntBody : PlainBody, hasTailEnd ? null : Look.Tipped((410, 420), (470, 340)));
        DrawBehindHead();
        Collars.Draw(Look, (222, 284), .8);
        DrawHead();
        DrawFeatures(new Face(Drop: .07, Turn: .08));
    }

    void DrawBody(Shape body, Dip? dip) => Pen.Solid(body, Look.Coat, () =>
    {
        Patterns.OnFlank(Look, Box(190, 270, 250, 190));
        Pen.Fill(Belly, Look.Belly);
        Pen.Line(BellyPlates, Look.Belly.Shade(1.2), 4);
        DrawShadowOfHead();
    }, dip: dip);
}
