using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Our values as Skia wants them.</summary>
static class SkiaConversions
{
    public static SKColor ToSkia(this Color color) => new(color.R, color.G, color.B, color.A);

    public static SKPoint ToSkia(this Vector2 point) => new(point.X, point.Y);

    public static SKRect ToSkia(this Rect rect) => new(rect.Left, rect.Top, rect.Right, rect.Bottom);

    public static SKMatrix ToSkia(this Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    public static SKRoundRect ToSkia(this Rect rect, Corners corners)
    {
        var shape = new SKRoundRect();
        shape.SetRectRadii(rect.ToSkia(), [Both(corners.TopLeft), Both(corners.TopRight), Both(corners.BottomRight), Both(corners.BottomLeft)]);
        return shape;

        static SKPoint Both(float radius) => new(radius, radius);
    }

    /// <summary>Null for a flat colour, which needs none.</summary>
    public static SKShader? ToShader(this Gradient fill, Rect over) => fill.Top == fill.Bottom
        ? null
        : SKShader.CreateLinearGradient(new(0, over.Top), new(0, over.Bottom), [fill.Top.ToSkia(), fill.Bottom.ToSkia()], SKShaderTileMode.Clamp);
}
