namespace Quillmoor.DataBind;

/// <summary>How a window comes or goes by a motion of the theme.</summary>
sealed class TransitionMotion(Animator animator, Motion motion) : TransitionBase
{
    (Vector2 Shift, Vector2 Scale, float Turn) rest;

    /// <summary>Both share an animator, so that one cuts the other short; the element's own motions play beside them.</summary>
    public static void AddPair(SceneObject window, Motion opening, Motion closing)
    {
        var animator = window.Add<Animator>();
        window.Add(new TransitionMotion(animator, opening) { Mode = TransitionMode.In });
        window.Add(new TransitionMotion(animator, closing) { Mode = TransitionMode.Out });
    }

    /// <summary>Whatever the last closing has done to the window is undone before it opens, also one that was cut short.</summary>
    public override void Enter()
    {
        if (Mode == TransitionMode.Out) return;
        animator.Stop();
        Restore();
    }

    public override void Exit()
    {
        if (Mode == TransitionMode.Out) Restore();
    }

    public override IEnumerator Execute()
    {
        animator.Play(motion);
        yield return new WaitForAnimation(animator);
    }

    protected override void Awake() => rest = (Object.Shift, Object.Scale, Object.Turn);

    void Restore() => ((Object.Shift, Object.Scale, Object.Turn), Object.Alpha) = (rest, 1);
}
