namespace Quillmoor.Engine;

/// <summary>How a change spreads over its time. Files write these as <c>out-back</c>.</summary>
public enum Ease
{
    /// <summary>The soft ease-out that everything has unless it names another.</summary>
    OutQuad,
    Linear,
    InQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart,
    InSine, OutSine, InOutSine,
    InBack, OutBack,
}

public static class Easing
{
    const float Overshoot = 1.4f;

    /// <summary>
    /// How far the change has come when the share <paramref name="t"/> of its time has passed; exactly 0 and 1 at the ends.
    /// </summary>
    public static float At(this Ease ease, float t) => t <= 0 ? 0 : t >= 1 ? 1 : ease switch
    {
        Ease.Linear => t,
        Ease.InQuad => t * t,
        Ease.InCubic => t * t * t,
        Ease.InQuart => t * t * t * t,
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
        Ease.OutQuad => Out(Ease.InQuad, t),
        Ease.OutCubic => Out(Ease.InCubic, t),
        Ease.OutQuart => Out(Ease.InQuart, t),
        Ease.OutSine => Out(Ease.InSine, t),
        Ease.OutBack => Out(Ease.InBack, t),
        Ease.InOutQuad => InOut(Ease.InQuad, t),
        Ease.InOutCubic => InOut(Ease.InCubic, t),
        Ease.InOutSine => InOut(Ease.InSine, t),
    };

    public static Ease Parse(string text) =>
        Words.Member<Ease>(text)
            ?? throw new FormatException($"'{text}' is no ease. There are: {string.Join(", ", Enum.GetNames<Ease>().Select(Written))}.");

    static string Written(string name) => string.Concat(name.Select(c => char.IsUpper(c) ? $"-{char.ToLowerInvariant(c)}" : $"{c}"))[1..];

    static float Out(Ease easeIn, float t) => 1 - easeIn.At(1 - t);

    static float InOut(Ease easeIn, float t) => t < 0.5f ? easeIn.At(2 * t) / 2 : 1 - easeIn.At(2 - 2 * t) / 2;
}
