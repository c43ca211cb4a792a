namespace Quillmoor.Screens;

/// <summary>The window of a result, which slides in from the right edge of the screen.</summary>
public sealed class UIMonsterResult : UIBase
{
    const float OpenSeconds = 0.3f;

    protected override IEnumerator OnOpen()
    {
        Object.X = Object.Size.X;
        yield return Tween.Float(Object, Object.X, 0, OpenSeconds, x => Object.X = x).Eased(Ease.Linear);
    }
}
