using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>A finished group of solids, which is drawn with one contour around all of them.</summary>
sealed class Figure
{
    static readonly SKRect Room = new(-1000, -1000, 1500, 1500);

    readonly SKPicture paint;
    readonly Colour ink;
    readonly List<Shape> silhouette = [];

    public Figure(Colour ink, Action<Pen> draw)
    {
        this.ink = ink;
        paint = Pen.Record(Room, pen =>
        {
            draw(pen);
            silhouette.AddRange(pen.Silhouette);
        });
    }

    public SKRect Bounds => silhouette.Select(shape => shape.Bounds).Aggregate(SKRect.Union);

    public void Draw(Pen pen, double contour)
    {
        DrawSilhouette(pen, ink, contour);
        pen.Replay(paint);
    }

    public void DrawSilhouette(Pen pen, Colour colour, double contour)
    {
        foreach (var shape in silhouette) pen.Grown(shape, colour, contour);
    }
}
