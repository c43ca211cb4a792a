namespace Quillmoor.Engine;

/// <summary>A picture that shows only under the pointer: for something to press that is painted into the scenery.</summary>
public sealed class PointerGlow : Graphic
{
    public Sprite? Sprite { get; set => Change(ref field, value); }

    protected internal override void Paint(Painter painter)
    {
        if (painter.IsLit && Sprite is not null) painter.Sprite(Sprite, Area, Tint);
    }
}
