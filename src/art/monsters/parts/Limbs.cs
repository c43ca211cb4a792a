namespace Quillmoor.Art;

/// <summary>Legs, feet, and the hand that holds something.</summary>
static class Limbs
{
    /// <summary>The toys that are held upright by their lower end.</summary>
    static readonly HashSet<string> Poles = ["sword", "wand", "staff", "mallet", "spade", "trident", "leaf"];

    public static void Leg(Look look, double x, double top, double ground, double halfWidth, Colour colour)
    {
        double length = ground - top, ankle = length - halfWidth * .38;
        var outline = Blob(
            (-.8, 0), (-.86, length / 2), (-1.12, ankle), (-.7, length), (.5, length), (.95, ankle), (.84, length / 2), (.9, 0));
        look.Pen.Limb(outline.Stretched(x, top, halfWidth, 1), colour, (x, top + 4), (x, top + Math.Min(44, length * .5)),
            look.Dipped((x, top + length * .45), (x, ground + 8)));
    }

    /// <summary>Two feet whose soles touch a line.</summary>
    public static void Feet(Look look, Knot between, double gap, double halfLength)
    {
        double halfHeight = halfLength * .6, y = between.Y - halfHeight;
        foreach (int side in BothSides)
            look.Pen.Solid(Oval(between.X + side * gap, y + side, halfLength + side, halfHeight), look.Coat,
                dip: look.Dipped((0, y - halfHeight * 1.2), (0, between.Y)));
    }

    /// <summary>Little arms at both sides of a round body.</summary>
    public static void Flippers(Look look, Head body, double down, double size)
    {
        foreach (int side in BothSides)
            using (look.Pen.At(body.Point(side * .5, down), size, side * -34))
                look.Pen.Solid(Oval(0, 0, 21, 35), look.Coat);
    }

    /// <summary>The toy that the recipe names, with a paw on it.</summary>
    public static void Held(Look look, Knot hand)
    {
        if (look.Recipe["holds"] is not { } wish) return;
        var toy = wish.Pick(Toys.All);
        using var grip = look.Pen.At(hand);
        if (Poles.Contains(wish.Kind())) toy.Join(look.Pen, Knot.Around(-20, 72), 260 * wish.Size, -20, wish.Colour("color"));
        else toy.Join(look.Pen, (-26, -4), 132 * wish.Size, -8, wish.Colour("color"));
        look.Pen.Solid(Circle(2, 6, 19), look.Coat.Mix(look.Dye, .25));
    }
}
