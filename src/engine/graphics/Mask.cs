namespace Quillmoor.Engine;

/// <summary>Lets its object's children show only inside a rounded shape.</summary>
public sealed class Mask : Component
{
    public Corners Corners
    {
        get;
        set
        {
            field = value;
            if (IsActiveAndEnabled) OnEnable();
        }
    }

    protected override void OnEnable()
    {
        Object.Clips = true;
        Object.ClipCorners = Corners;
    }

    protected override void OnDisable() => Object.Clips = false;
}
