namespace Quillmoor.Engine;

/// <summary>The paper that other things lie on. A tint takes the place of its fill; without a style that gives a plain veil.</summary>
public sealed class Panel() : StyledGraphic(StyleKind.Box)
{
    protected internal override void Paint(Painter painter) =>
        painter.Surface(Tint is { } tint ? Style.Surface with { Fill = tint } : Style.Surface, Area);
}
