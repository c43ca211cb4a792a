using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Says all that a picture is made from, so that two equal stamps give the same pixels.</summary>
interface IStamp
{
    /// <summary>The picture that it is a copy of, and keeps alive.</summary>
    Sprite? Original => null;

    SKImage Render();
}

/// <summary>Pictures made once at the size they show in, because copying pixels is ten times faster than scaling or shading them.</summary>
sealed class StampCache<TStamp> : IDisposable where TStamp : struct, IStamp
{
    readonly Dictionary<TStamp, Entry> entries = [];
    readonly List<TStamp> madeInFrame = [];
    long bytes;
    long uses, usesBeforeFrame, usesAtSweep, usesAtSweepBefore;

    /// <summary>Over it, those that have not been drawn for longest go until half is free.</summary>
    public long BudgetBytes { get; set; }

    /// <inheritdoc cref="Renderer.KeepsPictures"/>
    public bool KeepsPictures { get; set; }

    public SKImage this[TStamp stamp]
    {
        get
        {
            if (!entries.TryGetValue(stamp, out var entry)) entry = Add(stamp);
            entry.LastUse = ++uses;
            return entry.Image;
        }
    }

    /// <summary>After a frame is drawn. Until then no pixels may be freed: a recorded call may still need them.</summary>
    public void Tidy()
    {
        foreach (var stamp in madeInFrame)
        {
            // One that was needed twice will be needed again: a window that is being resized asks for another size in every frame.
            if (stamp.Original is { WasDecodedAgain: false }) SpareOriginal(stamp);

            // Pictures that are kept on purpose don't count against the budget: dropping their stamps would free nothing.
            long held = KeepsPictures ? 0 : stamp.Original?.HeldBytes ?? 0;
            entries[stamp].Bytes += held;
            bytes += held;
        }
        madeInFrame.Clear();
        if (bytes > BudgetBytes) Evict();
        usesBeforeFrame = uses;
    }

    public void BeginSweep()
    {
        usesAtSweepBefore = usesAtSweep;
        usesAtSweep = uses;
    }

    /// <summary>Drops the stamps that have not been used since <see cref="BeginSweep"/>.</summary>
    public void EndSweep()
    {
        long stale = KeepsPictures ? usesAtSweepBefore : usesAtSweep;
        foreach (var (stamp, entry) in entries)
            if (entry.LastUse <= stale) Drop(stamp, entry);
            else SpareOriginal(stamp);
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values) entry.Image.Dispose();
        entries.Clear();
    }

    Entry Add(TStamp stamp)
    {
        var entry = entries[stamp] = new Entry(stamp.Render());
        bytes += entry.Bytes;
        madeInFrame.Add(stamp);
        return entry;
    }

    void Evict()
    {
        foreach (var (stamp, entry) in entries.OrderBy(pair => pair.Value.LastUse).ToList())
        {
            // What a frame has shown stays, however much it is: the next would make it again.
            if (bytes <= BudgetBytes / 2 || entry.LastUse > usesBeforeFrame) return;
            Drop(stamp, entry);
        }
    }

    void Drop(TStamp stamp, Entry entry)
    {
        entries.Remove(stamp);
        bytes -= entry.Bytes;
        entry.Image.Dispose();
        SpareOriginal(stamp);
    }

    void SpareOriginal(TStamp stamp)
    {
        if (stamp.Original is { } original && (!KeepsPictures || original.IsScenery)) original.SparePixels();
    }

    sealed class Entry(SKImage image)
    {
        public SKImage Image => image;
        public long Bytes { get; set; } = image.Info.BytesSize64;
        public long LastUse { get; set; }
    }
}
