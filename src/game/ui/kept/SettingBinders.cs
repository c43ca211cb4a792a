namespace Quillmoor.UI;

/// <summary>Writes its value into one setting of its element.</summary>
public abstract class SettingBinder<T>(Action<SceneObject, T> set) : Binder<T>
{
    protected override void OnValueChanged(T value) => set(Object, value);
}

public sealed class UIImageAlphaBinder() : SettingBinder<float>((element, alpha) => element.Alpha = alpha);
public sealed class UIFlipHBinder() : SettingBinder<bool>((element, facesAsDrawn) => element.Flip = !facesAsDrawn);
public sealed class RichTextInputFieldBinder() : SettingBinder<string?>((element, text) => element.Get<InputField>()?.Text = text ?? "");

public sealed class RichTextIntInputFieldBinder()
    : SettingBinder<int>((element, number) => element.Get<InputField>()?.Text = $"{number}");

public sealed class UIGridLayoutConstraintCountBinder()
    : SettingBinder<int>((element, columns) => (element.Layout as GridLayout)?.Columns = columns);

/// <summary>Shows a series on its radar chart; null leaves the last one.</summary>
public sealed class UIRadarBinder : Binder<RadarData?>
{
    protected override void OnValueChanged(RadarData? value)
    {
        if (value is not null) Object.Get<Radar>()?.Values = value;
    }
}

/// <summary>Shows its flag while the value is the number of its party.</summary>
public sealed class UIPvPFlagImageBinder : Binder<int>
{
    public int PartyNum { get; set; }

    protected override void OnValueChanged(int value) => Object.SetActive(value == PartyNum);
}
