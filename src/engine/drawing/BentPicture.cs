using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>
/// Draws a picture that a <see cref="Bend"/> bends, however it is turned and scaled. Skia would cut it into triangles for that,
/// which takes five times as long.
/// </summary>
static unsafe class BentPicture
{
    // For the corners of such blocks of pixels it is worked out which point of the picture shows there; between them it glides.
    const int Block = 16;

    static readonly ConditionalWeakTable<SKImage, StrongBox<Rect>> DrawnParts = [];

    [ThreadStatic] static Sketch? lastSketch;

    /// <param name="toSheet">From the units of the area, which the picture fills, to the sheet's pixels.</param>
    public static void Draw(SKCanvas sheet, SKImage picture, Rect area, in Matrix3x2 toSheet, Bend bend, SKPaint paint)
    {
        var clip = sheet.DeviceClipBounds;
        var drawn = DrawnParts.GetValue(picture, FindDrawnPart).Value;
        var reach = Rect.Around(area.Corner + drawn.Center * area.Size, (drawn.Size - Vector2.One) * area.Size + bend.Reach(area).Size);
        var place = reach.Transformed(toSheet).Intersect(new Rect(clip.Left, clip.Top, clip.Width, clip.Height));
        if (place.IsEmpty || !Matrix3x2.Invert(toSheet, out var toArea)) return;

        // The blocks lie alike whichever part is drawn, so that the parts fit together.
        int left = (int)place.Left / Block, top = (int)place.Top / Block;
        int columns = (int)MathF.Ceiling(place.Right / Block) - left, rows = (int)MathF.Ceiling(place.Bottom / Block) - top;
        var sketch = SketchOf(columns * Block, rows * Block);
        picture.PeekPixels(sketch.Picture);
        var source = new Source((uint*)sketch.Picture.GetPixels(), picture.Width, picture.Height);
        for (int row = 0; row < rows; row++)
        {
            Vector2 topLeft = PointAt(0, row), bottomLeft = PointAt(0, row + 1);
            for (int column = 0; column < columns; column++)
            {
                Vector2 topRight = PointAt(column + 1, row), bottomRight = PointAt(column + 1, row + 1);
                uint* block = sketch.Pixels + (row * sketch.Width + column) * Block;
                source.Fill(block, sketch.Width, topLeft, topRight, bottomLeft, bottomRight);
                topLeft = topRight;
                bottomLeft = bottomRight;
            }
        }
        var filled = SKRect.Create(columns * Block, rows * Block);
        var target = SKRect.Create(left * Block, top * Block, filled.Width, filled.Height);
        sheet.DrawImage(sketch.Image, filled, target, SKSamplingOptions.Default, paint);

        Vector2 PointAt(int column, int row)
        {
            var corner = new Vector2(left + column, top + row) * Block + new Vector2(0.5f);
            var point = (Vector2.Transform(corner, toArea) - area.Corner) / area.Size;
            // What has come here was pushed about as far as what lies here.
            return (point - bend.At(point)) * new Vector2(picture.Width, picture.Height) - new Vector2(0.5f);
        }
    }

    /// <summary>Around all that can be seen of a picture whose corners are 0,0 and 1,1. Of a face that lies over a figure, it is little.</summary>
    static StrongBox<Rect> FindDrawnPart(SKImage picture)
    {
        using var pixmap = picture.PeekPixels();
        var pixels = pixmap.GetPixelSpan<uint>();
        int left = picture.Width, right = 0, top = picture.Height, bottom = 0;
        for (int row = 0; row < picture.Height; row++)
        {
            var line = pixels.Slice(row * picture.Width, picture.Width);
            int first = line.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, line.LastIndexOfAnyExcept(0u));
            top = Math.Min(top, row);
            bottom = row;
        }
        // Mixed with its neighbours, a pixel shows a little beyond itself.
        var corner = new Vector2(left - 1, top - 1);
        var size = Vector2.Max(new Vector2(right + 2, bottom + 2) - corner, Vector2.Zero);
        var whole = new Vector2(picture.Width, picture.Height);
        return new StrongBox<Rect>(new Rect(corner / whole, size / whole));
    }

    static Sketch SketchOf(int width, int height)
    {
        if (lastSketch is { } last && last.Width >= width && last.Height >= height) return last;
        return lastSketch = new Sketch(Math.Max(width, lastSketch?.Width ?? 0), Math.Max(height, lastSketch?.Height ?? 0));
    }

    /// <summary>What a thread bends pictures into, kept for the next one: it would be much garbage.</summary>
    sealed class Sketch
    {
        readonly uint[] pixels;

        public Sketch(int width, int height)
        {
            pixels = GC.AllocateUninitializedArray<uint>(width * height, pinned: true);
            Width = width;
            Height = height;
            Image = SKImage.FromPixels(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul), (nint)Pixels);
        }

        public int Width { get; }
        public int Height { get; }
        public uint* Pixels => (uint*)Marshal.UnsafeAddrOfPinnedArrayElement(pixels, 0);

        /// <summary>Shows the pixels as they are at the moment.</summary>
        public SKImage Image { get; }

        /// <summary>Looks at the pixels of the picture that is bent.</summary>
        public SKPixmap Picture { get; } = new();
    }

    /// <summary>A picture's pixels.</summary>
    readonly struct Source(uint* pixels, int width, int height)
    {
        // Positions are counted in such parts of a pixel.
        const int One = 1 << 16;

        /// <summary>Fills a block, at whose corners these points of the picture show.</summary>
        public void Fill(uint* block, int pitch, Vector2 topLeft, Vector2 topRight, Vector2 bottomLeft, Vector2 bottomRight)
        {
            Vector2 from = topLeft * One, down = (bottomLeft - topLeft) * One / Block;
            Vector2 step = (topRight - topLeft) * One / Block, change = ((bottomRight - bottomLeft) * One / Block - step) / Block;
            for (int row = 0; row < Block; row++, from += down, step += change)
                FillRow(block + row * pitch, pixels, width, height, (int)from.X, (int)from.Y, (int)step.X, (int)step.Y);
        }

        // Static, or the processor would fetch the fields anew for each pixel.
        static void FillRow(uint* row, uint* pixels, int width, int height, int x, int y, int stepX, int stepY)
        {
            for (int i = 0; i < Block; i++, x += stepX, y += stepY)
            {
                int column = x >> 16, line = y >> 16;
                // Negative ones become very large.
                bool isInside = (uint)column < (uint)(width - 1) && (uint)line < (uint)(height - 1);
                row[i] = isInside ? Mix(pixels + line * width + column, width, x >> 9 & 127, y >> 9 & 127) : 0;
            }
        }

        /// <summary>Mixes a pixel with the next and the two below, by how many 128ths the position lies to the right and down.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        static uint Mix(uint* pixel, int width, int right, int down)
        {
            ulong upper = *(ulong*)pixel, lower = *(ulong*)(pixel + width);
            if ((upper | lower) == 0) return 0;
            var pair = Mix(Wide(upper), Wide(lower), down);
            var next = Vector128.Shuffle(pair.AsInt64(), Vector128.Create(1L, 0)).AsInt16();
            var mixed = Mix(pair, next, right).AsUInt16();
            return Vector128.Narrow(mixed, mixed).AsUInt32().ToScalar();
        }

        static Vector128<short> Mix(Vector128<short> one, Vector128<short> other, int share) => one + ((other - one) * (short)share >> 7);

        /// <summary>Two pixels, with room to multiply each of their bytes.</summary>
        static Vector128<short> Wide(ulong pixels) => Vector128.WidenLower(Vector128.CreateScalar(pixels).AsByte()).AsInt16();
    }
}
