namespace Quillmoor.UI;

/// <summary>Fits its element to the screen when it starts, and again whenever the window changes.</summary>
public abstract class ScreenFit : Component
{
    protected abstract void Fit(Canvas canvas);

    protected override void Start()
    {
        Canvas.Current.Resized += Refit;
        Refit();
    }

    protected override void OnDestroy() => Canvas.Current.Resized -= Refit;

    void Refit() => Fit(Canvas.Current);
}

/// <summary>Shrinks an element that fills the screen to the part that no notch or system bar covers.</summary>
public sealed class CanvasSafeAreaAdjuster : ScreenFit
{
    public bool FreezeTop { get; set; }
    public bool FreezeBottom { get; set; }

    /// <summary>What it leaves free along the edges of the canvas.</summary>
    public Insets Insets
    {
        get
        {
            var (safe, size) = (Canvas.Current.SafeArea, Canvas.Current.Size);
            return new(safe.Left, FreezeTop ? 0 : safe.Top, size.X - safe.Right, FreezeBottom ? 0 : size.Y - safe.Bottom);
        }
    }

    // At once: what is built inside it may ask for its place in this very frame.
    protected override void Awake() => Fit(Canvas.Current);

    protected override void Fit(Canvas canvas)
    {
        var (left, top, right, bottom) = Insets;
        Object.At = new Place(left, top);
        Object.Width = Length.Rest(right);
        Object.Height = Length.Rest(bottom);
    }
}

/// <summary>Lets a backdrop, a bar or an overlay inside the safe area reach back out to the screen's upper and lower edge.</summary>
public class CanvasSafeAreaStretcher : ScreenFit
{
    (Place At, Length Height)? designed;

    public bool FreezeTop { get; set; }
    public bool FreezeBottom { get; set; }

    protected override void Fit(Canvas canvas)
    {
        if (Object.GetInParents<CanvasSafeAreaAdjuster>()?.Insets is not { } insets) return;
        var (at, height) = designed ??= (Object.At, Object.Height);
        float top = FreezeTop ? 0 : insets.Top;
        float bottom = FreezeBottom ? 0 : insets.Bottom;
        (Object.At, Object.Height) = (at.Anchor.Y, height.Kind) switch
        {
            (0, LengthKind.Rest) => (Moved(at, -top), Length.Rest(height.Spare - bottom)),
            (0, LengthKind.Units) => (Moved(at, -top), height.Value + top),
            (1, LengthKind.Units) => (Moved(at, bottom), height.Value + bottom),
            _ => (at, height),
        };
    }

    static Place Moved(Place at, float down) => at with { Offset = at.Offset + new Vector2(0, down) };
}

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
