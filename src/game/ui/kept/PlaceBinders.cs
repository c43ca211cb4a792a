namespace Quillmoor.UI;

/// <summary>Slides its element aside while its value is yes.</summary>
public sealed class UIActivateMoveBinder : Binder<bool>
{
    Tween? sliding;

    /// <summary>As a view counts: y downwards.</summary>
    public Vector2 Move { get; set; }

    /// <summary>In seconds.</summary>
    public float Duration { get; set; }

    protected override void OnValueChanged(bool value)
    {
        sliding?.Kill();
        sliding = Object.TweenShift(value ? Move : Vector2.Zero, Duration);
    }
}

/// <summary>Places its element by the game's own numbers, y upwards.</summary>
public sealed class UIRectTransformAnchoredPositionBinder : Binder<Vector2>
{
    protected override void OnValueChanged(Vector2 value) => Object.AnchoredPosition = value;
}

/// <summary>Gives its element a size.</summary>
public sealed class UIRectTransformSizeDeltaBinder : Binder<Vector2>
{
    protected override void OnValueChanged(Vector2 value) => (Object.Width, Object.Height) = (value.X, value.Y);
}

/// <summary>Gives its element the place of another.</summary>
public sealed class UIRectTransformPositionBinder : Binder<SceneObject?>
{
    protected override void OnValueChanged(SceneObject? value) =>
        Object.AnchoredPosition = value?.AnchoredPosition ?? Object.AnchoredPosition;
}

/// <summary>Gives its element the size of another.</summary>
public sealed class UIRectTransformSizeBinder : Binder<SceneObject?>
{
    protected override void OnValueChanged(SceneObject? value)
    {
        if (value is not null) (Object.Width, Object.Height) = (value.Size.X, value.Size.Y);
    }
}

public sealed class UILayoutElementHeightByAspectRatioBinder : UIHeightByAspectRatioBinder;
