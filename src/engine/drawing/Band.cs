using System.Diagnostics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Somebody else's pixels in BGRA order; the pitch is the length of a row in bytes.</summary>
public readonly record struct PixelBuffer(nint Pixels, int Width, int Height, int Pitch);

/// <summary>A rectangle of whole pixels.</summary>
public readonly record struct PixelArea(int Left, int Top, int Width, int Height);

/// <summary>
/// A strip of the screen: the unit that is found changed and drawn again, by one core. It draws only the columns in which something
/// has changed.
/// </summary>
sealed class Band : IDisposable
{
    /// <summary>Soft edges differ a little at the seams, so another height gives other pictures.</summary>
    public const int Height = 64;

    /// <summary>What shows where there is nothing.</summary>
    public static readonly SKColor Background = new(0xFF, 0xF4, 0xDC);

    // What a band is taken to need before it was ever drawn: enough for all cores to share the work.
    static readonly TimeSpan UnknownEffort = TimeSpan.FromMilliseconds(10);

    readonly int top, width, height, columnWidth;
    readonly SKSurface surface;
    readonly SKCanvas sheet;
    readonly Pen pen;

    // What should show in it and what its pixels hold, from back to front.
    List<Shown> wanted = [], drawn = [];
    bool isDrawn;

    readonly List<int> itemsToDraw = [];
    Columns changed;
    TimeSpan effortPerColumn = UnknownEffort / Columns.Most;

    public Band(PixelBuffer buffer, int top)
    {
        this.top = top;
        width = buffer.Width;
        height = Math.Min(Height, buffer.Height - top);
        columnWidth = (width + Columns.Most - 1) / Columns.Most;
        var format = new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        surface = SKSurface.Create(format, buffer.Pixels + top * buffer.Pitch, buffer.Pitch);
        sheet = surface.Canvas;
        pen = new Pen(sheet, Matrix3x2.CreateTranslation(0, -top));
    }

    public bool HasChanged => !changed.IsEmpty;

    /// <summary>All that the next drawing changes lies in it.</summary>
    public PixelArea ChangedArea => AreaOf(changed);

    /// <summary>How long the next drawing should take, going by the last.</summary>
    public TimeSpan Effort => effortPerColumn * changed.Count;

    public void RemoveItems() => wanted.Clear();

    /// <summary>Notes an item of the display list that should show in it, in front of those before.</summary>
    public void AddItem(int index, in DisplayList.Item item) =>
        wanted.Add(new Shown(index, item.Fingerprint, ColumnsOf(item.Bounds), item.Piece.IsEmpty ? default : ColumnsOf(item.Piece)));

    public void FindChange()
    {
        changed = isDrawn ? Difference() : Columns.All;
        if (!HasChanged) return;

        // What must be drawn whole may reach another such thing, so this goes on until nothing is added.
        for (var before = default(Columns); before != changed;)
        {
            before = changed;
            foreach (var shown in wanted)
                if (shown.Columns.Touches(changed)) changed |= shown.Piece;
        }
    }

    public bool ChangesUnder(in DisplayList.Item item) => ColumnsOf(item.Bounds).Touches(changed);

    public void Draw(DisplayList list, Recording recording)
    {
        long start = Stopwatch.GetTimestamp();
        for (var left = changed; !left.IsEmpty; left -= left.FirstRun()) Draw(left.FirstRun(), list, recording);
        effortPerColumn = Stopwatch.GetElapsedTime(start) / changed.Count;
    }

    public void Invalidate() => isDrawn = false;

    public void NoteDrawn()
    {
        (drawn, wanted) = (wanted, drawn);
        isDrawn = true;
    }

    public void Dispose()
    {
        pen.Dispose();
        surface.Dispose();
    }

    void Draw(Columns neighbours, DisplayList list, Recording recording)
    {
        itemsToDraw.Clear();
        // Once it is drawn, it may be measured by drawing the same again.
        foreach (var shown in isDrawn ? drawn : wanted)
            if (shown.Columns.Touches(neighbours)) itemsToDraw.Add(shown.Index);

        var area = AreaOf(neighbours);
        sheet.Save();
        sheet.ClipRect(SKRect.Create(area.Left, 0, area.Width, height));
        sheet.Clear(Background);
        pen.Draw(CollectionsMarshal.AsSpan(itemsToDraw), list, recording);
        sheet.Restore();
    }

    /// <summary>The columns under all that has come, gone or changed since the last drawing.</summary>
    Columns Difference()
    {
        var difference = default(Columns);
        int same = 0, sameAtEnd = 0, shorter = Math.Min(wanted.Count, drawn.Count);
        if (wanted.Count != drawn.Count)
        {
            while (same < shorter && IsSame(wanted[same], drawn[same])) same++;
            while (sameAtEnd < shorter - same && IsSame(wanted[^(sameAtEnd + 1)], drawn[^(sameAtEnd + 1)])) sameAtEnd++;
            for (int i = same; i < wanted.Count - sameAtEnd; i++) difference |= wanted[i].Columns;
            for (int i = same; i < drawn.Count - sameAtEnd; i++) difference |= drawn[i].Columns;
            return difference;
        }

        for (int i = 0; i < shorter; i++)
            if (!IsSame(wanted[i], drawn[i])) difference |= wanted[i].Columns | drawn[i].Columns;
        return difference;

        static bool IsSame(in Shown one, in Shown other) => one.Fingerprint == other.Fingerprint;
    }

    Columns ColumnsOf(Rect pixels) =>
        Columns.From((int)pixels.Left / columnWidth, Math.Min(width - 1, (int)MathF.Ceiling(pixels.Right) - 1) / columnWidth);

    PixelArea AreaOf(Columns columns)
    {
        int left = columns.First * columnWidth;
        return new PixelArea(left, top, Math.Min(width, (columns.Last + 1) * columnWidth) - left, height);
    }

    /// <summary>An item where it shows, and where all must be drawn again if any of it is.</summary>
    readonly record struct Shown(int Index, ulong Fingerprint, Columns Columns, Columns Piece);
}
