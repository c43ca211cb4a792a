namespace Quillmoor.Engine;

/// <summary>
/// Counts a picture's pixels, which the collector doesn't see: where megabytes hang on an object, it finds a few bytes. A picture that is
/// forgotten takes its weight along when it is collected.
/// </summary>
public sealed class PixelWeight : IDisposable
{
    static long held;

    readonly long bytes;

    internal PixelWeight(long bytes)
    {
        this.bytes = bytes;
        Interlocked.Add(ref held, bytes);
    }

    ~PixelWeight() => Interlocked.Add(ref held, -bytes);

    /// <summary>What all decoded pictures hold, and those that are forgotten but not collected yet.</summary>
    public static long Held => Interlocked.Read(ref held);

    public void Dispose()
    {
        Interlocked.Add(ref held, -bytes);
        GC.SuppressFinalize(this);
    }
}
