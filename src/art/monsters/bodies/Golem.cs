/*
 * Draws a block whose left arm goes behind the body and whose right arm goes in front; the order
 * of the calls in Draw decides that.
 */
namespace Quillmoor.Art;

/// <summary>One block with heavy arms, which hang or are raised.</summary>
sealed class Golem(Look look) : Body(look)
{
    public override Head Head { get; } = Head.Of(look, "block", (Middle, 416), 262, 268);

    public override void Draw()
    {
        DrawBehindHead();
        DrawArm(-1);
        Limbs.Feet(Look, (Middle, Ground + 4), Head.Width * .24, 50);
        DrawHead(() => Patterns.OnFlank(Look, Head.Outline));
        DrawArm(1);
        DrawFeatures(new Face(Drop: .02, Size: Math.Min(1.1, 240 / Head.Width)));
        Collars.Draw(Look, Head.Point(-.04, .28), 1.25);
    }

    void DrawArm(int side)
    {
        double size = Look.Recipe.OrPlain("fists").Size;
        bool raised = Limbs.IsRaised(Look, side);
        // The space down to the ground is divided by the size because the pen scales it again. So
        // a big fist still ends above the ground, at size 1 by at least 13.
        Knot fist = raised ? (72, -60) : (46, Math.Min(100, (Ground - Head.Y - 24) / size - 46));
        using var shoulder = Pen.Stretched(Head.X + side * Head.Width * .44, Head.Y + 16, side * size, size);
        Pen.Solid(Ribbon([(0, 0), raised ? (56, 2) : (38, 30), fist], 27, 27, 31), Look.Coat);
        Pen.Solid(Oval(fist.X, fist.Y, 44, 41), Look.Coat, dip: Look.Dipped(fist * .7, fist * 1.9));
    }
}
