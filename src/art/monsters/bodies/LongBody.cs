namespace Quillmoor.Art;

/// <summary>A long body from the throat to the tail. Its belly is on the left of a throat that leads down.</summary>
sealed class LongBody(string spine, params double[] halfWidths)
{
    readonly Knot[] middle = [.. new Spline(Knot.ParseAll(spine), closed: false).Sample(12)];

    public Shape Outline { get; } = Ribbon(spine, halfWidths);

    /// <param name="along">From 0 at the throat to 1 at the tail.</param>
    /// <param name="across">From −1 on the back to 1 on the belly.</param>
    public Knot Point(double along, double across)
    {
        int index = (int)Math.Round(along * (middle.Length - 1));
        var way = new Spline(middle, closed: false).Tangent(index);
        return middle[index] + new Knot(-way.Y, way.X) * (across * Eased(halfWidths, along));
    }

    /// <summary>The pale belly, which grows narrower until it ends at a place along the body.</summary>
    public void DrawBelly(Look look, double end, int plates)
    {
        double[] steps = [.. Enumerable.Range(0, 13).Select(step => step / 12.0)];
        var outer = steps.Select(step => Point(step * end, 1.3));
        var inner = steps.Select(step => Point(step * end, Edge(step)));
        look.Pen.Fill(Blob([.. outer, .. inner.Reverse()]), look.Belly);
        foreach (double step in Enumerable.Range(1, plates).Select(plate => plate / (plates + 1.5)))
        {
            double along = step * end, edge = Edge(step) + .05;
            var seam = Curve(Point(along, edge), Point(along + .016 * (1 - edge), (1 + edge) / 2), Point(along, 1));
            look.Pen.Line(seam, look.Belly.Shade(1.2), 4);
        }

        static double Edge(double step) => double.Lerp(.15, 1, step * step);
    }
}
