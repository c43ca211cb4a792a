namespace Quillmoor.Art;

/// <summary>What hangs over the edge of a <see cref="Bank"/>.</summary>
static class Rims
{
    public static Shape Blades(Knot[] line, double length) => Along(line, 14, (place, index) => Motifs.Blades.Stretched(
        place.X, place.Y - length * .3, 9 + index % 3 * 2, -length * (.8 + index * 5 % 4 * .16)));

    /// <summary>Snow, or whatever else hangs down in soft flaps.</summary>
    public static Shape Flaps(Knot[] line, double length) => Along(line, 4, (place, index) => Oval(
        place.X, place.Y - length * .2, 17 + index % 3 * 3, Math.Abs(length) * (.6 + index * 5 % 4 * .2)));

    public static Shape Puffs(Knot[] line, double length) => Along(line, 2, (place, index) => Cloud(
        place.X, place.Y + length * .4, 36 + index % 3 * 6, Math.Abs(length) * (1.3 + index * 5 % 4 * .2), 8, .9));

    /// <summary>Only a worn edge.</summary>
    public static Shape Ledge(Knot[] line, double length)
    {
        var above = line.Select(knot => knot - (0, length * .3));
        var below = line.Reverse().Select((knot, index) => knot + (0, length * (.1 + index * 3 % 4 * .1)));
        return Blob([.. above, .. below]);
    }

    // Counted from the outer end, so that the last one is alike in both fields that meet there.
    static Shape Along(Knot[] line, int perKnot, Func<Knot, int, Shape> piece) =>
        Together(new Spline(line, closed: false).Sample(perKnot).Reverse().Select(piece));
}
