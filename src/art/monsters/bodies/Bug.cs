namespace Quillmoor.Art;

/// <summary>A head with feelers, and a plump hind part on little legs.</summary>
sealed class Bug(Look look) : Body(look)
{
    static readonly Shape Abdomen = Blob("196,352 240,292 318,276 394,310 426,362,.6 386,412 306,430 232,412");

    public override Head Head { get; } = Head.Of(look, "bun", (208, 366), 216, 190);

    public override (Knot Middle, double Side) Portrait => (Head.Point(.16, -.12), Head.Width * 1.56);

    public override void Draw()
    {
        // Leaning back, it leaves sky between itself and the big head.
        Wings.Far(Look, (322, 290), turn: -34);
        Tails.Draw(Look, (412, 356), .8);
        foreach (double x in Spread(3, 56)) Pen.Solid(Ribbon("0,390 8,422 -4,446", 11, 10).At(300 + x, 0), Look.Body.Shade(1.3), isLeg: true);
        DrawUnderHead(Abdomen, Look.Body, () => Patterns.OnFlank(Look, Abdomen));
        Wings.Near(Look, (330, 296));
        using var head = WithHead();
        DrawBehindHead();
        Antlers.Feelers(Look, Head, usual: "ball");
        Knot hand = (122, 388);
        if (Look.Recipe["holds"] is not null) Limbs.BentLeg(Look, (272, 368), (186, 405), hand, 18, Look.Coat);
        Collars.Draw(Look, (212, 368), .85);
        DrawHead();
        DrawFeatures(new Face(Drop: .07, Turn: .08));
        Limbs.Held(Look, hand);
    }
}
