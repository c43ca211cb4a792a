using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>An outline that never changes: moving it gives another. <see cref="Shapes"/> makes them.</summary>
/// <param name="girth">How thick the thing is, where its bounds would mislead, as those of a curled tail do.</param>
sealed class Shape(SKPath path, double? girth = null)
{
    public SKPath Path => path;

    public SKRect Bounds => path.TightBounds;

    public double Girth => girth ?? Math.Sqrt(Bounds.Width * Bounds.Height);

    /// <summary>What it goes around, such as the inside of an "o".</summary>
    public IEnumerable<Shape> Holes => (Contours.Aggregate((all, next) => all + next) - this).Contours;

    IEnumerable<Shape> Contours
    {
        get
        {
            using var measure = new SKPathMeasure(path, forceClosed: true);
            do
            {
                using var contour = new SKPathBuilder();
                if (measure.GetSegment(0, measure.Length, contour, startWithMoveTo: true)) yield return new Shape(contour.Detach());
            }
            while (measure.NextContour());
        }
    }

    public static Shape operator +(Shape a, Shape b) => new(a.Path.Op(b.Path, SKPathOp.Union) ?? a.Path);

    public static Shape operator -(Shape a, Shape b) => new(a.Path.Op(b.Path, SKPathOp.Difference) ?? a.Path);

    /// <summary>What both have in common.</summary>
    public static Shape operator &(Shape a, Shape b) => new(a.Path.Op(b.Path, SKPathOp.Intersect) ?? a.Path);

    public Shape At(double x, double y, double size = 1, double turn = 0) => Stretched(x, y, size, size, turn);

    /// <summary>Scaled, then turned clockwise by degrees, then moved. A negative width mirrors.</summary>
    public Shape Stretched(double x, double y, double width, double height, double turn = 0) =>
        Transformed(Placement(x, y, width, height, turn));

    public Shape Transformed(SKMatrix matrix)
    {
        var moved = new SKPath();
        path.Transform(matrix, moved);
        return new Shape(moved, girth * Math.Sqrt(Math.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY)));
    }

    public static SKMatrix Placement(double x, double y, double width, double height, double turn) =>
        SKMatrix.CreateScale((float)width, (float)height)
            .PostConcat(SKMatrix.CreateRotationDegrees((float)turn))
            .PostConcat(SKMatrix.CreateTranslation((float)x, (float)y));
}
