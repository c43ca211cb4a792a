using System.Globalization;
using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>A point, y downwards. A curve passes it roundly at smoothness 1 and turns a corner in it at 0.</summary>
readonly record struct Knot(double X, double Y, double Smoothness = 1)
{
    public double Length => Math.Sqrt(X * X + Y * Y);

    public Knot Direction => Length == 0 ? this : this * (1 / Length);

    public static implicit operator Knot((double X, double Y) point) => new(point.X, point.Y);

    public static implicit operator Knot((double X, double Y, double Smoothness) knot) => new(knot.X, knot.Y, knot.Smoothness);

    public static implicit operator Knot(SKPoint point) => new(point.X, point.Y);

    public static implicit operator SKPoint(Knot knot) => new((float)knot.X, (float)knot.Y);

    public static Knot operator +(Knot a, Knot b) => a with { X = a.X + b.X, Y = a.Y + b.Y };

    public static Knot operator -(Knot a, Knot b) => a + b * -1;

    public static Knot operator *(Knot a, double factor) => a with { X = a.X * factor, Y = a.Y * factor };

    /// <summary>The point of a circle around the origin, in degrees clockwise from the top.</summary>
    public static Knot Around(double degrees, double radius = 1)
    {
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(degrees));
        return new(sin * radius, -cos * radius);
    }

    /// <summary>Turned clockwise by degrees around another point.</summary>
    public Knot Turned(double degrees, Knot pivot)
    {
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(degrees));
        var arm = this - pivot;
        return this with { X = pivot.X + arm.X * cos - arm.Y * sin, Y = pivot.Y + arm.X * sin + arm.Y * cos };
    }

    /// <summary>Reads "x,y x,y,smoothness …".</summary>
    public static Knot[] ParseAll(string knots) => [.. knots.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Parse)];

    static Knot Parse(string knot) => Array.ConvertAll(knot.Split(','), number => double.Parse(number, CultureInfo.InvariantCulture)) switch
    {
        [var x, var y] => new(x, y),
        [var x, var y, var smoothness] => new(x, y, smoothness),
        _ => throw new FormatException($"'{knot}' is no knot. Write x,y or x,y,smoothness."),
    };
}
