namespace Quillmoor.Engine;

/// <summary>What a routine can yield to be held; it is asked at once, and then once a frame.</summary>
public interface IWait
{
    bool KeepWaiting { get; }

    /// <summary>Whether what it waits for will never come. A routine that is held by it ends there, as if it had been stopped.</summary>
    bool IsGivenUp => false;
}

/// <summary>Ends the routine that yields it, and those that it is nested in: what they wait for will not come.</summary>
public sealed class GivenUp : IWait
{
    public bool KeepWaiting => true;

    public bool IsGivenUp => true;
}

/// <summary>Waits in game time, from the moment it is made, and at least until the next frame.</summary>
public class WaitForSeconds(float seconds, bool unscaled = false) : IWait
{
    readonly double end = Now(unscaled) + seconds - Time.Tolerance;
    readonly int frame = Time.FrameCount;

    public bool KeepWaiting => Time.FrameCount == frame || Now(unscaled) < end;

    static double Now(bool unscaled) => unscaled ? Time.UnscaledElapsed : Time.Elapsed;
}

/// <summary>Waits in real time, whatever the scene's time scale.</summary>
public sealed class WaitForSecondsRealtime(float seconds) : WaitForSeconds(seconds, unscaled: true);

public sealed class WaitForFrames(int frames) : IWait
{
    readonly int end = Time.FrameCount + frames;

    public bool KeepWaiting => Time.FrameCount < end;
}

public sealed class WaitUntil(Func<bool> condition) : IWait
{
    public bool KeepWaiting => !condition();
}

public sealed class WaitWhile(Func<bool> condition) : IWait
{
    public bool KeepWaiting => condition();
}
