namespace Quillmoor.UI;

/// <summary>Flashes ten times whenever it appears, then stays. All that show flash together, whenever each has appeared.</summary>
public sealed class AlertBadgeFlashing : Component
{
    const int Flashes = 10;
    const double Pause = 0.25, Fade = 0.1, Beat = 2 * (Pause + Fade);

    protected override void OnEnable() => StartCoroutine(Flash());

    protected override void OnDisable()
    {
        StopAllCoroutines();
        Object.Alpha = 1;
    }

    // Read off the game's clock in each frame. A tween's own clock runs ahead if it starts in a long frame, as marks do on a new page.
    IEnumerator Flash()
    {
        double start = Math.Ceiling(Time.UnscaledElapsed / Beat) * Beat;
        for (double time; (time = Time.UnscaledElapsed - start) < Flashes * Beat;)
        {
            if (time > 0) Object.Alpha = LightAt(time % Beat);
            yield return null;
        }

        Object.Alpha = 1;
    }

    static float LightAt(double time) => (float)(1 - Math.Clamp((time - Pause) / Fade, 0, 1) + Math.Clamp((time - Beat + Fade) / Fade, 0, 1));
}
