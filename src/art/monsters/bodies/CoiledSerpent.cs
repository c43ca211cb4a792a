namespace Quillmoor.Art;

/// <summary>It lies on its own coils, and rests its chin on them or rears up.</summary>
sealed class CoiledSerpent(Look look, bool rears) : Serpent(look, rears ? (214, 262) : (232, 366))
{
    const string Front = "130,424 200,436 280,431 356,416";

    static readonly LongBody Neck = new("218,200 204,262 216,322 262,366", 40, 42, 50, 56);
    static readonly Shape UpperCoil = Oval(254, 362, 112, 44), LowerCoil = Oval(262, 398, 154, 50);
    static readonly Shape PlainEnd = Ribbon($"{Front} 420,388 452,346 446,302", 2, 14, 20, 22, 19, 13, 5);
    static readonly Shape BluntEnd = Ribbon($"{Front} 412,394", 2, 14, 20, 20, 12);

    protected override void DrawTrunk()
    {
        if (HasTailEnd) Tails.Draw(Look, (406, 400), .7, turn: -14);
        Sprouts.Spines(Look, Head.Ring(280, 372, 200, 100), 46, 30);
        Pen.Solid(LowerCoil, Look.Coat, DrawFlank);
        DrawUnderHead(UpperCoil, Look.Coat, DrawFlank);
        if (rears) Pen.Limb(Neck.Outline, Look.Coat, (250, 404), (238, 350), inside: DrawThroat);
        Pen.Solid(HasTailEnd ? BluntEnd : PlainEnd, Look.Coat, DrawFlank, HasTailEnd ? null : Look.Tipped((400, 400), (456, 310)));
    }

    void DrawThroat()
    {
        Neck.DrawBelly(Look, end: 1, plates: 5);
        DrawShadowOfHead();
    }

    void DrawFlank() => Patterns.OnFlank(Look, LowerCoil);
}
