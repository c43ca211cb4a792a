namespace Quillmoor.UI;

/// <summary>Glides its element to the place and the scale of another.</summary>
public sealed class UIRectTransformPositionAndScaleTweenBinder : Binder<SceneObject?>
{
    const float Seconds = 0.15f;

    protected override void OnValueChanged(SceneObject? value)
    {
        if (value is null) return;
        Object.TweenAnchoredPosition(value.AnchoredPosition, Seconds);
        Object.TweenScale(value.Scale, Seconds);
    }
}

/// <summary>Makes its element as high as its width and a ratio of width to height ask for; 0 changes nothing.</summary>
public class UIHeightByAspectRatioBinder : Binder<float>, IUpdate
{
    float ratio;

    // The width may come later than the ratio, and changes with the window.
    public void Update()
    {
        if (ratio != 0) Object.Height = Object.Size.X / ratio;
    }

    protected override void OnValueChanged(float value)
    {
        if (value != 0) ratio = value;
        Update();
    }
}
