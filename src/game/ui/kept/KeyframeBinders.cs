/*
 * Turns a number from the view model into a timed walk through a list of keyframes. The base class
 * chooses between resetting, running a coroutine and jumping to the last goal, and touches the
 * element only through Target. Its subclasses supply the list, the interpolation and the property
 * to animate, a tint or a scale.
 */
namespace Quillmoor.UI;

/// <summary>Plays keyframes when a value says so: 0 shows the waiting look, 1 starts a run, 2 ends all runs on the last keyframe.</summary>
public abstract class KeyframeBinder<T> : Binder<int>
{
    const int Wait = 0, Play = 1, End = 2;

    protected abstract T WaitValue { get; }
    protected abstract IEnumerable<(float Seconds, T Value)> Keyframes { get; }
    protected abstract T Target { get; set; }

    protected abstract T Lerp(T from, T to, float share);

    protected override void OnValueChanged(int value)
    {
        if (value == Wait) Target = WaitValue;
        else if (value == Play && Object.IsActive) StartCoroutine(Run());
        else if (value is Play or End) SkipToEnd();
    }

    void SkipToEnd()
    {
        StopAllCoroutines();
        if (Keyframes.Any()) Target = Keyframes.Last().Value;
    }

    IEnumerator Run()
    {
        foreach (var (seconds, goal) in Keyframes)
        {
            // Read afresh for each keyframe, so the first one starts from whatever is showing,
            // which need not be WaitValue.
            var start = Target;
            for (float time = 0; time < seconds; time += Time.DeltaTime)
            {
                Target = Lerp(start, goal, time / seconds);
                yield return null;
            }
            // The loop stops short of a share of 1: 0.1 seconds at 0.04 a frame gives 0, 0.4 and
            // 0.8. This line lands on the goal exactly, and alone serves a keyframe of 0 seconds,
            // for which nothing is divided.
            Target = goal;
        }
    }
}

/// <summary>A colour to reach in so many seconds.</summary>
public sealed class ColorAnimParam
{
    public float Time { get; set; }
    public Color Color { get; set; }
}

/// <summary>Keyframes for the colour of a picture or a text.</summary>
public class UIColorAnimationBinder : KeyframeBinder<Color>
{
    public Color WaitColor { get; set; } = Color.White;
    public List<ColorAnimParam> ParamList { get; set; } = [];

    protected override Color WaitValue => WaitColor;
    /// <summary>
    /// Select is lazy, so a run reads ParamList as it plays; the list must not change meanwhile.
    /// </summary>
    protected override IEnumerable<(float Seconds, Color Value)> Keyframes => ParamList.Select(step => (step.Time, step.Color));
    protected override Color Target { get => Object.Get<Graphic>()?.Tint ?? WaitColor; set => Object.Get<Graphic>()?.Tint = value; }

    protected override Color Lerp(Color from, Color to, float share) => Color.Lerp(from, to, share);
}

public sealed class UITextColorAnimationBinder : UIColorAnimationBinder;

/// <summary>A scale to reach in so many seconds.</summary>
public sealed class ScaleAnimParam
{
    public float Time { get; set; }
    public Vector2 Scale { get; set; }
}

/// <summary>Keyframes for an element's scale.</summary>
public sealed class UIScaleAnimationBinder : KeyframeBinder<Vector2>
{
    public Vector2 WaitScale { get; set; } = Vector2.One;
    public List<ScaleAnimParam> ParamList { get; set; } = [];

    protected override Vector2 WaitValue => WaitScale;
    protected override IEnumerable<(float Seconds, Vector2 Value)> Keyframes => ParamList.Select(step => (step.Time, step.Scale));
    protected override Vector2 Target { get => Object.Scale; set => Object.Scale = value; }

    protected override Vector2 Lerp(Vector2 from, Vector2 to, float share) => Vector2.Lerp(from, to, share);
}
