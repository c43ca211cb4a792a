namespace Quillmoor.Engine;

public sealed partial class SceneObject
{
    /// <summary>No: this object and all inside it still cover what lies below, but do not hear the pointer.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            InteractableChanged?.Invoke();
        }
    } = true;

    /// <summary>Neither this object nor one around it is switched off.</summary>
    public bool IsInteractable => Interactable && Parent?.IsInteractable != false;

    internal event Action? InteractableChanged;
}
