namespace Quillmoor.DataBind;

/// <summary>Shows a view model that is a value of the one around it, in the holder on its own element. None keeps the last one.</summary>
public sealed class ContextBinder : Binder<IContext?>
{
    protected override SceneObject? SearchFrom => Object.Parent;

    protected override void OnValueChanged(IContext? value)
    {
        if (value is not null) Object.Get<ContextBehaviour>()?.Bind(value);
    }
}
