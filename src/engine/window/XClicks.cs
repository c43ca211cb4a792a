using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>
/// X11 tells SDL of each click twice: first for the mouse itself, then for the pointer that it moves, and that can take as long as the window
/// manager likes. SDL knows the second for the same only while the button is down, so a short click would count as two.
/// </summary>
static unsafe class XClicks
{
    const int GenericEvent = 35, ButtonPress = 4;

    /// <summary>The presses that SDL has taken from a mouse itself, by the X server's time: they are still to be told a second time.</summary>
    static readonly HashSet<(nuint Time, int Button)> taken = [];

    public static void TakeOnce() => SDL_SetX11EventHook(&Hear, 0);

    /// <param name="isTaken">SDL takes a press from the mouse itself only while the window has both the mouse and the keyboard.</param>
    internal static bool IsNews((nuint Time, int Button) press, bool isFromMouseItself, bool isTaken)
    {
        if (!isFromMouseItself) return !taken.Remove(press);
        if (isTaken) taken.Add(press);
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Hear(nint _, nint happened)
    {
        var cookie = (Cookie*)happened;
        if (cookie->Type != GenericEvent || cookie->Kind != ButtonPress || cookie->Click == null) return true;
        var click = cookie->Click;
        bool isTaken = SDL_GetMouseFocus() != null && SDL_GetKeyboardFocus() != null;
        return IsNews((click->Time, click->Button), isFromMouseItself: click->Device == click->Source, isTaken);
    }

    /// <summary>Xlib's XGenericEventCookie.</summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Cookie
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public uint Number;
        public Click* Click;
    }

    /// <summary>The beginning of XInput's XIDeviceEvent.</summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Click
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public nuint Time;
        public int Device, Source, Button;
    }
}
