namespace Quillmoor.Engine;

/// <summary>A component that draws, in its object's own units. It is asked to paint only where something has changed.</summary>
public abstract class Graphic : Component
{
    // Worked out anew when any of what they were worked out for has changed.
    (long Version, Vector2 Size, Insets? Padding, Vector2 Canvas)? outlinedFor;
    (Rect Bounds, ulong Print) outline;

    /// <summary>Colours a picture, and takes the place of the colour that a style gives.</summary>
    public Color? Tint { get; set => Change(ref field, value); }

    /// <summary>Differs between any two graphics, and between any two looks of one.</summary>
    internal long Version { get; private set; }

    /// <summary>The next graphic among its object's components.</summary>
    internal Graphic? NextOfObject { get; set; }

    /// <summary>Whether its last painting was <see cref="DrawCall.IsSeamless"/> throughout.</summary>
    internal bool IsSeamless { get; set; }

    /// <summary>Around all that <see cref="Paint"/> touches. What lies outside may be cut off or left behind.</summary>
    protected internal virtual Rect Bounds => Area;

    /// <summary>The object's rectangle, in its own units.</summary>
    protected Rect Area => new(Vector2.Zero, Object.Size);

    /// <summary>Its bounds, and a print of its look. Asked for in every frame in which anything at all has changed.</summary>
    /// <param name="canvasSize">What reaches over the whole canvas has other bounds when that changes.</param>
    internal (Rect Bounds, ulong Print) Outline(Vector2 canvasSize)
    {
        var size = Object.PlacedRect.Size;
        if (outlinedFor == (Version, size, Object.Padding, canvasSize)) return outline;
        outlinedFor = (Version, size, Object.Padding, canvasSize);
        var padding = Object.Padding ?? default;
        var print = Fingerprint.Of((ulong)Version).With(size.X, size.Y).With(padding.Left, padding.Top).With(padding.Right, padding.Bottom);
        return outline = (Bounds, print.Value);
    }

    protected internal abstract void Paint(Painter painter);

    /// <summary>Says that the graphic looks different now.</summary>
    public void Repaint()
    {
        // What is set while the graphic doesn't show is made up for when it is enabled.
        if (IsActiveAndEnabled) Version = Object.Repaint();
    }

    /// <summary>Says that the graphic's content has another size now.</summary>
    protected void Remeasure()
    {
        Repaint();
        if (IsActiveAndEnabled && this is IContent) Object.InvalidateLayout();
    }

    /// <summary>Stores a setting that changes the look.</summary>
    protected void Change<T>(ref T setting, T value)
    {
        if (Settings.Change(ref setting, value)) Repaint();
    }

    /// <summary>Stores a setting that changes the look and the content's size.</summary>
    protected void ChangeContent<T>(ref T setting, T value)
    {
        if (Settings.Change(ref setting, value)) Remeasure();
    }

    protected override void OnEnable() => Remeasure();

    protected override void OnDisable() => Object.Repaint();
}
