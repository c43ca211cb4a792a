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
    // What comes to rest leaves the list only between steps.
    readonly List<IAnimated> listed = [];
    readonly HashSet<IAnimated> moving = [];
    readonly Action<IAnimated> advance;

    public Animations() => advance = Advance;

    public Phase Phase => Phase.Motion;
    public bool IsUnderWay => listed.Count > 0;

    public static void Wake(IAnimated animated)
    {
        var animations = Stage.Service<Animations>();
        if (animations.moving.Add(animated) && !animations.listed.Contains(animated)) animations.listed.Add(animated);
    }

    public void Step()
    {
        for (int i = 0, count = listed.Count; i < count; i++) Log.Guard(listed[i], advance);
        for (int i = listed.Count - 1; i >= 0; i--)
            if (!moving.Contains(listed[i])) listed.RemoveAt(i);
    }

    // Taken for at rest first: one that throws stays so, and one that is woken by its own callbacks does not.
    void Advance(IAnimated animated)
    {
        moving.Remove(animated);
        if (animated.Advance(Time.DeltaTime)) moving.Add(animated);
    }
}
