using SDL;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>A message in a window of the system's own, for a game that can't draw one.</summary>
public static unsafe class SystemMessage
{
    /// <summary>Returns when it has been read.</summary>
    public static void Show(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
}
