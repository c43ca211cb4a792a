namespace Quillmoor.Engine;

/// <summary>
/// Tells the collector of a picture's pixels. Where megabytes hang on an object it sees a few bytes, and would let them lie for many
/// minutes. A picture that is forgotten takes its weight along.
/// </summary>
sealed class PixelWeight : IDisposable
{
    readonly long bytes;

    public PixelWeight(long bytes)
    {
        this.bytes = bytes;
        GC.AddMemoryPressure(bytes);
    }

    ~PixelWeight() => GC.RemoveMemoryPressure(bytes);

    public void Dispose()
    {
        GC.RemoveMemoryPressure(bytes);
        GC.SuppressFinalize(this);
    }
}
