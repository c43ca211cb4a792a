namespace Quillmoor.UI;

/// <summary>Has one effect burst where the pointer goes down, and another trail it while it is held.</summary>
public sealed class UITouch : Component, IUpdate
{
    readonly Pointer pointer = Stage.Service<Pointer>();

    public SceneObject? FxTouch { get; set; }
    public Particles? FxDrag { get; set; }

    public void Update()
    {
        if (pointer.IsHeld) FxDrag?.Origin = FxDrag.Object.FromCanvas(pointer.Position);
        if (pointer.WentDown)
        {
            FxTouch?.WorldPosition = Canvas.Current.FlipY(pointer.Position);
            FxTouch?.SetActive(false);
            FxTouch?.SetActive(true);
            FxDrag?.Play();
        }
        if (pointer.WentUp && !pointer.IsHeld) FxDrag?.Stop();
    }
}
