namespace Quillmoor.UI;

/// <summary>Pops a panel up and away: some of its parts fade, others grow and shrink. Hiding it is left to the caller.</summary>
public sealed class OpenCloseAnim : Component
{
    const float START_SCALE = 0.5f, OVER_SCALE = 1.05f;
    const float GrowingShare = 0.75f, ClosingShare = 0.5f;

    float[] fullAlphas = [];

    public List<SceneObject> FadeObjects { get; set; } = [];
    public List<SceneObject> ScaleObjects { get; set; } = [];

    /// <summary>Of opening, in seconds.</summary>
    public float TotalTime { get; set; } = 0.25f;

    /// <summary>How steeply the panel grows.</summary>
    public float AccellValue { get; set; } = 5;

    public void Open(Action? callback = null) => StartCoroutine(Opening(callback));

    public void Close(Action? callback = null) => StartCoroutine(Closing(callback));

    /// <summary>The opening or the closing as a routine, for a caller that must be able to stop it.</summary>
    internal IEnumerator Playing(TransitionMode mode) => mode == TransitionMode.In ? Opening(null) : Closing(null);

    protected override void Awake() => fullAlphas = [.. FadeObjects.Select(part => part.Alpha)];

    static IEnumerator Over(float seconds, Action<float> show)
    {
        for (float time = 0; time < seconds; time += Time.DeltaTime)
        {
            show(time / seconds);
            yield return null;
        }
    }

    IEnumerator Opening(Action? callback)
    {
        yield return Over(GrowingShare * TotalTime, share => Show(share, float.Lerp(START_SCALE, OVER_SCALE, Growth(share))));
        Show(1, 1);
        yield return Over((1 - GrowingShare) * TotalTime, _ => Show(1, 1));
        callback.SafeInvoke();
    }

    IEnumerator Closing(Action? callback)
    {
        yield return Over(ClosingShare * TotalTime, share => Show(1 - share, 1 - share));
        Show(0, 0);
        callback.SafeInvoke();
    }

    float Growth(float share) => Math.Clamp(1 - MathF.Exp(-AccellValue * share * share), 0, 1);

    void Show(float alpha, float scale)
    {
        for (int i = 0; i < fullAlphas.Length; i++) FadeObjects[i].Alpha = fullAlphas[i] * alpha;
        foreach (var part in ScaleObjects) part.Scale = new Vector2(scale);
    }
}

/// <summary>Has its window come or go as a whole by an <see cref="OpenCloseAnim"/>, in place of the theme's motion.</summary>
public sealed class TransitionOpenClose : TransitionBase
{
    OpenCloseAnim Panel => Object.Get<OpenCloseAnim>() ?? Object.Add(new OpenCloseAnim { FadeObjects = [Object], ScaleObjects = [Object] });

    public override IEnumerator Execute() => Panel.Playing(Mode);

    public override void Exit() => Object.Scale = Vector2.One;
}
