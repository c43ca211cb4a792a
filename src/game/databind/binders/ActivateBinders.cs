namespace Quillmoor.DataBind;

/// <summary>Shows its element while the value is yes.</summary>
public class ActivateBinder : Binder<bool>
{
    public bool Inverse { get; set; }

    protected override void OnValueChanged(bool value) => Object.SetActive(value != Inverse);
}

/// <summary>Shows its element while the value is yes, and lets it grow as an egg does.</summary>
public sealed class EggActivateBinder : ActivateBinder
{
    protected override void OnValueChanged(bool value)
    {
        base.OnValueChanged(value);
        if (Object.IsActive) EggsAnchoredBinder.Grow(Object);
    }
}

/// <summary>Shows the one of its elements whose place in the list is the value, and hides the others.</summary>
public sealed class ActivateSwitchBinder : Binder<int>
{
    public List<SceneObject?> GameObjectList { get; set; } = [];

    protected override void OnValueChanged(int value)
    {
        for (int i = 0; i < GameObjectList.Count; i++) GameObjectList[i]?.SetActive(i == value);
    }
}
