using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Draws the canvas into a window's pixels, or into its own: only the bands that have changed, on all cores.</summary>
public sealed class Renderer : IFrameSystem, IDisposable
{
    // The usual two megabytes are too few for kanji: text would draw twenty times slower.
    const int GlyphCacheBytes = 32 << 20;

    // Blurs and the halved pictures for shrinking are needed only while a stamp is made. The usual 32 megabytes would fill with them.
    const int ScratchCacheBytes = 1 << 20;

    static readonly Color Background = new(0xFF, 0xF4, 0xDC);

    readonly Canvas canvas = Canvas.Current;
    readonly DisplayList list = new();
    readonly Painter painter = new();
    readonly SKPictureRecorder recorder = new();
    readonly List<Band> changed = [];
    readonly List<PixelRows> changedRows = [];
    readonly List<SKPicture> recordings = [], retired = [];
    readonly Workers workers;
    readonly Action<int, int> record;
    readonly Action freeRetired;
    Band[] bands = [];
    PixelBuffer target;
    SKBitmap? ownPixels;
    long drawnChanges = -1;

    public Renderer()
    {
        NativeHeap.GiveLargeBlocksBack();
        SKGraphics.Init();
        SKGraphics.SetFontCacheLimit(GlyphCacheBytes);
        SKGraphics.SetResourceCacheTotalByteLimit(ScratchCacheBytes);
        workers = new Workers(index => changed[index].Draw());
        (record, freeRetired) = (Record, FreeRetired);
    }

    public static Renderer Current => Stage.Service<Renderer>();

    public Phase Phase => Phase.Draw;

    /// <summary>Off for steps that nobody looks at. Pictures can be taken all the same.</summary>
    public bool Enabled { get; set; } = true;

    public bool IsDrawing => Enabled && bands.Length > 0;

    /// <summary>
    /// Spends memory to spare time: pictures keep their own pixels beside their copies for the screen,
    /// and a sweep leaves all that has shown since the sweep before.
    /// </summary>
    public bool KeepsPictures { get => painter.KeepsPictures; set => painter.KeepsPictures = value; }

    /// <summary>What the last step drew.</summary>
    public IReadOnlyList<PixelRows> ChangedRows => changedRows;

    /// <summary>How many graphics were on the screen when it was last drawn.</summary>
    public int GraphicsShown => list.Items.Length;

    /// <summary>From now on each step draws into these pixels. The canvas should have been given their size.</summary>
    public void Attach(PixelBuffer pixels)
    {
        Detach();
        target = pixels;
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
    }

    /// <summary>Makes the next step draw everything.</summary>
    public void Invalidate()
    {
        foreach (var band in bands) band.Drawn = null;
        drawnChanges = -1;
    }

    /// <summary>Draws everything once more, and frees the pictures that it did not need. One that comes back is made again.</summary>
    public void Sweep()
    {
        Invalidate();
        painter.Sweep(drawAll: Step);
    }

    public void Step()
    {
        changedRows.Clear();
        if (IsDrawing) Draw();
    }

