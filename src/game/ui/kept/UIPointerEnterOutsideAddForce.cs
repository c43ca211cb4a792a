namespace Quillmoor.UI;

/// <summary>A decoration that swings away from a finger brushing over it, and settles again.</summary>
public sealed class UIPointerEnterOutsideAddForce : Component, IPointerEnter, IUpdate
{
    const float Stiffness = 60, Damping = 5, AtRest = 0.05f;

    float speed, offset;

    /// <summary>The speed that a push gives, in units a second.</summary>
    public float AddForce { get; set; } = 100;

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (Stage.Service<Pointer>().IsHeld) speed += Object.WorldPosition.X >= pointer.Position.X ? AddForce : -AddForce;
    }

    public void Update()
    {
        if (speed == 0 && offset == 0) return;
        speed -= (Stiffness * offset + Damping * speed) * Time.DeltaTime;
        offset += speed * Time.DeltaTime;
        if (MathF.Abs(speed) + MathF.Abs(offset) < AtRest) (speed, offset) = (0, 0);
        Object.X = offset;
    }
}
