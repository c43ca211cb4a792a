namespace Quillmoor.UI;

/// <summary>Makes its slider the volume of one group, and tells the side menu's view model the number to show: 0 to 4.</summary>
public sealed class SliderSlideAudio : Component
{
    const int DIFF_DISPLAY_VOLUME_VALUE = -VolumeSetting.MIN_VOLUME_VALUE;

    Slider? slider;

    public AudioType AudioType { get; set; }

    protected override void Start()
    {
        slider = Object.GetOrAdd<Slider>();
        slider.Min = VolumeSetting.MIN_VOLUME_VALUE;
        slider.Max = 0;
        slider.WholeSteps = true;
        slider.Value = VolumeSetting.Get(AudioType);
        slider.Changed += step =>
        {
            VolumeSetting.Set(AudioType, (int)step);
            ShowNumber(Holder?.BindContext);
        };
        Holder?.OnChangeContext += ShowNumber;
        ShowNumber(Holder?.BindContext);
    }

    /// <summary>The menu outlives the settings of a player who deletes them.</summary>
    protected override void OnEnable() => slider?.Value = VolumeSetting.Get(AudioType);

    protected override void OnDestroy() => Holder?.OnChangeContext -= ShowNumber;

    ContextBehaviour? Holder => Object.GetInParents<ContextBehaviour>();

    void ShowNumber(IContext? menu) =>
        menu?.Propertys[$"{AudioType}_VALUE"]?.Value = $"{VolumeSetting.Get(AudioType) + DIFF_DISPLAY_VOLUME_VALUE}";
}
