namespace Quillmoor.UI;

/// <summary>Puts its element where a rectangle says, also after the window has changed. On a mask, it places the hole.</summary>
public sealed class UISimpleRectTransformBinder : Binder<SimpleRectTransform?>
{
    SimpleRectTransform? place;

    protected override void OnStart() => Canvas.Current.Resized += Apply;

    protected override void OnValueChanged(SimpleRectTransform? value)
    {
        place = value ?? place;
        Apply();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Canvas.Current.Resized -= Apply;
    }

    void Apply()
    {
        if (place is null) return;
        if (Object.Get<HoleMask>() is { } mask)
        {
            mask.Hole = place.Within(Object.Size);
            return;
        }

        var rect = place.Within(Object.Parent?.Size ?? Canvas.Current.Size);
        Object.Pivot = null;
        Object.At = new Place(rect.X, rect.Y);
        Object.Width = rect.Width;
        Object.Height = rect.Height;
    }
}

/// <summary>The tour's finger: it keeps its size, goes where a rectangle says, and bobs towards what it points at.</summary>
public sealed class UIInteractiveTutorialFingerSimpleRectTransformBinder : Binder<SimpleRectTransform?>
{
    Tween? loop;

    protected override void OnValueChanged(SimpleRectTransform? value)
    {
        if (value is null) return;
        Object.Pivot = Downwards(value.pivot);
        Object.At = Object.At with { Anchor = Downwards(value.anchorMin) };
        Object.AnchoredPosition = value.anchoredPosition;
        loop?.Kill();
        loop = Object.Bob(30, 0.5f);
    }

    static Vector2 Downwards(Vector2 fractions) => fractions with { Y = 1 - fractions.Y };
}
