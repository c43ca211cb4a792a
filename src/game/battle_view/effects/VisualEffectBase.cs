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

/// <summary>One copy of an effect's view. Its motions and particles start when its pool hands it out, and it ends with them.</summary>
public sealed class VisualEffectBase(VisualEffectContext model) : CacheObject
{
    Animator[] animators = [];
    Particles[] particles = [];

    public VisualEffectContext Model => model;

    public bool IsEnd =>
        !Array.Exists(animators, static animator => animator.IsPlaying) && !Array.Exists(particles, static each => each.IsAlive);

    /// <summary>Shows it at the corner of a parent, and gives it back to its pool when it is over.</summary>
    public void PlayOn(SceneObject parent)
    {
        Object.SetParent(parent);
        Object.SetAsLastSibling();
        Object.AnchoredPosition = Vector2.Zero;
        model.Motif = model.ElementType == ElementType.None ? "effects/star" : $"effects/{model.ElementType}";
        if (Object.IsActive) StartCoroutine(PlayAutoRelease());
        else Release();
    }

    protected override void Awake() =>
        (animators, particles) = ([.. Object.AllInChildren<Animator>()], [.. Object.AllInChildren<Particles>()]);

    // Hidden with its parent, it would never come to its end.
    protected override void OnDisable()
    {
        if (!IsUsable && !IsDestroyed) Release();
    }

    IEnumerator PlayAutoRelease()
    {
        do yield return null;
        while (!IsEnd);
        Release();
    }
}
