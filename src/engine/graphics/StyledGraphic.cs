namespace Quillmoor.Engine;

/// <summary>A graphic that takes its look from the theme.</summary>
public abstract class StyledGraphic(StyleKind kind) : Graphic
{
    Style style = Theme.Current.DefaultStyle(kind);

    /// <summary>Which of the theme's styles fit.</summary>
    public StyleKind Kind => kind;

    public Style Style { get => style; set => ChangeContent(ref style, value); }

    protected internal override Rect Bounds => SurfaceStamp.Reach(Style.Surface, Area);

    /// <summary>The object's own, else the style's.</summary>
    protected Insets Padding => Object.Padding ?? Style.Padding;

    /// <summary>Takes the theme's style of that name.</summary>
    public void SetStyle(string name) => Style = Theme.Current.Style(Kind, name);
}
