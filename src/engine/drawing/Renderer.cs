using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Draws the canvas into a window's pixels, or into its own: only what has changed, in bands that all cores share.</summary>
public sealed partial class Renderer : IFrameSystem, IDisposable
{
    // For a canvas of one pixel a unit. The usual two megabytes are too few for kanji: text would draw twenty times slower.
    const int GlyphCacheBytes = 8 << 20;

    // For such a canvas too: what a player comes back to within a minute. More would only grow while a scene stays.
    const int CopyCacheBytes = 32 << 20;
    const float LargestCaches = 4;

    // Blurs and the halved pictures for shrinking are needed only while a stamp is made. The usual 32 megabytes would fill with them.
    const int ScratchCacheBytes = 1 << 20;

    // Waking the other cores costs about as much as this, and a laptop's battery more.
    static readonly TimeSpan WorthSharing = TimeSpan.FromMilliseconds(8);

    readonly Canvas canvas = Canvas.Current;
    readonly DisplayList list = new();
    readonly Recording recording = new();
    readonly Painter painter;
    readonly List<Band> changed = [];
    readonly List<PixelArea> changedAreas = [];
    readonly Workers workers;
    readonly Action record;
    Band[] bands = [];
    PixelBuffer target;
    SKBitmap? ownPixels;
    long drawnChanges = -1;
    bool isShared;

    public Renderer()
    {
        SKGraphics.Init();
        SKGraphics.SetResourceCacheTotalByteLimit(ScratchCacheBytes);
        painter = new Painter(recording);
        SizeCaches();
        workers = new Workers(index => changed[index].Draw(list, recording));
        record = Record;
    }

    public static Renderer Current => Stage.Service<Renderer>();

    public Phase Phase => Phase.Draw;

    /// <summary>Whether there are pixels to draw into. Pictures can be taken all the same.</summary>
    public bool IsDrawing => bands.Length > 0;

    /// <summary>Whether anybody can see the pixels. Until then nothing is drawn into them.</summary>
    public bool IsSeen { get; set; } = true;

    /// <summary>
    /// Spends memory to spare time: pictures smaller than a whole landscape keep their pixels beside their copies for
    /// the screen, and a sweep leaves all that has shown since the sweep before.
    /// </summary>
    public bool KeepsPictures { get => painter.KeepsPictures; set => painter.KeepsPictures = value; }

    /// <summary>What the last step drew.</summary>
    public IReadOnlyList<PixelArea> ChangedAreas => changedAreas;

    /// <summary>How many graphics were on the screen when it was last drawn.</summary>
    public int GraphicsShown => list.Items.Length;

    /// <summary>From now on each step draws into these pixels. The canvas should have been given their size.</summary>
    public void Attach(PixelBuffer pixels)
    {
        Detach();
        target = pixels;
        SizeCaches();
        SparingPictures.PixelsPerUnit = canvas.PixelsPerUnit;
        bands = [.. Enumerable.Range(0, (pixels.Height + Band.Height - 1) / Band.Height).Select(i => new Band(pixels, i * Band.Height))];
    }

    /// <summary>From now on each step draws as if there were a window.</summary>
    public void AttachOwnPixels()
    {
        var size = Vector2.Round(canvas.Size * canvas.PixelsPerUnit);
        var pixels = new SKBitmap((int)size.X, (int)size.Y, SKColorType.Bgra8888, SKAlphaType.Opaque);
        Attach(new PixelBuffer(pixels.GetPixels(), pixels.Width, pixels.Height, pixels.RowBytes));
        ownPixels = pixels;
    }

    public void Detach()
    {
        foreach (var band in bands) band.Dispose();
        ownPixels?.Dispose();
        bands = [];
        target = default;
        ownPixels = null;
        drawnChanges = -1;
        SparingPictures.PixelsPerUnit = 0;
    }

    /// <summary>Makes the next step draw everything.</summary>
    public void Invalidate()
    {
        foreach (var band in bands) band.Invalidate();
        drawnChanges = -1;
    }

