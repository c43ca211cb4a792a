namespace Quillmoor.Engine;

/// <summary>The radii of a shape's corners, clockwise from the top left.</summary>
public readonly record struct Corners(float TopLeft, float TopRight, float BottomRight, float BottomLeft)
{
    const float LeafRatio = 0.37f;

    /// <summary>Our signature: two wide corners across from each other, and two tight ones.</summary>
    public static Corners Leaf(float radius) => new(radius, radius * LeafRatio, radius, radius * LeafRatio);

    public static Corners Round(float radius) => new(radius, radius, radius, radius);

    /// <summary>Reads one number for a leaf, or four.</summary>
    public static Corners Parse(string text) => Words.Numbers(text) switch
    {
        [>= 0 and var radius] => Leaf(radius),
        [>= 0, >= 0, >= 0, >= 0] and var radii => new(radii[0], radii[1], radii[2], radii[3]),
        _ => throw new FormatException($"'{text}' must be one radius for a leaf, or four clockwise from the top left"),
    };

    /// <summary>The corners of a shape that lies so far inside this one.</summary>
    public Corners Shrunk(float by) =>
        new(Math.Max(0, TopLeft - by), Math.Max(0, TopRight - by), Math.Max(0, BottomRight - by), Math.Max(0, BottomLeft - by));
}
