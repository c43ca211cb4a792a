using SkiaSharp;

namespace Quillmoor.Engine;

// Pictures of what the screen shows, or would show.
public sealed partial class Renderer
{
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
        list.Clear(size, pixelsPerUnit);
        list.Add(subject, Matrix3x2.CreateScale(pixelsPerUnit));
        var pixels = DrawAside(list.Area, item => true);
        return new Sprite(pixels, subject.Name, pixelsPerUnit);
    }

    /// <summary>
    /// Whether an object can be seen: whether the screen would look different without it. For plays; too dear for the game.
    /// </summary>
    public bool Shows(SceneObject subject)
    {
        Collect(canvas.Size * canvas.PixelsPerUnit);
        var own = list.Items.ToArray().Where(IsOwn).Select(item => item.Bounds).ToList();
        if (own.Count == 0) return false;

        var around = own.Aggregate((one, other) => one.Union(other));
        var area = Rect.FromEdges((int)around.Left, (int)around.Top, MathF.Ceiling(around.Right), MathF.Ceiling(around.Bottom));
        using SKImage with = DrawAside(area, item => true), without = DrawAside(area, item => !IsOwn(item));
        using SKPixmap these = with.PeekPixels(), those = without.PeekPixels();
        return !these.GetPixelSpan().SequenceEqual(those.GetPixelSpan());

        bool IsOwn(DisplayList.Item item) => item.Graphic.Object.IsInside(subject);
    }

    /// <summary>Draws some items of the list into a picture of their own, which shows an area of whole pixels.</summary>
    SKImage DrawAside(Rect area, Predicate<DisplayList.Item> isWanted)
    {
        int[] items = [.. Enumerable.Range(0, list.Items.Length).Where(index => IsDrawn(list.Items[index]))];
        recording.Reopen(list.Items.Length);
        foreach (int item in items) painter.Paint(list, item);
        var picture = Offscreen.Render((int)area.Width, (int)area.Height, sheet =>
        {
            using var pen = new Pen(sheet, Matrix3x2.CreateTranslation(-area.Corner));
            pen.Draw(items, list, recording);
        });
        painter.Tidy();
        return picture;

        bool IsDrawn(DisplayList.Item item) => !item.Bounds.Intersect(area).IsEmpty && isWanted(item);
    }
}
