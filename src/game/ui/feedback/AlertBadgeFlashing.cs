namespace Quillmoor.UI;

/// <summary>Flashes ten times whenever it appears, then stays. All that show flash together, whenever each has appeared.</summary>
public sealed class AlertBadgeFlashing : Component
{
    const int Flashes = 10;
    const float Pause = 0.25f, Fade = 0.1f, Beat = 2 * (Pause + Fade);

    Tween? flashing;

    protected override void OnEnable() => flashing = new Sequence(Object)
        .Append(Object.TweenAlpha(0, Fade).After(Pause))
        .Append(Object.TweenAlpha(1, Fade).After(Pause))
        .Loops(Flashes)
        .After(Beat - (float)(Time.UnscaledElapsed % Beat))
        .Unscaled();

    protected override void OnDisable()
    {
        flashing?.Kill();
        Object.Alpha = 1;
    }
}
