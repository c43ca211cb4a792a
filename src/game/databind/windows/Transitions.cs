namespace Quillmoor.DataBind;

public enum TransitionMode { In, Out }

/// <summary>An animation from a start pose to an end pose.</summary>
public interface ITransition
{
    void Enter();
    IEnumerator Execute();
    void Exit();
}

/// <summary>How the window on the same element comes, or how it goes.</summary>
public abstract class TransitionBase : Component, ITransition
{
    public TransitionMode Mode { get; set; }

    public virtual void Enter() { }
    public abstract IEnumerator Execute();
    public virtual void Exit() { }
}

/// <summary>Fades in or out.</summary>
public sealed class TransitionFade : TransitionBase
{
    public float Duration { get; set; } = 0.5f;

    float End => Mode == TransitionMode.In ? 1 : 0;

    public override void Enter() => Object.Alpha = 1 - End;
    public override void Exit() => Object.Alpha = End;

    public override IEnumerator Execute() => Object.TweenAlpha(End, Duration).UntilStopped();
}

/// <summary>Fades and scales along two curves. They, not the mode, say whether it shows or hides.</summary>
public sealed class TransitionFadeScale : TransitionBase
{
    public float Duration { get; set; } = 0.5f;
    public Ramp AlphaCurve { get; set; } = new([0, 1]);
    public Ramp ScaleCurve { get; set; } = new([0, 1]);

    public override void Enter() => Pose(0);
    public override void Exit() => Pose(1);

    public override IEnumerator Execute() => Tween.Float(Object, 0, 1, Duration, Pose).Eased(Ease.Linear).UntilStopped();

    void Pose(float time) => (Object.Alpha, Object.Scale) = (AlphaCurve.At(time), new Vector2(ScaleCurve.At(time)));
}

/// <summary>Slides from one direction to another. Directions count in the element's own widths and heights, y upwards.</summary>
public sealed class TransitionMove : TransitionBase
{
    Vector2 defaultPosition;

    public Vector2 DirectionEnter { get; set; } = Vector2.UnitX;
    public Vector2 DirectionExit { get; set; }
    public float Duration { get; set; } = 0.5f;

    public override void Enter() => Object.Shift = Towards(DirectionEnter);
    public override void Exit() => Object.Shift = Towards(DirectionExit);

    public override IEnumerator Execute() => Object.TweenShift(Towards(DirectionExit), Duration).UntilStopped();

    protected override void Awake() => defaultPosition = Object.Shift;

    Vector2 Towards(Vector2 direction) => defaultPosition + new Vector2(direction.X, -direction.Y) * Object.Size;
}

/// <summary>Plays one of the element's own motions.</summary>
public sealed class TransitionAnimate : TransitionBase
{
    public string StateName { get; set; } = "";

    public override IEnumerator Execute()
    {
        var animator = Object.GetOrAdd<Animator>();
        animator.Play(StateName);
        yield return null;
        yield return new WaitForAnimation(animator);
    }
}

/// <summary>Moves along with an element that is in a transition.</summary>
public sealed class TransitionFollow : Component, IUpdate
{
    Vector2 offset;

    public SceneObject? Target { get; set; }

    public void Update()
    {
        if (Target is { IsDestroyed: false } target) Object.Shift = target.Shift - offset;
    }

    protected override void Start() => offset = Target is null ? default : Target.Shift - Object.Shift;
}
