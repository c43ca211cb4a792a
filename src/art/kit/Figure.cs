using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>A finished group of solids, which is drawn with one contour around all of them.</summary>
sealed class Figure
{
    /// <summary>So far from its joint a part is as loose as can be.</summary>
    const double FarFromJoint = 180;

    static readonly SKRect Room = new(-1000, -1000, 1500, 1500);

    readonly SKPicture paint;
    readonly Colour ink;
    readonly List<(Shape Outline, Knot? Joint, bool IsLeg)> silhouette = [];

    public Figure(Colour ink, Action<Pen> draw)
    {
        this.ink = ink;
        paint = Pen.Record(Room, pen =>
        {
            draw(pen);
            silhouette.AddRange(pen.Silhouette);
        });
    }

    public SKRect Bounds => silhouette.Select(part => part.Outline.Bounds).Aggregate(SKRect.Union);

    public void Draw(Pen pen, double contour)
    {
        DrawSilhouette(pen, ink, contour);
        pen.Replay(paint);
    }

    public void DrawSilhouette(Pen pen, Colour colour, double contour)
    {
        foreach (var (outline, _, _) in silhouette) pen.Grown(outline, colour, contour);
    }

    /// <summary>
    /// In red how loosely each part hangs from the body, and in blue the figure itself. What lies around it is as loose as the nearest
    /// part.
    /// </summary>
    public void DrawLooseness(Pen pen, double contour)
    {
        foreach (double growth in new[] { 130, 60, 26, contour })
        {
            bool isFigure = growth == contour;
            Colour firm = isFigure ? 0x0000FF : 0x000000, loose = isFigure ? 0xFF00FF : 0xFF0000;
            Colour stepping = isFigure ? 0x00FFFF : 0x00FF00;
            foreach (var (outline, joint, isLeg) in silhouette)
                pen.Grown(
                    outline, isLeg ? Wash.Down(firm, stepping) : joint is { } middle ? Wash.From(middle, FarFromJoint, firm, loose) : firm,
                    growth);
        }
    }
}
