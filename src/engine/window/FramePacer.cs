using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>Keeps frames evenly apart. Counted frames are behaviour, so the game sets the rate and not the display.</summary>
sealed class FramePacer
{
    const ulong Second = 1_000_000_000;

    ulong lastFrame = SDL_GetTicksNS();

    /// <returns>The seconds since the last frame: exactly one frame's share, unless that frame took longer.</returns>
    public float WaitForFrame(int framesPerSecond)
    {
        ulong now = SDL_GetTicksNS(), due = lastFrame + Second / (ulong)framesPerSecond, before = lastFrame;
        lastFrame = Math.Max(now, due);
        if (now >= due) return (float)(now - before) / Second;

        // SDL's precise delay would wake up every millisecond. Being late does not add up: the next frame is due when it always was.
        SDL_DelayNS(due - now);
        return 1f / framesPerSecond;
    }
}
