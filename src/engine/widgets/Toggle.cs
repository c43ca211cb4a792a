/*
 * Keeps a state that clicks flip, and copies it to whichever faces its object has.
 */
namespace Quillmoor.Engine;

/// <summary>A button that each tap turns on or off.</summary>
public sealed class Toggle : Button
{
    public bool IsOn
    {
        get;
        set
        {
            field = value;
            // While inactive the value is only stored; OnEnable shows it later.
            if (IsActiveAndEnabled) Show();
        }
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        // Flipped first, so the base's click handling already finds the new state.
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
