namespace Quillmoor.DataBind;

/// <summary>Fills its picture as far as the value says.</summary>
public sealed class FilledGuageBinder : Binder<float>
{
    public bool Inverse { get; set; }
    public FillKind Kind { get; set; }

    protected override void OnStart() => Object.Get<Image>()?.FillKind = Kind;

    protected override void OnValueChanged(float value) => Object.Get<Image>()?.FillAmount = Inverse ? 1 - value : value;
}

/// <summary>Makes its element as wide as the value says, between two widths.</summary>
public sealed class GuageBinder : Binder<float>
{
    public float MinSize { get; set; }
    public float MaxSize { get; set; }

    protected override void OnValueChanged(float value) =>
        Object.Width = float.Lerp(MinSize, MaxSize, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1));
}

/// <summary>Shows the picture whose place in the list is the value.</summary>
public sealed class ImageSwitchBinder : Binder<int>
{
    public List<Sprite?> SpriteList { get; set; } = [];

    protected override void OnValueChanged(int value) => Object.Get<Image>()?.Sprite = SpriteList[value];
}

/// <summary>Scales its element by the value.</summary>
public sealed class ScaleBinder : Binder<float>
{
    protected override void OnValueChanged(float value) => Object.Scale = new Vector2(value);
}

/// <summary>Scales its element from one size at 0 to another at 1, and on beyond them.</summary>
public sealed class ScaleRangeBinder : Binder<float>
{
    public float Min { get; set; }
    public float Max { get; set; } = 1;

    protected override void OnValueChanged(float value) => Object.Scale = new Vector2(float.Lerp(Min, Max, value));
}

/// <summary>Moves its slider to the value.</summary>
public sealed class SliderBinder : Binder<float>
{
    protected override void OnValueChanged(float value) => Object.Get<Slider>()?.Value = value;
}
