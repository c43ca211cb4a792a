namespace Quillmoor.DataBind;

/// <summary>A window that springs up from a point whenever it appears.</summary>
public class UIScaleWindow : UIBase
{
    protected override void OnEnable()
    {
        Object.Scale = new Vector2(0.01f);
        Object.TweenScale(1, 0.7f).Eased(Ease.OutBack);
    }
}

/// <summary>A window that slides in from the right and out to the left. Sliding raises no opened or closed event.</summary>
public class UISideScrollWindow : UIBase
{
    /// <summary>Opens where it stands instead, as any window does.</summary>
    public bool IsOpenCenter { get; set; }

    protected override IEnumerator OnOpen()
    {
        (Object.X, Object.Alpha) = (IsOpenCenter ? 0 : Object.Size.X, 1);
        yield return IsOpenCenter ? base.OnOpen() : Object.TweenShift(Vector2.Zero, FadeSeconds);
    }

    protected override IEnumerator OnClose()
    {
        yield return Object.TweenShift(new Vector2(-Object.Size.X, 0), FadeSeconds);
    }
}

/// <summary>A list that rises from below and sinks back. It raises no opened or closed event.</summary>
public class UIEggList : UIBase
{
    protected override IEnumerator OnOpen()
    {
        Object.Y = Object.Size.Y;
        Object.Alpha = 1;
        yield return Object.TweenShift(Vector2.Zero, FadeSeconds);
    }

    protected override IEnumerator OnClose()
    {
        yield return Object.TweenShift(new Vector2(0, Object.Size.Y), FadeSeconds);
    }
}
