using System.Runtime.InteropServices;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>
/// The title that an X desktop shows. SDL writes it in the letters of the C library's locale, which .NET leaves at "C": a title with a dash or
/// in Japanese never arrives.
/// </summary>
static unsafe class XTitle
{
    const string Library = "libX11.so.6";

    /// <summary>Leaves other desktops alone: there, SDL's title is enough.</summary>
    public static void Show(SDL_Window* window, string title)
    {
        const int BitsInAByte = 8, Replace = 0;
        var properties = SDL_GetWindowProperties(window);
        nint display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0) return;

        nint id = (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        nint name = XInternAtom(display, "_NET_WM_NAME", 0), type = XInternAtom(display, "UTF8_STRING", 0);
        byte[] letters = Encoding.UTF8.GetBytes(title);
        XChangeProperty(display, id, name, type, BitsInAByte, Replace, letters, letters.Length);
        XFlush(display);
    }

    [DllImport(Library)]
    static extern nint XInternAtom(nint display, string name, int onlyIfExists);

    [DllImport(Library)]
    static extern int XChangeProperty(nint display, nint window, nint property, nint type, int format, int mode, byte[] data, int count);

    [DllImport(Library)]
    static extern int XFlush(nint display);
}
