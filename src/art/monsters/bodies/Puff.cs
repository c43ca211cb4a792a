/*
 * Draws a ball from back to front, with wings, tail, flippers and the reaching arm before the
 * head, which covers their roots.
 */
namespace Quillmoor.Art;

/// <summary>A ball: the head is the body.</summary>
sealed class Puff(Look look) : Body(look)
{
    public override Head Head { get; } = Head.Of(look, "bun", (Middle, 430), 300, 262);

    public override void Draw()
    {
        Wings.Pair(Look, Head.Point(0, -.02), Head.Width * .4);
        Tails.Draw(Look, Head.Point(.42, .24));
        DrawBehindHead();
        if (Look.Recipe["wings"] is null) Limbs.Flippers(Look, Head, .2, 1);
        // Reach and Held share this point, so the arm, drawn behind the ball, and what it holds,
        // drawn last, meet.
        var hand = Head.Point(-.58, Limbs.IsRaised(Look, -1) ? -.03 : .22);
        Limbs.Reach(Look, Head.Point(-.34, .2), hand);
        Limbs.Feet(Look, (Middle, Ground + 4), Head.Width * .2, 41);
        DrawHead(() => Patterns.Belly(Look, Oval(Head.X - 12, Head.Y + Head.Height * .3, Head.Width * .33, Head.Height * .23)));
        DrawFeatures(new Face(Drop: .02));
        Collars.Draw(Look, Head.Point(-.05, .32), 1.15);
        Limbs.Held(Look, hand);
    }
}
