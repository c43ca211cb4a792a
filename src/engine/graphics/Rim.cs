namespace Quillmoor.Engine;

/// <summary>A shape on the canvas.</summary>
public readonly record struct Outline(Rect Area, Corners Corners);

/// <summary>A line of light around some shapes, in its tint. Shapes that touch have one line around them all, and nothing lies on them.</summary>
public sealed class Rim : Graphic
{
    const float LineWidth = 5, GlowReach = 36, GlowAlpha = 0.8f;

    public IReadOnlyList<Outline> Shapes
    {
        get;
        set
        {
            if (field.SequenceEqual(value)) return;
            field = value;
            Repaint();
        }
    } = [];

    protected internal override Rect Bounds =>
        Shapes.Count == 0 ? default : Shapes.Select(shape => shape.Area).Aggregate((all, area) => all.Union(area)).Grown(GlowReach);

    protected internal override void Paint(Painter painter)
    {
        var light = Tint ?? Color.White;
        foreach (var shape in Shapes) painter.BeginHoleClip(shape.Area.Grown(-LineWidth), shape.Corners.Shrunk(LineWidth));
        foreach (var shape in Shapes)
            painter.Surface(new Surface { Fill = light, Corners = shape.Corners, Shadow = light.Faded(GlowAlpha) }, shape.Area);
        foreach (var _ in Shapes) painter.EndClip();
    }
}
