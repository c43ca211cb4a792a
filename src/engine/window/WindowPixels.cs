using SDL;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>
/// The window's pixels, always in the order in which the game draws. Displays with another number of bits for a colour, such as
/// remote ones, get a converted copy.
/// </summary>
sealed unsafe class WindowPixels(SDL_Window* window) : IDisposable
{
    SDL_Surface* shown, drawn;

    /// <summary>To be asked for anew whenever the window has another size.</summary>
    /// <exception cref="WindowException">The system gives the window no pixels.</exception>
    public PixelBuffer Fit()
    {
        Dispose();
        shown = SDL_GetWindowSurface(window);
        if (shown == null) throw GameWindow.Failure("draw into its window");
        drawn = IsAsWeDraw(shown->format) ? shown : SDL_CreateSurface(shown->w, shown->h, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
        if (drawn == null) throw GameWindow.Failure("draw into its window");
        // SDL takes ten bits for a colour to mean HDR, and would turn ours into that: pale and dark.
        SDL_SetSurfaceColorspace(shown, SDL_GetSurfaceColorspace(drawn));
        return new PixelBuffer(drawn->pixels, drawn->w, drawn->h, drawn->pitch);
    }

    public void ShowAll()
    {
        if (drawn != shown) SDL_BlitSurface(drawn, null, shown, null);
        SDL_UpdateWindowSurface(window);
    }

    public void Show(ReadOnlySpan<SDL_Rect> areas)
    {
        fixed (SDL_Rect* first = areas)
        {
            for (int i = 0; drawn != shown && i < areas.Length; i++) SDL_BlitSurface(drawn, first + i, shown, first + i);
            SDL_UpdateWindowSurfaceRects(window, first, areas.Length);
        }
    }

    /// <summary>The window's own surface ends with it.</summary>
    public void Dispose()
    {
        if (drawn != shown) SDL_DestroySurface(drawn);
        drawn = shown = null;
    }

    static bool IsAsWeDraw(SDL_PixelFormat format) =>
        format is SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888;
}
