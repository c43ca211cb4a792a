using SDL;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>
/// The least that a window costs while it looks for news as often as the game does: what the game's rest is measured against.
/// </summary>
public static unsafe class BareWindow
{
    /// <exception cref="WindowException">There is no display.</exception>
    public static void Run(string title, TimeSpan time)
    {
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new WindowException($"There is no display: {SDL_GetError()}");
        var window = SDL_CreateWindow(title, WindowSize.Smallest.Width, WindowSize.Smallest.Height, default);
        SDL_GetWindowSurface(window);
        SDL_UpdateWindowSurface(window);
        for (ulong end = SDL_GetTicksNS() + (ulong)time.TotalNanoseconds; SDL_GetTicksNS() < end;)
        {
            SDL_Event next;
            while (SDL_PollEvent(&next)) { }
            SDL_DelayNS(1_000_000_000 / Time.UsualFrameRate);
        }
        SDL_Quit();
    }
}
