namespace Quillmoor.Engine;

/// <summary>The elements that have styles of their own. Rows, columns, grids and scroll views use those of a box.</summary>
public enum StyleKind { Box, Text, Button, Tabs, Gauge, Radar, Slider, Switch, Input }

/// <summary>A look from the theme. Each kind of element uses the parts that it has.</summary>
public sealed record Style(StyleKind Kind, string Name)
{
    /// <summary>Plain letters without a surface behind them.</summary>
    public static readonly Style None = new(StyleKind.Box, "");

    public Surface Surface { get; init; }
    public Lettering Lettering { get; init; } = Lettering.Plain;
    public Insets Padding { get; init; }

    /// <summary>The look while switched on.</summary>
    public Style? On { get; init; }

    /// <summary>Lends its colours while the element is disabled.</summary>
    public Style? Off { get; init; }

    /// <summary>What a tap sounds like.</summary>
    public string? Sound { get; init; }

    /// <summary>A button's icon stands above its text instead of beside it.</summary>
    public bool IconAbove { get; init; }

    /// <summary>The panel that tabs stand on.</summary>
    public Style? Page { get; init; }

    /// <summary>The pebble that moves in a slider or a switch.</summary>
    public Style? Knob { get; init; }

    /// <summary>The well of a gauge, a slider or a switch.</summary>
    public Color Trough { get; init; }

    /// <summary>A gauge's fill when it is less full than that.</summary>
    public (float Below, Gradient Fill)? Low { get; init; }

    /// <summary>A gauge's fill when it is full.</summary>
    public Gradient? Full { get; init; }

    /// <summary>Lingers where a gauge has just lost something.</summary>
    public Color? Trail { get; init; }

    /// <summary>How long a gauge takes to reach a new value.</summary>
    public float Seconds { get; init; }

    public bool IsRing { get; init; }

    /// <summary>The web behind a radar's series.</summary>
    public (Color Ground, Color Lines)? Grid { get; init; }

    /// <summary>A field's words while it is empty.</summary>
    public Color Hint { get; init; }

    /// <summary>A field's caret and selection.</summary>
    public Color Caret { get; init; }

    /// <summary>The same form in the colours of <see cref="Off"/>.</summary>
    public Style Disabled() => Off is null ? this : this with
    {
        Surface = Off.Surface with { Corners = Surface.Corners },
        Lettering = Lettering with { Color = Off.Lettering.Color, Outline = Off.Lettering.Outline },
    };
}
