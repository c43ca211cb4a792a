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
