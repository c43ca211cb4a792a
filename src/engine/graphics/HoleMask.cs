namespace Quillmoor.Engine;

/// <summary>Dims all but one opening, through which the player sees and taps what lies below. The tint is the veil's colour.</summary>
public sealed class HoleMask : Graphic
{
    const float CornerRadius = 28;

    static readonly Color Dusk = new(0x3E, 0x08, 0x70, 0xA8);

    /// <summary>In the object's own units; empty for none.</summary>
    public Rect Hole { get; set => Change(ref field, value); }

    /// <summary>Burnt into what lies below before the tint is laid on. Without it, a plum veil turns a lawn grey.</summary>
    public Color? Burn { get; set => Change(ref field, value); }

    public bool Covers(Vector2 local) => !Hole.Contains(local);

    protected internal override void Paint(Painter painter)
    {
        if (Burn is { } burn) Lay(painter, burn, Blend.Burn);
        Lay(painter, Tint ?? Dusk, Blend.Normal);
    }

    void Lay(Painter painter, Color color, Blend blend)
    {
        if (Hole.IsEmpty) painter.Fill(Area, color, blend);
        else painter.FillAround(Area, Hole, Corners.Leaf(CornerRadius), color, blend);
    }
}
