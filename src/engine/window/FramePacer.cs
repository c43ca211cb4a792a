using SDL;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>Keeps frames evenly apart. Counted frames are behaviour, so the game sets the rate and not the display.</summary>
sealed unsafe class FramePacer
{
    const ulong Second = 1_000_000_000;
    const ulong LongestRest = 2 * Second;
    const int MillisecondsBetweenLooks = 5;

    ulong lastFrame = SDL_GetTicksNS();
    int sleptThrough;
    bool isWoken;

    /// <returns>The seconds since the last frame: exactly one frame's share, unless that frame took longer.</returns>
    public float WaitForFrame(int framesPerSecond)
    {
        ulong now = SDL_GetTicksNS(), due = lastFrame + Second / (ulong)framesPerSecond, before = lastFrame;
        bool isMadeUpFor = sleptThrough > 0;
        if (isMadeUpFor) sleptThrough--;
        lastFrame = isMadeUpFor ? due : Math.Max(now, due);
        if (now >= due) return isMadeUpFor ? 1f / framesPerSecond : (float)(now - before) / Second;

        // A frame that comes early or late doesn't put off the next. Only one at a time comes early.
        if (now < before) SDL_DelayNS(before - now);
        SleepUntilPress(due);
        return 1f / framesPerSecond;
    }

    /// <summary>Whoever presses a button, or lets go of it, sees and hears it at once instead of a frame later.</summary>
    static void SleepUntilPress(ulong due)
    {
        while (MillisecondsUntil(due) is > 0 and var left && SDL_WaitEventTimeout(null, left) && !HasPress())
        {
            // The mouse's way stays in the queue, and would end the next wait at once.
            SDL_Delay((uint)Math.Min(left, MillisecondsBetweenLooks));
            SDL_PumpEvents();
        }
        // SDL has marked how far its first look went, and whoever reads the events would stop there.
        SDL_FlushEvent((uint)SDL_EventType.SDL_EVENT_POLL_SENTINEL);
    }

    static int MillisecondsUntil(ulong time) => (int)(Math.Max(0, (long)(time - SDL_GetTicksNS())) / 1_000_000);

    static bool HasPress() =>
        SDL_HasEvents((uint)SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, (uint)SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP)
        || SDL_HasEvents((uint)SDL_EventType.SDL_EVENT_KEY_DOWN, (uint)SDL_EventType.SDL_EVENT_KEY_UP);

    /// <summary>Whether all frames that it has slept through are made up for.</summary>
    public bool IsOnTime => sleptThrough == 0;

    /// <summary>
    /// Whether there is news from the player or the system since the last rest. It waits for the last of the frames that are made up for:
    /// what a click sets off must not run ahead.
    /// </summary>
    public bool HasNews => isWoken && sleptThrough <= 1;

    /// <summary>
    /// Sleeps through a few frames, which then follow each other at once: waking up costs more than a frame in which little happens.
    /// Whatever the player does ends it.
    /// </summary>
    public void Rest(int framesPerSecond, int milliseconds)
    {
        isWoken = SDL_WaitEventTimeout(null, milliseconds);
        // The last frame may have begun a moment before it was due.
        ulong now = Math.Max(SDL_GetTicksNS(), lastFrame);
        // No frames are made up for the time in which the computer itself was asleep.
        if (now - lastFrame > LongestRest) lastFrame = now - LongestRest;
        sleptThrough = (int)((now - lastFrame) * (ulong)framesPerSecond / Second);
    }
}
