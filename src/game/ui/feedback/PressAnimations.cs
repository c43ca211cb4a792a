namespace Quillmoor.UI;

/// <summary>Shows a press in its own way, in place of the little that every button gives.</summary>
public abstract class PressAnimation : Component, IPointerDown
{
    Tween? playing;

    /// <summary>In seconds.</summary>
    public float Duration { get; set; } = 0.1f;

    public abstract void OnPointerDown(PointerEvent pointer);

    protected override void Start() => Object.Get<Button>()?.GivesWay = false;

    /// <param name="finishesFormer">The former one jumps to its end first, so that quick taps do not add up.</param>
    protected void Play(Func<Tween> animation, bool finishesFormer)
    {
        playing?.Kill(finishesFormer);
        playing = animation();
    }
}

/// <summary>Squashes when it is touched, and springs back.</summary>
public sealed class EggClickScaleAnimation : PressAnimation
{
    public float Scale { get; set; } = 0.9f;

    /// <summary>0 is the egg's own width, 1 is <see cref="Scale"/> times that.</summary>
    public Ramp AnimationCurveX { get; set; } = new([0, -1, 0.4f, 0]);

    /// <summary>The same for its height.</summary>
    public Ramp AnimationCurveY { get; set; } = new([0, 1, -0.4f, 0]);

    public override void OnPointerDown(PointerEvent pointer) => Play(Squash, finishesFormer: true);

    Tween Squash()
    {
        var rest = Object.Scale;
        return Tween.Float(Object, 0, 1, Duration, Show).Eased(Ease.Linear);

        void Show(float share) =>
            Object.Scale = Vector2.Lerp(rest, rest * Scale, new Vector2(AnimationCurveX.At(share), AnimationCurveY.At(share)));
    }
}
