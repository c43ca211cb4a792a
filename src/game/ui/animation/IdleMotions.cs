namespace Quillmoor.UI;

/// <summary>Endless small motions that draw the eye. They shift the picture and leave the layout alone.</summary>
static class IdleMotions
{
    /// <summary>So many units down (or up, if negative) and back, each way in the given time.</summary>
    public static Tween Bob(this SceneObject element, float units, float seconds) =>
        Tween.Float(element, 0, units, seconds, y => element.Y = y).Eased(Ease.InOutSine).Loops(Tween.Endless, yoyo: true);
}

/// <summary>Shakes now and then while its value is yes.</summary>
public sealed class UIShakeAnimationBinder : Binder<bool>
{
    const float ShakeSeconds = 0.5f, PauseSeconds = 1;

    Tween? loop;
    Vector2 rest;

    public float Strength { get; set; } = 100;
    public int Vibrate { get; set; } = 10;

    protected override void OnStart() => rest = Object.Shift;

    protected override void OnValueChanged(bool value)
    {
        loop?.Kill();
        Object.Shift = rest; // stopped in the middle of a shake, it would stay out of place and wander further each time
        if (!value) return;
        var shake = Object.Shake(ShakeSeconds, Strength, Vibrate);
        loop = new Sequence(Object).Append(shake).AppendInterval(PauseSeconds).Loops(Tween.Endless);
    }
}

/// <summary>Bobs while its value is no.</summary>
public sealed class FooterPartyMove : Binder<bool>
{
    Tween? loop;

    protected override void OnValueChanged(bool value)
    {
        loop?.Kill();
        Object.Y = 0;
        if (!value) loop = Object.Bob(30, 1.4f);
    }
}

/// <summary>A pointing finger that bobs where it stands.</summary>
public sealed class InteractiveTutorialFingerAnimation : Component
{
    protected override void Start() => Object.Bob(-30, 0.5f);
}

/// <summary>An egg that hops now and then, each time a little differently.</summary>
public sealed class RaremonEggItemAnimation : Component
{
    const float FirstPause = 2, UnitsPerSecond = 300;

    protected override void Start() => Tween.DelayedCall(Object, FirstPause, Hop).Unscaled();

    void Hop()
    {
        float height = Chance.Looks.Range(10f, 40f);
        float seconds = height / UnitsPerSecond;
        new Sequence(Object)
            .Append(Object.TweenShift(new Vector2(Object.X, -height), seconds).Eased(Ease.OutSine))
            .Append(Object.TweenShift(new Vector2(Object.X, 0), seconds).Eased(Ease.InSine))
            .AppendInterval(Chance.Looks.Range(1f, 3f))
            .OnComplete(Hop);
    }
}
