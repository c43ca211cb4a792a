namespace Quillmoor.Screens;

/// <summary>The window of a show in the monster box. It fades in, and leaves to the left.</summary>
public abstract class ShowWindow : UIBase
{
    const float CloseSeconds = 0.3f;

    protected virtual float OpenSeconds => FadeSeconds;

    protected override IEnumerator OnOpen()
    {
        Object.Alpha = 0;
        yield return Object.TweenAlpha(1, OpenSeconds);
    }

    protected override IEnumerator OnClose()
    {
        yield return Tween.Float(Object, 0, -Object.Size.X, CloseSeconds, x => Object.X = x).Eased(Ease.Linear);
        ClosedEvent.SafeInvoke();
    }
}

/// <summary>The window of a feeding, which stays under its results.</summary>
public sealed class UIMonsterGrowPerformance : ShowWindow;