    /// <summary>Draws everything once more, and frees the pictures that it did not need. One that comes back is made again.</summary>
    public void Sweep()
    {
        // Also the letters of earlier screens, which lie between everything else that the heap could give back.
        SKGraphics.PurgeFontCache();
        Invalidate();
        painter.Sweep(drawAll: Step);
    }

    public void Step()
    {
        changedAreas.Clear();
        if (IsDrawing && IsSeen) Draw();
    }

    /// <summary>Plays the last recorded frame into its bands once more: the bare drawing, which a step is measured against.</summary>
    public void Replay() => workers.Run(changed.Count, isShared);

    public void Dispose()
    {
        workers.Dispose();
        Detach();
        painter.Dispose();
    }

    void SizeCaches()
    {
        float share = Math.Clamp(canvas.PixelsPerUnit * canvas.PixelsPerUnit, 1, LargestCaches);
        SKGraphics.SetFontCacheLimit((int)(GlyphCacheBytes * share));
        painter.BytesForCopies = (long)(CopyCacheBytes * share);
    }

    void Draw()
    {
        if (drawnChanges == canvas.Changes) return;
        Collect(new Vector2(target.Width, target.Height));
        drawnChanges = canvas.Changes;
        FindChangedBands();
        if (changed.Count == 0) return;

        // The slowest first, or all cores but one would wait for it at the end.
        changed.Sort(static (one, other) => other.Effort.CompareTo(one.Effort));
        recording.Reopen(list.Items.Length);
        try
        {
            isShared = IsWorthSharing();
            workers.Run(changed.Count, isShared, meanwhile: record);
        }
        finally
        {
            painter.Tidy();
        }
        foreach (var band in bands)
            if (band.HasChanged) NoteDrawn(band);
    }

    void Collect(Vector2 pixels)
    {
        var layers = canvas.Layers;
        var toPixels = Matrix3x2.CreateScale(canvas.PixelsPerUnit);
        list.Clear(pixels, canvas.PixelsPerUnit);
        for (int i = 0; i < layers.Count; i++) list.Add(layers[i], layers[i].LocalToParent() * toPixels);
    }

    void FindChangedBands()
    {
        var items = list.Items;
        foreach (var band in bands) band.RemoveItems();
        for (int i = 0; i < items.Length; i++)
            foreach (var band in BandsOf(items[i]))
                band.AddItem(i, items[i]);

        changed.Clear();
        foreach (var band in bands)
        {
            band.FindChange();
            if (!band.HasChanged) continue;
            changed.Add(band);
            // Should a graphic throw while it paints, the band's pixels will be neither the old nor the new ones.
            band.Invalidate();
        }
    }

    /// <summary>
    /// Whether there is enough to do beside the slowest band, which takes one core anyway. It may also only seem slow, because another
    /// program held it up.
    /// </summary>
    bool IsWorthSharing()
    {
        var effort = TimeSpan.Zero;
        foreach (var band in changed) effort += band.Effort;
        return effort - changed[0].Effort > WorthSharing;
    }

    /// <summary>Records what shows where something has changed, while the drawing has already begun.</summary>
    void Record()
    {
        try
        {
            for (int i = 0; i < list.Items.Length; i++)
                if (IsToBeDrawn(list.Items[i])) painter.Paint(list, i);
        }
        finally
        {
            recording.Close();
        }
    }

    bool IsToBeDrawn(in DisplayList.Item item)
    {
        foreach (var band in BandsOf(item))
            if (band.ChangesUnder(item)) return true;
        return false;
    }

    ReadOnlySpan<Band> BandsOf(in DisplayList.Item item) =>
        bands.AsSpan((int)(item.Bounds.Top / Band.Height)..Math.Min(bands.Length, (int)MathF.Ceiling(item.Bounds.Bottom / Band.Height)));

    void NoteDrawn(Band band)
    {
        band.NoteDrawn();
        var area = band.ChangedArea;
        if (changedAreas is [.., var last] && last.Top + last.Height == area.Top && (last.Left, last.Width) == (area.Left, area.Width))
            changedAreas[^1] = last with { Height = last.Height + area.Height };
        else changedAreas.Add(area);
    }
}
