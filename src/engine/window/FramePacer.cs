using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>Keeps frames evenly apart. Counted frames are behaviour, so the game sets the rate and not the display.</summary>
sealed unsafe class FramePacer
{
    const ulong Second = 1_000_000_000;
    const ulong LongestRest = Second;

    ulong lastFrame = SDL_GetTicksNS();
    int sleptThrough;

    /// <returns>The seconds since the last frame: exactly one frame's share, unless that frame took longer.</returns>
    public float WaitForFrame(int framesPerSecond)
    {
        ulong now = SDL_GetTicksNS(), due = lastFrame + Second / (ulong)framesPerSecond, before = lastFrame;
        bool isMadeUpFor = sleptThrough > 0;
        if (isMadeUpFor) sleptThrough--;
        lastFrame = isMadeUpFor ? due : Math.Max(now, due);
        if (now >= due) return isMadeUpFor ? 1f / framesPerSecond : (float)(now - before) / Second;

        // SDL's precise delay would wake up every millisecond. A frame that comes late doesn't put off the next.
        SDL_DelayNS(due - now);
        return 1f / framesPerSecond;
    }

    /// <summary>
    /// Sleeps through a few frames, which then follow each other at once: waking up costs more than a frame in which little happens.
    /// Whatever the player does ends it.
    /// </summary>
    /// <returns>False while it still makes up for the last sleep.</returns>
    public bool Rest(int framesPerSecond, int milliseconds)
    {
        if (sleptThrough > 0) return false;
        SDL_WaitEventTimeout(null, milliseconds);
        ulong now = SDL_GetTicksNS();
        // No frames are made up for the time in which the computer itself was asleep.
        if (now - lastFrame > LongestRest) lastFrame = now - LongestRest;
        sleptThrough = (int)((now - lastFrame) * (ulong)framesPerSecond / Second);
        return true;
    }
}
