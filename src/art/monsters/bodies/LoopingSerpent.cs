namespace Quillmoor.Art;

/// <summary>Its body turns one loop, like a ribbon in a dance.</summary>
sealed class LoopingSerpent(Look look) : Serpent(look, (210, 272))
{
    const string Top = "354,288 308,298";

    static readonly Shape Rise = Ribbon(
        $"226,220 226,288 178,344 168,388 210,416 280,418 340,410 388,374 392,322 {Top} 284,336", 42, 42, 40, 36, 34, 32, 30, 28, 26, 25);

    static readonly Shape Fall = Ribbon($"{Top} 284,338 304,390 360,420 424,416", 26, 26, 25, 23, 18, 13);

    protected override void DrawTrunk()
    {
        Sprouts.Spines(Look, Head.Ring(338, 350, 168, 154), 40, 36);
        Pen.Solid(Rise, Look.Coat, () =>
        {
            DrawFlank();
            DrawBelly();
        });
        Tails.Draw(Look, (420, 410), .66, "taper", turn: -6);
        // It begins unseen on the top of the loop, and comes down in front of what rose.
        Pen.Limb(Fall, Look.Coat, (300, 314), (300, 338), inside: DrawFlank);
    }

    void DrawFlank() => Patterns.OnFlank(Look, Box(220, 250, 230, 210));
}
