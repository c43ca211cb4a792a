using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillmoor.Engine;

/// <summary>
/// Xlib ends the program at any error, even when another program asks for the clipboard and closes before the game answers.
/// </summary>
static unsafe class XErrors
{
    public static void Outlive()
    {
        if (!NativeLibrary.TryLoad("libX11.so.6", out nint library)) return;
        if (!NativeLibrary.TryGetExport(library, "XSetErrorHandler", out nint entry)) return;
        ((delegate* unmanaged<delegate* unmanaged[Cdecl]<nint, nint, int>, nint>)entry)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Ignore(nint display, nint error) => 0;
}
