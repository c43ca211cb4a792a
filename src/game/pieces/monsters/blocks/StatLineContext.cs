namespace Quillmoor.Screens;

/// <summary>One of the six stats.</summary>
public sealed partial class StatLineContext([TextKey] string labelKey) : Context
{
    /// <summary>In the order of <see cref="StatSet"/>.</summary>
    public static readonly string[] LabelKeys = ["STATUS_HP", "STATUS_ATK", "STATUS_DEF", "STATUS_MAT", "STATUS_MDF", "STATUS_SPD"];

    [PropertyName] public partial string Label { get; set; } = Texts.Get(labelKey);
    [PropertyName] public partial string Text { get; set; } = "";

    /// <summary>What the bond adds, where that is shown apart.</summary>
    [PropertyName] public partial int Kizuna { get; set; }

    /// <summary>What a result has added.</summary>
    [PropertyName] public partial int Gain { get; set; }

    [PropertyName] public partial string AfterText { get; set; } = "";
    [PropertyName] public partial bool IsRising { get; set; }

    public int Value { get; private set; }

    public void Show(int value, string text, int kizuna)
    {
        Value = value;
        Text = text;
        Kizuna = kizuna;
        Gain = 0;
    }

    public void Forecast(int after, string text)
    {
        AfterText = text;
        IsRising = after > Value;
    }
}
