namespace Quillmoor.Engine;

/// <summary>How a slider looks: a pebble in a well that is filled up to it.</summary>
public sealed class SliderFace() : StyledGraphic(StyleKind.Slider), IContent
{
    const float WellHeight = 18;
    const float KnobSize = 46;
    const float TouchHeight = 64;

    /// <summary>0 to 1.</summary>
    public float Value { get; set => Change(ref field, Share.Of(value)); }

    public float NaturalWidth => 300;

    protected internal override Rect Bounds => SurfaceStamp.Reach(Style.Knob?.Surface ?? default, Knob).Union(Area).Union(Well);

    Rect Well => Rect.Around(Area.Center, new Vector2(Area.Width, WellHeight));
    float Travel => Math.Max(1, Area.Width - KnobSize);
    Rect Knob => new(Value * Travel, Area.Center.Y - KnobSize / 2, KnobSize, KnobSize);

    public float HeightFor(float width) => TouchHeight;

    /// <summary>The value that puts the pebble under a point of the object.</summary>
    public float ValueAt(Vector2 local) => Share.Of((local.X - KnobSize / 2) / Travel);

    protected internal override void Paint(Painter painter)
    {
        var ends = Corners.Round(WellHeight / 2);
        painter.Surface(new Surface { Fill = Style.Trough, Sunk = Style.Surface.Sunk, Corners = ends }, Well);
        if (Style.Surface.Fill is { } fill) painter.Fill(Well with { Width = Knob.Center.X }, ends, fill);
        if (Style.Knob is { } knob) painter.Surface(knob.Surface, Knob);
    }
}
