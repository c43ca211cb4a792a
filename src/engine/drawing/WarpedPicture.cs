using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>
/// Draws a picture that is turned, or that a <see cref="Bend"/> bends. Skia takes three times as long to turn one; it would cut one that is
/// bent into triangles, which takes five times as long.
/// </summary>
static unsafe class WarpedPicture
{
    // For the corners of such blocks of pixels it is worked out which point of the picture shows there; between them it glides.
    const int Block = 16;

    static readonly ConditionalWeakTable<SKImage, Source> Sources = [];

    [ThreadStatic] static Sketch? lastSketch;

    /// <summary>Not one whose pixels all lie in a line: each is mixed with those beside and below it.</summary>
    public static bool CanDraw(SKImage picture) => picture is { Width: > 1, Height: > 1 };

    /// <param name="toSheet">From the units of the area, which the picture fills, to the sheet's pixels.</param>
    public static void Draw(SKCanvas sheet, SKImage picture, Rect area, in Matrix3x2 toSheet, Bend? bend, SKPaint paint)
    {
        var clip = sheet.DeviceClipBounds;
        var source = Sources.GetValue(picture, static picture => new Source(picture));
        var (drawn, full) = (source.Drawn, bend?.Reach(area) ?? area);
        var reach = Rect.Around(area.Corner + drawn.Center * area.Size, (drawn.Size - Vector2.One) * area.Size + full.Size);
        var place = reach.Transformed(toSheet).Intersect(new Rect(clip.Left, clip.Top, clip.Width, clip.Height));
        if (place.IsEmpty || !Matrix3x2.Invert(toSheet, out var toArea)) return;

        // The blocks lie alike whichever part is drawn, so that the parts fit together.
        int left = (int)place.Left / Block, top = (int)place.Top / Block;
        int columns = (int)MathF.Ceiling(place.Right / Block) - left, rows = (int)MathF.Ceiling(place.Bottom / Block) - top;
        var sketch = SketchOf(columns * Block, rows * Block);
        // Of the blocks around the edge, only a part is wanted.
        int firstColumn = (int)place.Left - left * Block, endColumn = (int)MathF.Ceiling(place.Right) - left * Block;
        int firstRow = (int)place.Top - top * Block, endRow = (int)MathF.Ceiling(place.Bottom) - top * Block;
        for (int row = 0; row < rows; row++)
        {
            Vector2 topLeft = PointAt(0, row), bottomLeft = PointAt(0, row + 1);
            for (int column = 0; column < columns; column++)
            {
                Vector2 topRight = PointAt(column + 1, row), bottomRight = PointAt(column + 1, row + 1);
                uint* block = sketch.Pixels + (row * sketch.Width + column) * Block;
                var (x, endX) = (Math.Max(0, firstColumn - column * Block), Math.Min(Block, endColumn - column * Block));
                var (y, endY) = (Math.Max(0, firstRow - row * Block), Math.Min(Block, endRow - row * Block));
                var wanted = new PixelArea(x, y, endX - x, endY - y);
                source.Fill(block, sketch.Width, wanted, topLeft, topRight, bottomLeft, bottomRight);
                topLeft = topRight;
                bottomLeft = bottomRight;
            }
        }
        var filled = new SKRect(firstColumn, firstRow, endColumn, endRow);
        var target = SKRect.Create(left * Block + firstColumn, top * Block + firstRow, filled.Width, filled.Height);
        // Skia copies a whole image faster than a part of one. The pixels are the same, unless it is faded.
        if (paint.Color.Alpha < byte.MaxValue) sheet.DrawImage(sketch.Image, filled, target, SKSamplingOptions.Default, paint);
        else
        {
            sheet.Save();
            sheet.ClipRect(target);
            sheet.DrawImage(sketch.Image, left * Block, top * Block, SKSamplingOptions.Default, paint);
            sheet.Restore();
        }

        Vector2 PointAt(int column, int row)
        {
            var corner = new Vector2(left + column, top + row) * Block + new Vector2(0.5f);
            var point = (Vector2.Transform(corner, toArea) - area.Corner) / area.Size;
            // What has come here was pushed about as far as what lies here.
            if (bend is not null) point -= bend.At(point);
            return point * source.Size - new Vector2(0.5f);
        }
    }

    static Sketch SketchOf(int width, int height)
    {
        if (lastSketch is { } last && last.Width >= width && last.Height >= height) return last;
        return lastSketch = new Sketch(Math.Max(width, lastSketch?.Width ?? 0), Math.Max(height, lastSketch?.Height ?? 0));
    }

