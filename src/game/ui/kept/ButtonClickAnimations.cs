/*
 * Answers a press with a scale or shake tween, passed as a factory to the base class's Play, which
 * kills the former tween before it builds the next.
 */
namespace Quillmoor.UI;

/// <summary>Shrinks while it is held.</summary>
public sealed class ButtonClickScaleAnimation : PressAnimation, IPointerUp
{
    public float Scale { get; set; } = 0.9f;

    public override void OnPointerDown(PointerEvent pointer) => ScaleTo(Scale, Ease.OutCubic);

    public void OnPointerUp(PointerEvent pointer) => ScaleTo(1, Ease.OutBack);

    /// <summary>
    /// Not finishing the former tween lets a quick release spring back without first jumping to the
    /// full squeeze.
    /// </summary>
    void ScaleTo(float scale, Ease ease) => Play(() => Object.TweenScale(scale, Duration).Eased(ease), finishesFormer: false);
}

/// <summary>Trembles when it is touched.</summary>
public sealed class ButtonClickShakeAnimation : PressAnimation
{
    public float Strength { get; set; } = 1;

    public override void OnPointerDown(PointerEvent pointer) =>
        Play(() => Object.Shake(Duration, Strength, snapping: true).Eased(Ease.InCubic), finishesFormer: true);
}
