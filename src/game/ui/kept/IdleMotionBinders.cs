namespace Quillmoor.UI;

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
