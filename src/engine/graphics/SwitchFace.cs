namespace Quillmoor.Engine;

/// <summary>How a switch looks: a pebble that slides to the right of a well, which then takes colour.</summary>
public sealed class SwitchFace() : StyledGraphic(StyleKind.Switch), IContent, IUpdate
{
    const float SlideSeconds = 0.12f;
    const float KnobInset = 4;

    static readonly Vector2 WellSize = new(100, 52);

    float slid;
    bool hasShown;

    public bool IsOn
    {
        get;
        set
        {
            field = value;
            if (!hasShown) Change(ref slid, value ? 1 : 0);
        }
    }

    public bool IsPicture => true;
    public float NaturalWidth => WellSize.X;

    protected internal override Rect Bounds => SurfaceStamp.Reach(Style.Knob?.Surface ?? default, Well);

    /// <summary>The object may be larger, to be easier to touch.</summary>
    Rect Well => Rect.Around(Area.Center, WellSize);

    public float HeightFor(float width) => 64;

    public void Update()
    {
        hasShown = true;
        Change(ref slid, Share.Of(slid + (IsOn ? 1 : -1) * Time.UnscaledDeltaTime / SlideSeconds));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        hasShown = false;
        slid = IsOn ? 1 : 0;
    }

    protected internal override void Paint(Painter painter)
    {
        painter.Surface(slid > 0.5f ? Style.Surface : Style.Surface with { Fill = Style.Trough }, Well);
        var room = Well.Grown(-KnobInset);
        if (Style.Knob is { } knob)
            painter.Surface(knob.Surface, room with { X = room.X + slid * (room.Width - room.Height), Width = room.Height });
    }
}
