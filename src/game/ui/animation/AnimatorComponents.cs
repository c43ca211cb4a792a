namespace Quillmoor.UI;

/// <summary>Sets how fast the motions of its element play.</summary>
public sealed class AnimatorTriggerSpeedTrigger : DataTrigger<float>
{
    protected override void OnInvoke(float speed)
    {
        foreach (var animator in Object.Components.OfType<Animator>()) animator.Speed = speed;
    }
}

/// <summary>Starts its element's motion at a random point, so that copies of one view do not move in step.</summary>
public sealed class AnimationRandamizer : Component
{
    protected override void Start() => StartCoroutine(Scatter());

    IEnumerator Scatter()
    {
        yield return null; // the motion starts as the element appears, which may be after this component
        foreach (var animator in Object.Components.OfType<Animator>()) animator.SkipTo(Chance.Looks.Value);
    }
}
