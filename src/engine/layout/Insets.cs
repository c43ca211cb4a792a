/*
 * Carries four edge distances as one value, used as padding and for the covered edges of a window;
 * Rect.Inside takes them off a rectangle, and the default value takes off nothing.
 */
namespace Quillmoor.Engine;

/// <summary>Room kept free along the four edges.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public Insets(float all) : this(all, all, all, all) { }

    public Insets(float sides, float topAndBottom) : this(sides, topAndBottom, sides, topAndBottom) { }

    public float Horizontal => Left + Right;
    public float Vertical => Top + Bottom;

    /// <summary>
    /// Compares edge by edge: (10, 0, 0, 5) and (4, 8, 0, 9) give (10, 8, 0, 9).
    /// </summary>
    public static Insets Max(Insets a, Insets b) =>
        new(Math.Max(a.Left, b.Left), Math.Max(a.Top, b.Top), Math.Max(a.Right, b.Right), Math.Max(a.Bottom, b.Bottom));

    /// <summary>Reads all sides; or sides and top/bottom; or left, top, right, bottom.</summary>
    public static Insets Parse(string text) => Words.Numbers(text) switch
    {
        [var all] => new(all),
        [var sides, var topAndBottom] => new(sides, topAndBottom),
        [var left, var top, var right, var bottom] => new(left, top, right, bottom),
        _ => throw new FormatException($"'{text}' must be one, two or four numbers"),
    };
}
