using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>Legs, feet, and the hand that holds something.</summary>
static class Limbs
{
    /// <summary>The toys that are held upright by their lower end.</summary>
    static readonly HashSet<string> Poles = ["sword", "wand", "staff", "mallet", "spade", "trident", "leaf", "spoon", "dipper", "reed"];

    /// <summary>A leg that stands. Its foot is flat on the ground, also where it has made a step.</summary>
    public static void Leg(Look look, Knot hip, Knot foot, double halfWidth, Colour colour)
    {
        double length = foot.Y - hip.Y, ankle = length - halfWidth * .38;
        var outline = Blob(
            (-.8, 0), (-.86, length / 2), (-1.12, ankle), (-.7, length), (.5, length), (.95, ankle), (.84, length / 2), (.9, 0));
        var stance = new SKMatrix((float)halfWidth, (float)((foot.X - hip.X) / length), (float)hip.X, 0, 1, (float)hip.Y, 0, 0, 1);
        look.Pen.Limb(outline.Transformed(stance), colour, hip + (0, 4), hip + (0, Math.Min(44, length * .5)),
            look.Dipped(hip + (foot - hip) * .45, foot + (0, 8)), isLeg: true);
    }

    /// <summary>A leg that doesn't stand: it is bent in its knee, and ends in a round paw.</summary>
    public static void BentLeg(Look look, Knot hip, Knot knee, Knot paw, double halfWidth, Colour colour) =>
        look.Pen.Limb(Ribbon([hip, knee, paw], halfWidth, halfWidth * .94, halfWidth * .9) + Circle(paw.X, paw.Y, halfWidth * 1.02), colour,
            hip, hip + (knee - hip) * .7, look.Dipped(knee, paw + (paw - knee) * .3), isLeg: true);

    /// <summary>Two feet whose soles touch a line.</summary>
    public static void Feet(Look look, Knot between, double gap, double halfLength)
    {
        double halfHeight = halfLength * .6, y = between.Y - halfHeight;
        foreach (int side in BothSides)
            look.Pen.Solid(Oval(between.X + side * gap, y + side, halfLength + side, halfHeight), look.Coat,
                dip: look.Dipped((0, y - halfHeight * 1.2), (0, between.Y)), isLeg: true);
    }

    /// <summary>Whether the arm on this side is up: the left one, which may hold something, the right one, or both.</summary>
    public static bool IsRaised(Look look, int side)
    {
        var pose = look.Recipe.OrPlain("pose");
        bool left = pose.Has("raising"), right = pose.Has("waving"), both = pose.Has("cheering");
        return both || (side < 0 ? left : right);
    }

    /// <summary>The sides on which an arm or a wing holds nothing. What a monster holds, it holds on the left.</summary>
    public static IEnumerable<int> FreeSides(Look look) => look.Recipe["holds"] is null ? BothSides : [1];

    /// <summary>Little arms at both sides of a round body. The one that holds something is a <see cref="Reach"/>.</summary>
    public static void Flippers(Look look, Head body, double down, double size)
    {
        foreach (int side in FreeSides(look))
        {
            bool raised = IsRaised(look, side);
            using (look.Pen.At(body.Point(side * (raised ? .53 : .5), raised ? down - .16 : down), size, side * (raised ? 46 : -34)))
                look.Pen.Solid(Oval(0, 0, 21, raised ? 42 : 35), look.Coat);
        }
    }

    /// <summary>The arm that holds something out from behind a round body.</summary>
    public static void Reach(Look look, Knot shoulder, Knot hand)
    {
        if (look.Recipe["holds"] is null) return;
        var elbow = (shoulder + hand) * .5 + (0, 5);
        look.Pen.Solid(Ribbon([shoulder, elbow, hand], 18, 18, 16), look.Coat, dip: look.Dipped(shoulder, hand + (hand - elbow)));
    }

    /// <summary>The toy that the recipe names, with a paw on it.</summary>
    public static void Held(Look look, Knot hand)
    {
        if (look.Recipe["holds"] is null) return;
        HeldToy(look, hand);
        look.Pen.Solid(Circle(hand.X, hand.Y, 19), look.Coat.Mix(look.Dye, .25));
    }

    /// <summary>The toy alone, for whoever has no paw to lay on it.</summary>
    public static void HeldToy(Look look, Knot hand)
    {
        if (look.Recipe["holds"] is not { } wish) return;
        var toy = wish.Pick(Toys.All);
        using var grip = look.Pen.At(hand);
        if (Poles.Contains(wish.Kind())) toy.Join(look.Pen, Knot.Around(-20, 72) - (2, 6), 260 * wish.Size, -20, wish.Colour("color"));
        else toy.Join(look.Pen, (-28, -10), 132 * wish.Size, -8, wish.Colour("color"));
    }
}