    /// <summary>What a thread warps pictures into, kept for the next one: it would be much garbage.</summary>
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
    }

    /// <summary>A picture's pixels, which lie where they are for as long as it lives.</summary>
    sealed class Source
    {
        // Positions are counted in such parts of a pixel.
        const int One = 1 << 16, MostPixels = int.MaxValue / One;

        readonly uint* pixels;
        readonly int width, height;

        // The middles of the last pixels.
        readonly int right, bottom;

        public Source(SKImage picture)
        {
            using var pixmap = picture.PeekPixels();
            pixels = (uint*)pixmap.GetPixels();
            (width, height) = (picture.Width, picture.Height);
            (right, bottom) = ((width - 1) * One, (height - 1) * One);
            Size = new Vector2(width, height);
            Drawn = FindDrawn(pixmap.GetPixelSpan<uint>());
        }

        public Vector2 Size { get; }

        /// <summary>Around all that can be seen, if its corners are 0,0 and 1,1. Of a face that lies over a figure, it is little.</summary>
        public Rect Drawn { get; }

        /// <summary>Fills the wanted part of a block, at whose corners these points of the picture show.</summary>
        public void Fill(
            uint* block, int pitch, PixelArea wanted, Vector2 topLeft, Vector2 topRight, Vector2 bottomLeft, Vector2 bottomRight)
        {
            uint* row = block + wanted.Top * pitch + wanted.Left, end = row + wanted.Height * pitch;
            var furthest = Vector2.Max(
                Vector2.Max(Vector2.Abs(topLeft), Vector2.Abs(topRight)), Vector2.Max(Vector2.Abs(bottomLeft), Vector2.Abs(bottomRight)));
            if (!(Math.Max(furthest.X, furthest.Y) < MostPixels))
            {
                // The whole picture has shrunk to less than a pixel.
                for (; row < end; row += pitch) new Span<uint>(row, wanted.Width).Clear();
                return;
            }

            Vector2 down = (bottomLeft - topLeft) * One / Block, step = (topRight - topLeft) * One / Block;
            var change = ((bottomRight - bottomLeft) * One / Block - step) / Block;
            var sheetPixel = Vector2.SquareRoot(step * step + down * down) / One;

            // Whole numbers, as turning one into the other for each row would take as long as some of its pixels.
            var (stepX, stepY, changeX, changeY) = ((int)step.X, (int)step.Y, (int)change.X, (int)change.Y);
            var (x, y, downX, downY) = ((int)(topLeft.X * One), (int)(topLeft.Y * One), (int)down.X, (int)down.Y);
            stepX += wanted.Top * changeX;
            stepY += wanted.Top * changeY;
            x += wanted.Top * downX + wanted.Left * stepX;
            y += wanted.Top * downY + wanted.Left * stepY;
            downX += wanted.Left * changeX;
            downY += wanted.Left * changeY;
            int last = wanted.Width - 1;
            for (; row < end; row += pitch)
            {
                bool isInside = IsInside(x, y) && IsInside(x + last * stepX, y + last * stepY);
                if (isInside) FillRow(row, wanted.Width, pixels, width, x, y, stepX, stepY);
                else FillRowAtEdge(row, wanted.Width, x, y, stepX, stepY, sheetPixel);
                x += downX;
                y += downY;
                stepX += changeX;
                stepY += changeY;
            }
        }

        /// <summary>Whether the position lies between the middles of pixels. Negative ones become very large.</summary>
        bool IsInside(int x, int y) => (uint)x < (uint)right && (uint)y < (uint)bottom;

        // Static, or the processor would fetch the fields anew for each pixel.
        static void FillRow(uint* row, int count, uint* pixels, int width, int x, int y, int stepX, int stepY)
        {
            for (int i = FillFours(row, count, pixels, width, x, y, stepX, stepY); i < count; i++)
                row[i] = Mix(pixels, width, x + i * stepX, y + i * stepY);
        }

        /// <summary>
        /// Fills as <see cref="Mix(uint*, int, int, int)"/> would, but four pixels at once, which takes little more than half the time.
        /// </summary>
        /// <returns>How many it has filled. Up to three may be left over, or all where the processor has no such wide numbers.</returns>
        // What is published can't have such code compiled ahead. Without this attribute, the first seconds would run on slow code.
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        static int FillFours(uint* row, int count, uint* pixels, int width, int x, int y, int stepX, int stepY)
        {
            if (!Vector256.IsHardwareAccelerated) return 0;
            // How far each position lies beyond its pixel: its lower 16 bits, once for each of the four bytes of a colour.
            var order = Vector256.Create((ushort)0, 0, 0, 0, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3);
            var beyondX = Vector256.Create((ushort)x) + order * (ushort)stepX;
            var beyondY = Vector256.Create((ushort)y) + order * (ushort)stepY;
            int i = 0;
            for (; i <= count - 4; i += 4)
            {
                uint* first = PixelAt(pixels, width, x, y), second = PixelAt(pixels, width, x + stepX, y + stepY);
                uint* third = PixelAt(pixels, width, x + 2 * stepX, y + 2 * stepY);
                uint* fourth = PixelAt(pixels, width, x + 3 * stepX, y + 3 * stepY);
                var upper = Vector256.Create(*(ulong*)first, *(ulong*)second, *(ulong*)third, *(ulong*)fourth);
                var lower = Vector256.Create(
                    *(ulong*)(first + width), *(ulong*)(second + width), *(ulong*)(third + width), *(ulong*)(fourth + width));
                if ((upper | lower) == default) Vector128<uint>.Zero.Store(row + i);
                else
                {
                    var (upperLeft, upperRight) = Wide(upper);
                    var (lowerLeft, lowerRight) = Wide(lower);
                    var down = (beyondY >> 9).AsInt16();
                    var (left, right) = (Mix(upperLeft, lowerLeft, down), Mix(upperRight, lowerRight, down));
                    var mixed = Mix(left, right, (beyondX >> 9).AsInt16()).AsUInt16();
                    Vector128.Narrow(mixed.GetLower(), mixed.GetUpper()).AsUInt32().Store(row + i);
                }
                x += 4 * stepX;
                y += 4 * stepY;
                beyondX += Vector256.Create((ushort)(4 * stepX));
                beyondY += Vector256.Create((ushort)(4 * stepY));
            }
            return i;
        }

        static uint* PixelAt(uint* pixels, int width, int x, int y) => pixels + ((uint)y >> 16) * (uint)width + ((uint)x >> 16);

        static Vector256<short> Mix(Vector256<short> one, Vector256<short> other, Vector256<short> share) =>
            one + ((other - one) * share >> 7);

        /// <summary>Of four pairs of pixels the left ones, and the right ones, with room to multiply each of their bytes.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        static (Vector256<short> Left, Vector256<short> Right) Wide(Vector256<ulong> pairs)
        {
            var (left, right) = Vector256.Widen(Vector256.Shuffle(pairs.AsUInt32(), Vector256.Create(0u, 2, 4, 6, 1, 3, 5, 7)).AsByte());
            return (left.AsInt16(), right.AsInt16());
        }

        void FillRowAtEdge(uint* row, int count, int x, int y, int stepX, int stepY, Vector2 sheetPixel)
        {
            // The outermost pixels reach half a pixel beyond their middles. There the picture ends, softly over one pixel of the sheet.
            var end = (Vector2.One + sheetPixel) * One / 2;
            int endX = (int)end.X, endY = (int)end.Y;
            for (int i = 0; i < count; i++, x += stepX, y += stepY)
            {
                int beyondX = Math.Max(-x, x - right), beyondY = Math.Max(-y, y - bottom);
                row[i] = IsInside(x, y) ? Mix(pixels, width, x, y)
                    : beyondX >= endX || beyondY >= endY ? 0
                    : Outermost(x, y, share: (end - new Vector2(beyondX, beyondY)) / sheetPixel / One);
            }
        }

        uint Outermost(int x, int y, Vector2 share)
        {
            share = Vector2.Min(share, Vector2.One);
            return Faded(Mix(pixels, width, Math.Clamp(x, 0, right - 1), Math.Clamp(y, 0, bottom - 1)), share.X * share.Y);
        }

        static uint Faded(uint pixel, float share)
        {
            uint part = (uint)(256 * share);
            return ((pixel & 0xFF00FF) * part >> 8 & 0xFF00FF) | ((pixel >> 8 & 0xFF00FF) * part & 0xFF00FF00);
        }

        /// <summary>Mixes the pixel at a position with the next and the two below, by how far it lies to the right and down.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        static uint Mix(uint* pixels, int width, int x, int y)
        {
            uint* pixel = pixels + (y >> 16) * width + (x >> 16);
            ulong upper = *(ulong*)pixel, lower = *(ulong*)(pixel + width);
            if ((upper | lower) == 0) return 0;
            var pair = Mix(Wide(upper), Wide(lower), y >> 9 & 127);
            var next = Vector128.Shuffle(pair.AsInt64(), Vector128.Create(1L, 0)).AsInt16();
            var mixed = Mix(pair, next, x >> 9 & 127).AsUInt16();
            return Vector128.Narrow(mixed, mixed).AsUInt32().ToScalar();
        }

        static Vector128<short> Mix(Vector128<short> one, Vector128<short> other, int share) => one + ((other - one) * (short)share >> 7);

        /// <summary>Two pixels, with room to multiply each of their bytes.</summary>
        static Vector128<short> Wide(ulong pixels) => Vector128.WidenLower(Vector128.CreateScalar(pixels).AsByte()).AsInt16();

        Rect FindDrawn(ReadOnlySpan<uint> pixels)
        {
            int left = width, right = 0, top = height, bottom = 0;
            for (int row = 0; row < height; row++)
            {
                var line = pixels.Slice(row * width, width);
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
            return new Rect(corner / Size, size / Size);
        }
    }
}
