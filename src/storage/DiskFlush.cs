namespace Quillmoor.Storage;

/// <summary>
/// Waits until the disk itself has what was written, or a power cut would take it. Files that are deleted when their program ends need
/// no such wait, and a play would spend a fifth of its time on it.
/// </summary>
public static class DiskFlush
{
    public static bool IsNeeded { get; set; } = true;

    public static void FlushForGood(this FileStream file) => file.Flush(flushToDisk: IsNeeded);
}
