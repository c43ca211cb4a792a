namespace Quillmoor.Engine;

/// <summary>One series of a radar chart: a value of 0 to 1 for each axis, from the top round to the left.</summary>
public sealed class Radar() : StyledGraphic(StyleKind.Radar)
{
    const int FewestAxes = 3;
    const int UsualAxes = 6;
    const int Rings = 3;
    const float WebWidth = 2;
    const float KnobSize = 16;

    /// <summary>How far out a value of 0 lies, so that small values still make a figure and not a dot.</summary>
    const float Hub = 0.2f;

    float[] values = new float[UsualAxes];

    /// <summary>The values are copied; the same ones again change nothing.</summary>
    public IReadOnlyList<float> Values
    {
        get => values;
        set
        {
            int axes = value.Count < FewestAxes ? UsualAxes : value.Count;
            if (values.Length != axes) Change(ref values, new float[axes]);
            for (int axis = 0; axis < axes; axis++) SetValue(axis, axis < value.Count ? value[axis] : 0);
        }
    }

    protected internal override Rect Bounds => Area.Grown(Math.Max(KnobSize, Style.Surface.Line.Width));

    public void SetValue(int axis, float value) => Change(ref values[axis], Share.Of(value));

    protected internal override void Paint(Painter painter)
    {
        Span<Vector2> points = stackalloc Vector2[values.Length];
        if (Style.Grid is { } grid) PaintWeb(painter, points, grid.Ground, new Stroke(WebWidth, grid.Lines));
        if (!values.AsSpan().ContainsAnyExcept(0)) return;

        for (int axis = 0; axis < points.Length; axis++) points[axis] = Point(axis, float.Lerp(Hub, 1, values[axis]));
        painter.Polygon(points, Tint is { } tint ? tint : Style.Surface.Fill, Style.Surface.Line);
        if (Style.Knob is not { } knob) return;

        // On a small figure the knobs would run into each other.
        float side = Math.Min(KnobSize, Vector2.Distance(Area.Center, Point(0, float.Lerp(Hub, 1, values.Max()))) / 3);
        foreach (var point in points) painter.Surface(knob.Surface, Rect.Around(point, new Vector2(side)));
    }

    void PaintWeb(Painter painter, Span<Vector2> points, Gradient ground, Stroke thread)
    {
        for (int ring = Rings; ring > 0; ring--)
        {
            for (int axis = 0; axis < points.Length; axis++) points[axis] = Point(axis, (float)ring / Rings);
            painter.Polygon(points, ring == Rings ? ground : null, thread);
        }
        for (int axis = 0; axis < points.Length; axis++) painter.Line(Area.Center, Point(axis, 1), thread);
    }

    Vector2 Point(int axis, float value)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * axis / values.Length);
        return Area.Center - new Vector2(sin, cos) * value * Math.Min(Area.Width, Area.Height) / 2;
    }
}
