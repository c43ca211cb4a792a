namespace Quillmoor.UI;

/// <summary>Has its element swallow taps while its value is yes, and let them through otherwise.</summary>
public sealed class InteractableImageBinder : Binder<bool>
{
    public bool Inverse { get; set; }

    protected override void OnValueChanged(bool value) => Object.GetOrAdd<Cover>().Enabled = value != Inverse;
}

/// <summary>Lets its button be pressed while its value is yes.</summary>
public sealed class InteractableBinder : Binder<bool>
{
    public bool Inverse { get; set; }

    protected override void OnValueChanged(bool value) => Object.Interactable = value != Inverse;
}
