namespace Quillmoor.Screens;

/// <summary>An effect that ends with its motions.</summary>
public class VisualEffectAnimation(VisualEffectContext model) : VisualEffectBase(model)
{
    Animator[] animators = [];

    protected virtual bool IsShowing => Array.Exists(animators, static animator => animator.IsPlaying);

    protected override void Awake() => animators = [.. Object.AllInChildren<Animator>()];

    protected override IEnumerator OnPlay()
    {
        do yield return null;
        while (IsShowing);
    }

    [UnusedByGame]
    protected override void OnStop()
    {
        foreach (var animator in animators) animator.Stop();
    }
}

/// <summary>An effect that also waits for the last of its particles.</summary>
public sealed class VisualEffectParticle(VisualEffectContext model) : VisualEffectAnimation(model)
{
    Particles[] particles = [];

    protected override bool IsShowing => base.IsShowing || Array.Exists(particles, static each => each.IsAlive);

    protected override void Awake()
    {
        base.Awake();
        particles = [.. Object.AllInChildren<Particles>()];
    }

    [UnusedByGame]
    protected override void OnStop()
    {
        base.OnStop();
        foreach (var each in particles) each.Stop();
    }
}

/// <summary>The damage or healing that pops up over a unit.</summary>
public sealed class VisualEffectNumber(VisualEffectContext model) : VisualEffectAnimation(model)
{
    [UnusedByGame] public int Value { set => Model.Value = value; }
}

/// <summary>An effect around a star's picture, which its user chooses.</summary>
public class VisualEffectSprite(VisualEffectContext model) : VisualEffectAnimation(model)
{
    public string Sprite { set => Model.StarIcon = value; }
}

/// <summary>The star behind a skill, in the colours of its own element.</summary>
public sealed class VisualEffectElementStar(VisualEffectContext model) : VisualEffectSprite(model)
{
    public ElementType ElementType { set => Model.ElementType = value; }
}
