namespace Quillmoor.Screens;

/// <summary>What differs from one showing of an effect to the next. Each effect takes what it needs.</summary>
public partial class VisualEffectContext : Context
{
    [PropertyName] public partial int Value { get; set; }
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial string StarIcon { get; set; }
    [PropertyName] public partial bool IsOnOpponent { get; set; }

    /// <summary>The picture of what flies: the element's motif, or a plain star.</summary>
    [PropertyName] public partial string Motif { get; set; }
}

/// <summary>One copy of an effect's view. It starts to move when its pool hands it out, and its kind says when it is over.</summary>
public abstract class VisualEffectBase(VisualEffectContext model) : CacheObject
{
    Coroutine? playing;
    Action? over;

    public VisualEffectContext Model => model;
    [UnusedByGame] public bool IsEnd => playing is null or { IsDone: true };

    /// <summary>Shows it at the corner of a parent, and gives it back to its pool when it is over.</summary>
    public void PlayOn(SceneObject parent)
    {
        Object.SetParent(parent);
        Object.SetAsLastSibling();
        Object.AnchoredPosition = Vector2.Zero;
        model.Motif = model.ElementType == ElementType.None ? "effects/star" : $"effects/{model.ElementType}";
        if (Object.IsActive) PlayAutoRelease();
        else Release();
    }

    /// <summary>Calls once, when this showing is over. It may be so already, if its parent is hidden.</summary>
    public void WhenOver(Action action)
    {
        if (IsUsable) action();
        else over = action;
    }

    /// <summary>Plays it without giving it back to its pool.</summary>
    [UnusedByGame] public void Play() => Follow(OnPlay());

    public void PlayAutoRelease() => Follow(OnPlay().Then(Release));

    /// <summary>Ends it early, without giving it back to its pool.</summary>
    [UnusedByGame]
    public void Stop()
    {
        StopCoroutine(playing);
        OnStop();
    }

    /// <summary>Lasts as long as the effect shows.</summary>
    protected abstract IEnumerator OnPlay();

    [UnusedByGame] protected abstract void OnStop();

    // Hidden with its parent, it would never come to its end.
    protected override void OnDisable()
    {
        if (!IsUsable && !IsDestroyed) Release();
    }

    protected override void OnRelease()
    {
        var ended = over;
        over = null;
        ended?.Invoke();
    }

    void Follow(IEnumerator routine)
    {
        StopCoroutine(playing);
        playing = StartCoroutine(routine);
    }
}
