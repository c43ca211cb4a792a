namespace Quillmoor.Engine;

/// <summary>Lays its tint over the whole canvas behind its object, and swallows every tap meant for what lies below.</summary>
public sealed class Dim : Graphic
{
    // Wherever the object stands, and however small its motion makes it at first, this is beyond the canvas.
    protected internal override Rect Bounds => Area.Grown(2 * (Canvas.Current.Size.X + Canvas.Current.Size.Y));

    protected internal override void Paint(Painter painter) => painter.Fill(Bounds, Tint ?? Color.Clear);
}
