namespace Quillmoor.UI;

/// <summary>Endless small motions that draw the eye. They shift the picture and leave the layout alone.</summary>
static class IdleMotions
{
    /// <summary>So many units down (or up, if negative) and back, each way in the given time.</summary>
    public static Tween Bob(this SceneObject element, float units, float seconds) =>
        Tween.Float(element, 0, units, seconds, y => element.Y = y).Eased(Ease.InOutSine).Loops(Tween.Endless, yoyo: true);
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
