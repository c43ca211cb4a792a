namespace Quillmoor.Engine;

/// <summary>How a button or a tab looks: its surface, icon and text, at rest, switched on, pressed or disabled.</summary>
public sealed class ButtonFace() : StyledGraphic(StyleKind.Button), IContent, IReadable
{
    const float IconGap = 8;

    /// <summary>What a text that is too long leaves of the padding at each side.</summary>
    const float LeastSide = 10;

    const float GlyphShare = 0.6f;
    const float PictureShare = 0.74f;
    const float BareDisabledAlpha = 0.45f;

    /// <summary>What a bare button shows in place of a surface while it is pointed at or pressed.</summary>
    static readonly Surface Underlay = new() { Fill = Surface.Glow, Corners = Corners.Leaf(26) };

    readonly TextBlock block = new();

    // Made anew when the style that it comes from is another.
    (Style? From, Style Look) disabled = (null, Style.None);

    public string Text { get; set => ChangeContent(ref field, value); } = "";
    public Sprite? Icon { get; set => ChangeContent(ref field, value); }
    public bool IsOn { get; set => ChangeContent(ref field, value); }
    public bool IsPressed { get; set => Change(ref field, value); }
    public bool IsDisabled { get; set => Change(ref field, value); }

    /// <summary>Moves the surface to the right and leaves icon and text where they are, for a pebble that slides between tabs.</summary>
    public float SurfaceShift { get; set => Change(ref field, value); }

    public string PlainText => Block.PlainText;
    public bool IsCut => Arrange().Words.IsCut;
    public bool BreaksWord => Arrange().Words.BreaksWord;

    public float NaturalWidth
    {
        get
        {
            float height = Object.Height.Kind == LengthKind.Units ? Object.Height.Value : HeightFor(0);
            if (Text == "") return height;
            float icon = Icon is null ? 0 : IconSize(height);
            return (IsStacked ? Math.Max(icon, Block.NaturalWidth) : icon + Gap + Block.NaturalWidth) + Padding.Horizontal;
        }
    }

    protected internal override Rect Bounds =>
        SurfaceStamp.Reach(Look.Surface, Area.Union(Area.Moved(SurfaceShift, 0))).Union(Arrange().Words.Bounds).Grown(Surface.PressDepth);

    Style Look
    {
        get
        {
            var look = IsOn && Style.On is { } on ? on : Style;
            if (!IsDisabled) return look;
            if (!ReferenceEquals(disabled.From, look)) disabled = (look, look.Disabled());
            return disabled.Look;
        }
    }

    TextBlock Block => block.Set(Text, Look.Lettering, lines: IsStacked ? 1 : 2);
    bool IsStacked => Look.IconAbove && Icon is not null;
    float Gap => Icon is null || Text == "" ? 0 : IconGap;
    float LineHeight => Look.Lettering.Size * Look.Lettering.LineHeight;

    public float HeightFor(float width) => MathF.Round(LineHeight * (IsStacked ? 3 : 1) + Padding.Vertical);

    protected internal override void Paint(Painter painter)
    {
        var look = Look;
        if (IsDisabled && look.Off is null) painter.Alpha *= BareDisabledAlpha;
        painter.Surface(Touched(look.Surface), Face.Moved(SurfaceShift, 0));

        var (icon, words) = Arrange();
        var ink = IsDisabled ? look.Lettering.Color : Tint ?? look.Lettering.Color;
        words.Paint(painter, ink);
        if (Icon is null) return;
        if (IsDisabled && look.Off is not null && !Icon.IsStencil) painter.Alpha *= BareDisabledAlpha;
        painter.Sprite(Icon, icon.Fitted(Icon.Size), Icon.IsStencil ? ink : null);
    }

    Surface Touched(Surface rest) =>
        rest.Shows ? IsPressed ? rest.Pressed() : rest
        : IsPressed || Object.Hover != Hover.None ? Underlay
        : rest;

    Rect Face => Area.Moved(0, IsPressed ? Surface.PressDepth : 0);

    float IconSize(float height)
    {
        bool isGlyph = Icon is { IsStencil: true };
        if (Text == "") return height * (isGlyph ? GlyphShare : PictureShare);
        if (IsStacked) return (height - LineHeight) * (isGlyph ? GlyphShare : Look.Surface.Shows ? PictureShare : 0.86f);
        return Math.Min(height * PictureShare, LineHeight * (isGlyph ? 1.1f : 1.4f));
    }

    (Rect Icon, TextBlock Words) Arrange()
    {
        var face = Face;
        var room = face.Inside(new Insets(Math.Min(LeastSide, Padding.Left), 0));
        float icon = Icon is null ? 0 : Math.Min(IconSize(face.Height), face.Width * (Text == "" ? PictureShare : 1));
        if (IsStacked && Text != "")
        {
            float top = face.Center.Y - (icon + LineHeight) / 2;
            var line = room with { Y = top + icon, Height = LineHeight };
            return (new Rect(face.Center.X - icon / 2, top, icon, icon), Block.Place(line, Align.Center, Align.Center));
        }

        float words = Math.Clamp(room.Width - icon - Gap, 0, Block.NaturalWidth), left = face.Center.X - (icon + Gap + words) / 2;
        var beside = room with { X = left + icon + Gap, Width = words };
        return (new Rect(left, face.Center.Y - icon / 2, icon, icon), Block.Place(beside, Align.Center, Align.Center));
    }
}
