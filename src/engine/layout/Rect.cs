/*
 * Holds a corner and a size as an immutable value, so moving, cutting or joining returns a new
 * rectangle. Width and height may be negative: Intersect gives such a result when two rectangles
 * lie apart, and IsEmpty recognises it. Layouts use it for a child's place, counted from the
 * parent's corner, and Transformed carries it into other coordinates.
 */
namespace Quillmoor.Engine;

/// <summary>An upright rectangle; y grows downwards.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 corner, Vector2 size) : this(corner.X, corner.Y, size.X, size.Y) { }

    public float Left => X;
    public float Top => Y;
    public float Right => X + Width;
    public float Bottom => Y + Height;
    public Vector2 Corner => new(X, Y);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => Corner + Size / 2;
    /// <summary>
    /// The negation makes a size of NaN count as empty, along with zero and negative ones.
    /// </summary>
    public bool IsEmpty => !(Width > 0 && Height > 0);

    /// <summary>Reads x, y, width and height.</summary>
    public static Rect Parse(string text) => Words.Numbers(text) is [var x, var y, var width, var height]
        ? new(x, y, width, height)
        : throw new FormatException($"'{text}' must be x, y, width and height");

    public static Rect FromEdges(float left, float top, float right, float bottom) => new(left, top, right - left, bottom - top);

    public static Rect Around(Vector2 center, Vector2 size) => new(center - size / 2, size);

    /// <summary>
    /// Left and top edges belong to the rectangle, right and bottom don't, so a point on the border
    /// between two neighbours lies in one of them.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Top && point.Y < Bottom;

    public Rect Moved(float x, float y) => this with { X = X + x, Y = Y + y };

    public Rect Grown(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);

    /// <summary>
    /// Insets wider than the rectangle leave a size of zero, yet the corner still moves by the full
    /// left and top.
    /// </summary>
    public Rect Inside(Insets insets) =>
        new(X + insets.Left, Y + insets.Top, Math.Max(0, Width - insets.Horizontal), Math.Max(0, Height - insets.Vertical));

    /// <summary>The largest rectangle of the given shape in the middle of this one.</summary>
    public Rect Fitted(Vector2 shape) => Around(Center, shape * Math.Min(Width / shape.X, Height / shape.Y));

    /// <summary>What both cover; empty if they don't meet.</summary>
    public Rect Intersect(Rect other) =>
        FromEdges(Math.Max(Left, other.Left), Math.Max(Top, other.Top), Math.Min(Right, other.Right), Math.Min(Bottom, other.Bottom));

    /// <summary>
    /// Empty rectangles count too: 0 0 0x0 joined with 50 50 10x10 gives 0 0 60x60.
    /// </summary>
    public Rect Union(Rect other) =>
        FromEdges(Math.Min(Left, other.Left), Math.Min(Top, other.Top), Math.Max(Right, other.Right), Math.Max(Bottom, other.Bottom));

    /// <summary>The smallest upright rectangle around this one once it is moved, scaled and turned.</summary>
    public Rect Transformed(in Matrix3x2 matrix)
    {
        // Each side adds its extent along both axes, whatever its direction: 100 by 50 after a
        // quarter turn has across (0, 100) and down (50, 0), together 50 by 100.
        var across = Vector2.Abs(new Vector2(matrix.M11, matrix.M12)) * Width;
        var down = Vector2.Abs(new Vector2(matrix.M21, matrix.M22)) * Height;
        return Around(Vector2.Transform(Center, matrix), across + down);
    }

    public override string ToString() => $"{X:0.##} {Y:0.##} {Width:0.##}x{Height:0.##}";
}
