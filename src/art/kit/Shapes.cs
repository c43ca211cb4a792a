using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>The ways to make a shape. Knots are written "x,y" or "x,y,smoothness", with spaces between them.</summary>
static class Shapes
{
    public static Shape Blob(string knots) => Blob(Knot.ParseAll(knots));

    public static Shape Blob(params IEnumerable<Knot> knots) => new(new Spline([.. knots], closed: true).ToPath());

    /// <summary>A blob of which only the right half is given, from top to bottom.</summary>
    public static Shape Symmetric(string rightHalf)
    {
        var right = Knot.ParseAll(rightHalf);
        return Blob([.. right, .. right.Reverse().Where(knot => knot.X != 0).Select(knot => knot with { X = -knot.X })]);
    }

    public static Shape Curve(string knots) => Curve(Knot.ParseAll(knots));

    public static Shape Curve(params IEnumerable<Knot> knots) => new(new Spline([.. knots], closed: false).ToPath());

    public static Shape Svg(string pathData) =>
        new(SKPath.ParseSvgPathData(pathData) ?? throw new FormatException($"'{pathData}' is no SVG path."));

    /// <summary>Many small shapes as one. Unlike a sum, it cuts none at another, and so is quick; where they overlap, they still fill once.</summary>
    public static Shape Together(IEnumerable<Shape> shapes)
    {
        using var path = new SKPathBuilder();
        foreach (var shape in shapes) path.AddPath(shape.Path);
        return new Shape(path.Detach());
    }

    public static Shape Circle(double x, double y, double radius) => Oval(x, y, radius, radius);

    public static Shape Oval(double x, double y, double radiusX, double radiusY, double turn = 0)
    {
        using var path = new SKPathBuilder();
        path.AddOval(new SKRect((float)-radiusX, (float)-radiusY, (float)radiusX, (float)radiusY));
        return new Shape(path.Detach()).At(x, y, 1, turn);
    }

    public static Shape Box(double x, double y, double width, double height, double corner = 0) =>
        Cornered(x, y, width, height, corner, corner);

    /// <summary>The game's signature: wide corners top left and bottom right, tight ones opposite.</summary>
    public static Shape LeafBox(double x, double y, double width, double height, double corner) =>
        Cornered(x, y, width, height, corner, corner * .4);

    public static Shape Ribbon(string spine, params double[] halfWidths) => Ribbon(Knot.ParseAll(spine), halfWidths);

    /// <summary>A limb, tail or neck along a spine, with round ends. The half-widths are spread evenly over its length.</summary>
    public static Shape Ribbon(Knot[] spine, params double[] halfWidths)
    {
        Knot[] middle = [.. new Spline(spine, closed: false).Sample(6)];
        var line = new Spline(middle, closed: false);
        int last = middle.Length - 1;
        Knot Edge(int i, int side)
        {
            var along = line.Tangent(i);
            return middle[i] + new Knot(-along.Y, along.X) * (side * Eased(halfWidths, (double)i / last));
        }

        var steps = Enumerable.Range(0, middle.Length);
        Knot tip = middle[last] + line.Tangent(last) * halfWidths[^1] * .9, root = middle[0] - line.Tangent(0) * halfWidths[0] * .9;
        var outline = Blob([.. steps.Select(i => Edge(i, 1)), tip, .. steps.Reverse().Select(i => Edge(i, -1)), root]);
        return new Shape(outline.Path, halfWidths.Max() * 4);
    }

    public static Shape Star(double x, double y, double radius, double waist = .56) =>
        Rosette(5, waist, .58, .4).At(x, y, radius);

    public static Shape Cloud(double x, double y, double radiusX, double radiusY, int puffs, double waist = .86) =>
        Rosette(puffs, waist, 1.25, .25).Stretched(x, y, radiusX, radiusY);

    public static Shape Burst(double x, double y, double radiusX, double radiusY, int spikes, double waist = .8) =>
        Rosette(spikes, waist, .12, .9).Stretched(x, y, radiusX, radiusY);

    public static Shape Polygon(double x, double y, double radius, int corners, double smoothness = .4) =>
        Blob(Enumerable.Range(0, corners).Select(i => Knot.Around(360.0 * i / corners) with { Smoothness = smoothness })).At(x, y, radius);

    /// <summary>Numbers at even distances around zero: three of them with a gap of 10 are −10, 0 and 10.</summary>
    public static IEnumerable<double> Spread(int count, double gap) =>
        Enumerable.Range(0, count).Select(i => (i - (count - 1) / 2.0) * gap);

    /// <summary>Left, then right: the factors that mirror a pair of ears or arms.</summary>
    public static IEnumerable<int> BothSides => [-1, 1];

    static Shape Rosette(int tips, double waist, double tipSmoothness, double waistSmoothness) =>
        Blob(Enumerable.Range(0, tips * 2).Select(i => i % 2 == 0
            ? Knot.Around(180.0 * i / tips) with { Smoothness = tipSmoothness }
            : Knot.Around(180.0 * i / tips, waist) with { Smoothness = waistSmoothness }));

    static Shape Cornered(double x, double y, double width, double height, double wide, double tight)
    {
        using var box = new SKRoundRect();
        SKPoint a = new Knot(wide, wide), b = new Knot(tight, tight);
        box.SetRectRadii(SKRect.Create((float)x, (float)y, (float)width, (float)height), [a, b, a, b]);
        using var path = new SKPathBuilder();
        path.AddRoundRect(box);
        return new Shape(path.Detach());
    }

    /// <summary>The value at a place from 0 to 1, if they are spread evenly over that and run softly into each other.</summary>
    public static double Eased(double[] values, double progress)
    {
        if (values.Length == 1) return values[0];
        double place = progress * (values.Length - 1);
        int before = Math.Min(values.Length - 2, (int)place);
        double t = place - before;
        return double.Lerp(values[before], values[before + 1], t * t * (3 - 2 * t));
    }
}
