/*
 * Setting a value starts a glide from the share on show, Update moves it on by the frame's time,
 * and Paint draws a ring or a bar from wherever it stands. The share on show is worked out afresh
 * from the start, the target and the progress. Until the first Update after being enabled, new
 * values show at once.
 */
namespace Quillmoor.Engine;

/// <summary>A bar or a ring that is filled from 0 to 1. If its style has a time, it glides to a new value.</summary>
public sealed class Gauge() : StyledGraphic(StyleKind.Gauge), IContent, IUpdate
{
    const float RingWidth = 0.13f;
    const float ShineHeight = 0.34f;

    static readonly Vector2 BarSize = new(200, 20);
    static readonly Color Shine = Color.White.WithAlpha(0.55f);

    float from;
    float glided = 1;
    bool hasShown;

    public float Value
    {
        get;
        set
        {
            value = Share.Of(value);
            if (field == value) return;
            // Must come before the value changes, since Gliding still leads to the old target
            // here; a glide cut short goes on from where it stands.
            from = Gliding;
            glided = hasShown && Style.Seconds > 0 ? 0 : 1;
            Change(ref field, value);
        }
    }

    public float NaturalWidth => Style.IsRing ? 2 * BarSize.Y : BarSize.X;

    /// <summary>
    /// Fast at first, then slowing: from 0.2 to 0.6, half the time gives 1 - 0.5³ = 0.875 of the
    /// way, so 0.55.
    /// </summary>
    float Gliding => float.Lerp(from, Value, 1 - MathF.Pow(1 - glided, 3));

    /// <summary>With a trail a loss shows at once, and the trail follows.</summary>
    float Filled => Style.Trail is null ? Gliding : Math.Min(Value, Gliding);

    /// <summary>
    /// The first match wins, and it goes by the share drawn, so the colour turns during a glide.
    /// </summary>
    Gradient Fill => Tint is { } tint ? tint
        : Filled >= 1 && Style.Full is { } full ? full
        : Style.Low is { } low && Filled < low.Below ? low.Fill
        : Style.Surface.Fill ?? Color.White;

    public float HeightFor(float width) => Style.IsRing ? width : BarSize.Y;

    public void Update()
    {
        hasShown = true;
        if (glided < 1) Change(ref glided, Math.Min(1, glided + Time.DeltaTime / Style.Seconds));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        hasShown = false;
        // Ends a running glide, so the gauge comes back at its value.
        glided = 1;
    }

    protected internal override void Paint(Painter painter)
    {
        if (Style.IsRing) PaintRing(painter);
        else PaintBar(painter);
    }

    void PaintRing(Painter painter)
    {
        var disc = Area.Fitted(Vector2.One);
        float width = disc.Width * RingWidth;
        painter.Fill(disc, Corners.Round(disc.Width / 2), Style.Trough);
        if (Filled > 0) painter.Arc(disc.Grown(-width), 360 * Filled, new Stroke(width, Fill.Top));
    }

    void PaintBar(Painter painter)
    {
        var ends = Corners.Round(Area.Height / 2);
        painter.Fill(Area, ends, Style.Trough);
        if (Style.Trail is { } trail && Gliding > Filled) painter.Fill(Part(Gliding), ends, trail);
        if (Filled <= 0) return;

        // At 200 by 20, a share of 0.05 would be 10 wide, but Part makes it 20.
        var filled = Part(Filled);
        float inset = filled.Height / 5;
        painter.Fill(filled, ends, Fill);
        painter.Fill(new Rect(inset, inset / 2, filled.Width - 2 * inset, filled.Height * ShineHeight), ends, Shine);
    }

    /// <summary>A last sliver still shows as a drop: nearly nothing must not look like nothing.</summary>
    Rect Part(float share) => Area with { Width = Math.Min(Area.Width, Math.Max(Area.Height, Area.Width * share)) };
}