    /// <summary>The whole screen as it is now.</summary>
    public Sprite CaptureScreen()
    {
        bool isBorrowed = bands.Length == 0;
        if (isBorrowed) AttachOwnPixels();
        Draw();
        var format = new SKImageInfo(target.Width, target.Height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        var picture = new Sprite(SKImage.FromPixelCopy(format, target.Pixels, target.Pitch), "screen", canvas.PixelsPerUnit);
        // A window has not shown what was drawn for the picture.
        if (isBorrowed) Detach();
        else if (ownPixels is null) Invalidate();
        return picture;
    }

    public byte[] ScreenPng() => CaptureScreen().ToPng();

    /// <summary>One object's rectangle with all inside it, on a clear ground, wherever it stands.</summary>
    public Sprite Capture(SceneObject subject, float pixelsPerUnit = 1)
    {
        var size = Vector2.Max(Vector2.One, Vector2.Round(subject.Size * pixelsPerUnit));
        list.Clear(pixelsPerUnit);
        list.Add(subject, Matrix3x2.CreateScale(pixelsPerUnit), new Rect(Vector2.Zero, size));
        var pixels = Offscreen.Render((int)size.X, (int)size.Y, sheet =>
        {
            painter.Begin(sheet, list, pixelsPerUnit);
            foreach (ref readonly var item in list.Items) painter.Paint(item);
            painter.End();
        });
        return new Sprite(pixels, subject.Name, pixelsPerUnit);
    }

    /// <summary>
    /// Whether an object can be seen: whether the screen would look different without it. For plays; too dear for the game.
    /// </summary>
    public bool Shows(SceneObject subject)
    {
        Collect(canvas.Size * canvas.PixelsPerUnit);
        DisplayList.Item[] all = [.. list.Items];
        var own = all.ToLookup(item => item.Graphic.Object.IsInside(subject));
        if (!own[true].Any()) return false;

        var corner = Vector2.Truncate(own[true].Select(item => item.Bounds.Corner).Aggregate(Vector2.Min));
        var area = new Rect(corner, own[true].Select(item => item.Bounds.Corner + item.Bounds.Size).Aggregate(Vector2.Max) - corner);
        using SKImage with = Paint(all, area), without = Paint(own[false], area);
        using SKPixmap these = with.PeekPixels(), those = without.PeekPixels();
        return !these.GetPixelSpan().SequenceEqual(those.GetPixelSpan());
    }

    /// <summary>Plays the last recorded frame into its bands once more: the bare drawing, which a step is measured against.</summary>
    public void Replay() => workers.Run(changed.Count, prepare: static (_, _) => { });

    public void Dispose()
    {
        workers.Dispose();
        Detach();
        RetireRecordings();
        FreeRetired();
        recorder.Dispose();
        painter.Dispose();
    }

    void Draw()
    {
        if (drawnChanges == canvas.Changes) return;
        Collect(new Vector2(target.Width, target.Height));
        drawnChanges = canvas.Changes;
        FindChangedBands();
        if (changed.Count == 0) return;

        RetireRecordings();
        workers.Run(changed.Count, record, meanwhile: freeRetired);
        foreach (var band in changed) NoteChanged(band.Rows);
    }

    void Collect(Vector2 pixels)
    {
        var layers = canvas.Layers;
        var toPixels = Matrix3x2.CreateScale(canvas.PixelsPerUnit);
        list.Clear(canvas.PixelsPerUnit);
        for (int i = 0; i < layers.Count; i++)
            list.Add(layers[i], layers[i].LocalToParent() * toPixels, new Rect(Vector2.Zero, pixels));
    }

    SKImage Paint(IEnumerable<DisplayList.Item> items, Rect area)
    {
        using var recording = new SKPictureRecorder();
        painter.Begin(recording.BeginRecording(area.ToSkia()), list, canvas.PixelsPerUnit);
        foreach (var item in items.Where(item => !item.Bounds.Intersect(area).IsEmpty)) painter.Paint(item);
        painter.End();
        using var picture = recording.EndRecording();
        return Offscreen.Render((int)area.Width + 1, (int)area.Height + 1, sheet =>
        {
            sheet.ClipRect(SKRect.Create(area.Width, area.Height));
            sheet.DrawPicture(picture, -area.Corner.X, -area.Corner.Y);
        });
    }

    void FindChangedBands()
    {
        foreach (var band in bands) band.Wanted = default;
        foreach (ref readonly var item in list.Items)
            foreach (var band in BandsOf(item))
                band.Wanted = band.Wanted.With(item.Fingerprint);

        changed.Clear();
        foreach (var band in bands)
            if (band.HasChanged) changed.Add(band);
    }

    /// <summary>Records what shows in some of the changed bands.</summary>
    void Record(int first, int end)
    {
        var lot = CollectionsMarshal.AsSpan(changed)[first..end];
        var sheet = recorder.BeginRecording(SKRect.Create(target.Width, target.Height), useRTree: true);
        sheet.Clear(Background.ToSkia());
        painter.Begin(sheet, list, canvas.PixelsPerUnit);
        foreach (ref readonly var item in list.Items)
            if (Touches(item, lot)) painter.Paint(item);
        painter.End();
        recordings.Add(recorder.EndRecording());
        foreach (var band in lot) band.Recording = recordings[^1];
    }

    void RetireRecordings()
    {
        foreach (var band in bands) band.Recording = null;
        retired.AddRange(recordings);
        recordings.Clear();
    }

    // Freeing a recording takes nearly as long as making it, and no band needs to wait for that.
    void FreeRetired()
    {
        foreach (var recording in retired) recording.Dispose();
        retired.Clear();
    }

    static bool Touches(in DisplayList.Item item, ReadOnlySpan<Band> lot)
    {
        if (item.Bounds.Bottom <= lot[0].Rows.Top || item.Bounds.Top >= lot[^1].Rows.Top + Band.Height) return false;
        foreach (var band in lot)
            if (item.Bounds.Top < band.Rows.Top + Band.Height && item.Bounds.Bottom > band.Rows.Top) return true;
        return false;
    }

    ReadOnlySpan<Band> BandsOf(in DisplayList.Item item) =>
        bands.AsSpan((int)(item.Bounds.Top / Band.Height)..Math.Min(bands.Length, (int)MathF.Ceiling(item.Bounds.Bottom / Band.Height)));

    void NoteChanged(PixelRows rows)
    {
        if (changedRows is [.., var last] && last.Top + last.Height == rows.Top)
            changedRows[^1] = last with { Height = last.Height + rows.Height };
        else changedRows.Add(rows);
    }
}
