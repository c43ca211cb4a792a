namespace Quillmoor.UI;

public sealed class InteractiveTutorialCanvasSafeAreaUnstretcher : CanvasSafeAreaStretcher;

/// <summary>
/// Makes its element a canvas for a design of another size: it fills its parent, scaled by the width of a relatively taller one
/// and by the height of a wider one.
/// </summary>
public sealed class CanvasScalerFitter : ScreenFit
{
    public Vector2 ReferenceResolution { get; set; } = Canvas.ReferenceSize;

    protected override void Fit(Canvas canvas)
    {
        var room = Object.Parent?.Size ?? canvas.Size;
        float scale = Math.Min(room.X / ReferenceResolution.X, room.Y / ReferenceResolution.Y);
        if (scale <= 0) return;
        Object.Pivot = Vector2.Zero;
        Object.Scale = new Vector2(scale);
        Object.Width = room.X / scale;
        Object.Height = room.Y / scale;
    }
}

/// <summary>On a screen higher than <see cref="LimitSize"/>, pads its column so that the content stays within that height.</summary>
public sealed class VerticalLayoutSizeLimitter : ScreenFit
{
    Insets? designed;

    public int LimitSize { get; set; }

    protected override void Fit(Canvas canvas)
    {
        var padding = designed ??= Object.Padding ?? default;
        int more = Math.Max(0, (int)((canvas.Size.Y - LimitSize) / 2));
        Object.Padding = padding with { Top = padding.Top + more, Bottom = padding.Bottom + more };
    }
}

/// <summary>Shrinks its element when the parent is lower than <see cref="MaxSize"/>; it never enlarges it.</summary>
public sealed class VerticalLayoutSizeAdjuster : Component, IUpdate
{
    public int MaxSize { get; set; } = 1;

    public void Update() => Object.Scale = new Vector2(Math.Min((Object.Parent?.Size ?? Canvas.Current.Size).Y / MaxSize, 1));
}
