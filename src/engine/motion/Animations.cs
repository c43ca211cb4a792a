namespace Quillmoor.Engine;

/// <summary>Something that moves on by game time in the frame's motion phase, for as long as it says so.</summary>
interface IAnimated
{
    /// <summary>False once there is nothing more to move.</summary>
    bool Advance(float seconds);
}

/// <summary>Steps only what is in motion, so that a page at rest costs nothing.</summary>
sealed class Animations : IFrameSystem
{
    readonly List<IAnimated> moving = [];
    readonly HashSet<IAnimated> known = [];
    readonly Action<IAnimated> advance;

    public Animations() => advance = Advance;

    public Phase Phase => Phase.Motion;

    public static void Wake(IAnimated animated)
    {
        var animations = Stage.Service<Animations>();
        if (animations.known.Add(animated) && !animations.moving.Contains(animated)) animations.moving.Add(animated);
    }

    public void Step()
    {
        for (int i = 0, count = moving.Count; i < count; i++) Log.Guard(moving[i], advance);
        for (int i = moving.Count - 1; i >= 0; i--)
            if (!known.Contains(moving[i])) moving.RemoveAt(i);
    }

    // Forgotten first: one that throws stays so, and one that is woken by its own callbacks does not.
    void Advance(IAnimated animated)
    {
        known.Remove(animated);
        if (animated.Advance(Time.DeltaTime)) known.Add(animated);
    }
}
