using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>The smooth line through some knots, of which nearly every shape of the game is made.</summary>
sealed class Spline(IReadOnlyList<Knot> knots, bool closed)
{
    /// <summary>Handles of this share of the distance make eight knots a circle.</summary>
    const double HandleLength = .37;

    int Segments => closed ? knots.Count : knots.Count - 1;

    public SKPath ToPath()
    {
        using var path = new SKPathBuilder();
        path.MoveTo(knots[0]);
        for (int i = 0; i < Segments; i++)
        {
            var (_, leave, arrive, end) = Segment(i);
            path.CubicTo(leave, arrive, end);
        }
        if (closed) path.Close();
        return path.Detach();
    }

    public IEnumerable<Knot> Sample(int perSegment)
    {
        for (int i = 0; i < Segments; i++)
        {
            var (start, leave, arrive, end) = Segment(i);
            for (int step = 0; step < perSegment; step++)
            {
                double t = (double)step / perSegment, rest = 1 - t;
                yield return start * (rest * rest * rest) + leave * (3 * rest * rest * t) + arrive * (3 * rest * t * t) + end * (t * t * t);
            }
        }
        yield return knots[^1];
    }

    public Knot Tangent(int index) => (KnotAt(index + 1) - KnotAt(index - 1)).Direction;

    (Knot Start, Knot Leave, Knot Arrive, Knot End) Segment(int index)
    {
        Knot start = KnotAt(index), end = KnotAt(index + 1);
        double handle = (end - start).Length * HandleLength;
        return (start, start + Tangent(index) * handle * start.Smoothness, end - Tangent(index + 1) * handle * end.Smoothness, end);
    }

    Knot KnotAt(int index) => knots[closed ? (index + knots.Count) % knots.Count : Math.Clamp(index, 0, knots.Count - 1)];
}
