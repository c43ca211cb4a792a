namespace Quillmoor.Engine;

/// <summary>A button that each tap turns on or off.</summary>
public sealed class Toggle : Button
{
    /// <summary>After each change, whether the player or the game made it.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (IsActiveAndEnabled) Show();
            Changed?.Invoke(value);
        }
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        IsOn = !IsOn;
        base.OnPointerClick(pointer);
    }

    protected override void OnEnable() => Show();

    void Show()
    {
        Object.Get<SwitchFace>()?.IsOn = IsOn;
        Object.Get<ButtonFace>()?.IsOn = IsOn;
    }
}
