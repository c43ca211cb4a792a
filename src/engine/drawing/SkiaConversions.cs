/*
 * Turns the engine's colours, blends, shapes, matrices and gradients into Skia's types, mostly
 * value by value.
 */
using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Our values as Skia wants them.</summary>
static class SkiaConversions
{
    public static SKColor ToSkia(this Color color) => new(color.R, color.G, color.B, color.A);

    /// <summary>
    /// Any other value throws.
    /// </summary>
    public static SKBlendMode ToSkia(this Blend blend) => blend switch
    {
        Blend.Normal => SKBlendMode.SrcOver,
        Blend.Additive => SKBlendMode.Plus,
    };

    public static SKPoint ToSkia(this Vector2 point) => new(point.X, point.Y);

    public static SKRect ToSkia(this Rect rect) => new(rect.Left, rect.Top, rect.Right, rect.Bottom);

    /// <summary>
    /// Numerics multiplies row vectors and Skia column vectors, so the matrix is transposed: M21,
    /// which adds y to x, goes second, and the shift M31, M32 ends the rows.
    /// </summary>
    public static SKMatrix ToSkia(this Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    public static SKRoundRect ToSkia(this Rect rect, Corners corners) => new SKRoundRect().Set(rect, corners);

    /// <summary>
    /// Refills and returns the given shape, so a caller can reuse one. Skia expects the radii
    /// clockwise from the top left.
    /// </summary>
    public static SKRoundRect Set(this SKRoundRect shape, Rect rect, Corners corners)
    {
        var (topLeft, topRight, bottomRight, bottomLeft) = corners;
        shape.SetRectRadii(rect.ToSkia(), [Both(topLeft), Both(topRight), Both(bottomRight), Both(bottomLeft)]);
        return shape;

        static SKPoint Both(float radius) => new(radius, radius);
    }

    public static SKShader ToShader(this Gradient fill, float top, float bottom) =>
        SKShader.CreateLinearGradient(new(0, top), new(0, bottom), [fill.Top.ToSkia(), fill.Bottom.ToSkia()], SKShaderTileMode.Clamp);
}
