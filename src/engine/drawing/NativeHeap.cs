using System.Runtime.InteropServices;

namespace Quillmoor.Engine;

/// <summary>Where the pixels of pictures live: the heap of the C library.</summary>
public static unsafe class NativeHeap
{
    // The options M_TRIM_THRESHOLD, M_MMAP_THRESHOLD and M_ARENA_MAX.
    const int SpareAtTopOption = -1, OwnPagesFromOption = -3, HeapsOption = -8;

    // Below a monster's picture, and above the layers that a band needs in every frame.
    const int OwnPagesFrom = 512 << 10;
    const int SpareAtTop = 2 << 20;

    // The most that the allocator takes: larger than any picture.
    const int OwnPagesForNone = 32 << 20, MuchSpareAtTop = 256 << 20;

    // By default each thread has a heap, whose free memory no other thread can use.
    const int Heaps = 2;

    /// <summary>
    /// Has a freed picture go back to the system. Left to itself, GNU's allocator keeps such blocks in a heap for each thread that
    /// ever decoded one, and the process grows by the hour. Other allocators lack the setting. Call it before the first threads start:
    /// each that comes earlier has its own heap for good.
    /// </summary>
    public static void GiveLargeBlocksBack()
    {
        Set(OwnPagesFromOption, OwnPagesFrom);
        Set(SpareAtTopOption, SpareAtTop);
        Set(HeapsOption, Heaps);
    }

    /// <summary>
    /// Has the next picture take the place of a freed one. That needs some sixty megabytes more, and a third less of the processor's time
    /// where pictures come and go as fast as in a play.
    /// </summary>
    public static void KeepLargeBlocks()
    {
        Set(OwnPagesFromOption, OwnPagesForNone);
        Set(SpareAtTopOption, MuchSpareAtTop);
    }

    /// <summary>Gives back the free pages between small blocks too, most of them left by the compiler. Takes some milliseconds.</summary>
    public static void Trim()
    {
        if (Find("malloc_trim") is { } trim) ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    static void Set(int option, int value)
    {
        if (Find("mallopt") is { } entry) ((delegate* unmanaged<int, int, int>)entry)(option, value);
    }

    static nint? Find(string function) =>
        NativeLibrary.TryLoad("libc.so.6", out nint libc) && NativeLibrary.TryGetExport(libc, function, out nint entry) ? entry : null;
}
