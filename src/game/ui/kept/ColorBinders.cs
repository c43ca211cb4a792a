namespace Quillmoor.UI;

/// <summary>Colours the picture, text or chart of its element by a value.</summary>
public abstract class ColorBinder<T> : Binder<T>
{
    /// <summary>Null leaves the colour as it is.</summary>
    protected abstract Color? ColorFor(T value);

    protected override void OnValueChanged(T value)
    {
        if (ColorFor(value) is { } colour) Object.Get<Graphic>()?.Tint = colour;
    }
}

/// <summary>The colour that the view model has worked out.</summary>
public sealed class RichTextColorBinder : ColorBinder<Color>
{
    protected override Color? ColorFor(Color value) => value;
}

/// <summary>The colour whose place in the list is the value.</summary>
public class UIColorBinder : ColorBinder<int>
{
    public List<Color> Color { get; set; } = [];

    protected override Color? ColorFor(int value) => value >= 0 && value < Color.Count ? Color[value] : null;
}

public sealed class UITextColorBinder : UIColorBinder;

/// <summary>One colour for yes, another for no.</summary>
public sealed class RichTextColorToggleBinder : ColorBinder<bool>
{
    public Color ActivateColor { get; set; } = Color.White;
    public Color DeactivateColor { get; set; } = Color.White;

    protected override Color? ColorFor(bool value) => value ? ActivateColor : DeactivateColor;
}

/// <summary>The ground of a monster's rarity: gold for a token, else a shade.</summary>
public sealed class UIRarityColorBinder : ColorBinder<bool>
{
    public Color Normal { get; set; } = new(0, 0, 0, 66);
    public Color Token { get; set; } = new(255, 190, 67);

    protected override Color? ColorFor(bool value) => value ? Token : Normal;
}

/// <summary>An element's colour: the theme's, unless a list by the elements' numbers is given. Beyond the list it is white.</summary>
public abstract class ElementColorBinder : ColorBinder<ElementType>
{
    public ColorContainer? Container { get; set; }

    protected override Color? ColorFor(ElementType value) => Container is { } colours
        ? colours.Get((int)value)
        : Theme.Current.TryFindColor($"{value}", out var themed) ? themed : Color.White;
}

public sealed class RichTextElementColorBinder : ElementColorBinder;
public sealed class UIElementRadarColorBinder : ElementColorBinder;

/// <summary>An element's colour, as opaque as <see cref="Alpha"/> says.</summary>
public sealed class UIElementColorBinder : ElementColorBinder
{
    public float Alpha { get; set; } = 1;

    protected override void OnValueChanged(ElementType value)
    {
        base.OnValueChanged(value);
        Object.Get<Graphic>()?.SetAlpha(Alpha);
    }
}
