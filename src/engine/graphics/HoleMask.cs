namespace Quillmoor.Engine;

/// <summary>Dims all but one opening, through which the player sees and taps what lies below. The tint is the veil's colour.</summary>
public sealed class HoleMask : Graphic
{
    const float CornerRadius = 28;

    static readonly Color Dusk = new(0x3E, 0x08, 0x70, 0xA8);

    /// <summary>In the object's own units; empty for none.</summary>
    public Rect Hole { get; set => Change(ref field, value); }

    public bool Covers(Vector2 local) => !Hole.Contains(local);

    protected internal override void Paint(Painter painter)
    {
        var color = Tint ?? Dusk;
        if (color.A == 0) return;
        if (Hole.IsEmpty) painter.Fill(Area, color);
        else painter.FillAround(Area, Hole, Corners.Leaf(CornerRadius), color);
    }
}
