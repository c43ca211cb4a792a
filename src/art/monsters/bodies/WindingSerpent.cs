/*
 * Draws the trunk that Serpent.Draw asks for between the wings and the head. With a tail in the
 * recipe the body stops blunt and the tail is drawn first, under its end; without one the body
 * itself tapers to a thin end.
 */
namespace Quillmoor.Art;

/// <summary>It rears up under the head, lies down, arches once more and ends in the tail.</summary>
sealed class WindingSerpent(Look look) : Serpent(look, (210, 272))
{
    const string Front = "226,220 226,288 176,346 166,396 216,416 270,392 298,340 342,320 380,354 392,402";

    static readonly Shape PlainBody = Ribbon($"{Front} 428,426 464,398 464,344", 42, 42, 40, 35, 29, 23, 15, 5);
    static readonly Shape BluntBody = Ribbon($"{Front} 422,426 446,404", 42, 42, 40, 35, 30, 25, 19, 12);

    protected override void DrawTrunk()
    {
        if (HasTailEnd) Tails.Draw(Look, (436, 414), .66, turn: -32);
        Sprouts.Spines(Look, Head.Ring(338, 372, 130, 150), 20, 34);
        Pen.Solid(HasTailEnd ? BluntBody : PlainBody, Look.Coat, () =>
        {
            Patterns.OnFlank(Look, Box(190, 270, 250, 190));
            DrawBelly();
        }, HasTailEnd ? null : Look.Tipped((410, 420), (470, 340)));
    }
}
