using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Pictures made once at the size they show in, because copying pixels is ten times faster than scaling or shading them.</summary>
sealed class ImageCache<TKey>(Func<TKey, SKImage> make) : IDisposable where TKey : notnull
{
    const long BudgetBytes = 96 << 20;

    // Over the budget, those that have not been drawn for longest go until half is free.
    readonly Dictionary<TKey, Entry> entries = [];
    long bytes;
    long uses;

    public SKImage this[TKey key]
    {
        get
        {
            if (!entries.TryGetValue(key, out var entry))
            {
                if (bytes > BudgetBytes) Evict();
                entries[key] = entry = new Entry(make(key));
                bytes += entry.Bytes;
            }
            entry.LastUse = ++uses;
            return entry.Image;
        }
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values) entry.Image.Dispose();
        entries.Clear();
    }

    void Evict()
    {
        foreach (var (key, entry) in entries.OrderBy(pair => pair.Value.LastUse).ToList())
        {
            if (bytes <= BudgetBytes / 2) return;
            entries.Remove(key);
            bytes -= entry.Bytes;
            entry.Image.Dispose();
        }
    }

    sealed class Entry(SKImage image)
    {
        public SKImage Image => image;
        public long Bytes { get; } = image.Info.BytesSize64;
        public long LastUse { get; set; }
    }
}

/// <summary>Draws into a new picture instead of the screen.</summary>
static class Offscreen
{
    public static SKImage Render(int width, int height, Action<SKCanvas> draw, bool isOpaque = false)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Bgra8888, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
        using (var sheet = new SKCanvas(bitmap))
        {
            sheet.Clear();
            draw(sheet);
        }
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }
}
