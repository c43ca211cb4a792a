using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Says all that a picture is made from, so that two equal stamps give the same pixels.</summary>
interface IStamp
{
    /// <summary>The memory that the stamp itself keeps from being freed.</summary>
    long HeldBytes => 0;

    SKImage Render();
}

/// <summary>Pictures made once at the size they show in, because copying pixels is ten times faster than scaling or shading them.</summary>
sealed class StampCache<TStamp> : IDisposable where TStamp : struct, IStamp
{
    const long BudgetBytes = 128 << 20, LargeBytes = 1 << 20;

    // Over the budget, those that have not been drawn for longest go until half is free.
    readonly Dictionary<TStamp, Entry> entries = [];
    long bytes;
    long uses, usesAtSweep;

    public SKImage this[TStamp stamp]
    {
        get
        {
            if (!entries.TryGetValue(stamp, out var entry))
            {
                if (bytes > BudgetBytes) Evict();
                entries[stamp] = entry = new Entry(stamp.Render(), stamp.HeldBytes);
                bytes += entry.Bytes;
            }
            entry.LastUse = ++uses;
            return entry.Image;
        }
    }

    /// <summary>Drops the large stamps that have not been used since the last sweep.</summary>
    public void Sweep()
    {
        foreach (var (stamp, entry) in entries)
            if (entry.Bytes > LargeBytes && entry.LastUse <= usesAtSweep) Drop(stamp, entry);
        usesAtSweep = uses;
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values) entry.Image.Dispose();
        entries.Clear();
    }

    void Evict()
    {
        foreach (var (stamp, entry) in entries.OrderBy(pair => pair.Value.LastUse).ToList())
        {
            if (bytes <= BudgetBytes / 2) return;
            Drop(stamp, entry);
        }
    }

    void Drop(TStamp stamp, Entry entry)
    {
        entries.Remove(stamp);
        bytes -= entry.Bytes;
        entry.Image.Dispose();
    }

    sealed class Entry(SKImage image, long heldBytes)
    {
        public SKImage Image => image;
        public long Bytes { get; } = image.Info.BytesSize64 + heldBytes;
        public long LastUse { get; set; }
    }
}
