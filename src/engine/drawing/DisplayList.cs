using System.Runtime.InteropServices;

namespace Quillmoor.Engine;

/// <summary>The graphics that show, from back to front, each with its place in pixels.</summary>
sealed class DisplayList
{
    public const int NoClip = -1;

    readonly List<Item> items = [];
    readonly List<Clip> clips = [];
    readonly Queue<(SceneObject Object, Matrix3x2 ToPixels, float PixelsPerUnit, float Alpha)> lifted = [];
    Vector2 canvasSize;
    float pixelsPerUnit;

    public ReadOnlySpan<Item> Items => CollectionsMarshal.AsSpan(items);

    /// <summary>In pixels. What lies outside is left out.</summary>
    public Rect Area { get; private set; }

    public Clip ClipAt(int index) => clips[index];

    public void Clear(Vector2 pixels, float pixelsPerUnit)
    {
        Area = new Rect(Vector2.Zero, pixels);
        this.pixelsPerUnit = pixelsPerUnit;
        canvasSize = Canvas.Current.Size;
        items.Clear();
        clips.Clear();
    }

    /// <summary>Adds an object and all inside it, with its top left corner where the matrix says.</summary>
    public void Add(SceneObject root, Matrix3x2 toPixels)
    {
        Add(root, toPixels, root.Alpha, new Within(NoClip, Area, Print: 0, pixelsPerUnit));
        // Another print: lifting changes what covers what, even before anything has moved.
        while (lifted.TryDequeue(out var next))
            Add(next.Object, next.ToPixels, next.Alpha, new Within(NoClip, Area, Print: 1, next.PixelsPerUnit));
    }

    void Add(SceneObject shown, in Matrix3x2 toPixels, float alpha, in Within around)
    {
        if (!(alpha > 1 / 512f) || !(Math.Abs(toPixels.GetDeterminant()) > 1e-8f)) return;
        alpha = Math.Min(alpha, 1);

        var within = shown.Zoom == 1 ? around : Zoomed(around, shown.Zoom);
        if (shown.Bend is { } bend) within = Bent(within, bend);
        var snapped = Snapped(toPixels, within.PixelsPerUnit);
        for (var graphic = shown.FirstGraphic; graphic is not null; graphic = graphic.NextOfObject)
        {
            if (!graphic.Enabled) continue;
            if (graphic is GroundShadow shadow) Add(shadow, shadow.OnGround(snapped), alpha, within with { Bend = null });
            else Add(graphic, snapped, alpha, within);
        }

        if (shown.Clips) AddChildren(shown, toPixels, alpha, Inside(shown, snapped, within));
        else if (shown.FirstShownChild is not null) AddChildren(shown, toPixels, alpha, within);
    }

    void AddChildren(SceneObject parent, in Matrix3x2 toPixels, float alpha, in Within within)
    {
        if (within.Visible.IsEmpty) return;
        for (var child = parent.FirstShownChild; child is not null; child = child.NextShownSibling)
        {
            if (child.IsLifted) lifted.Enqueue((child, child.LocalToParent() * toPixels, within.PixelsPerUnit, alpha * child.Opacity));
            else if (child.Hover != Hover.None) AddHovered(child, toPixels, alpha, within);
            else Add(child, child.LocalToParent() * toPixels, alpha * child.Opacity, within);
        }
    }

    void AddHovered(SceneObject hovered, in Matrix3x2 toPixels, float alpha, in Within within)
    {
        var lit = within with { IsLit = true, Print = Fingerprint.Of(within.Print).With((ulong)hovered.Hover).Value };
        Add(hovered, hovered.Raising() * hovered.LocalToParent() * toPixels, alpha * hovered.Opacity, lit);
    }

    void Add(Graphic graphic, in Matrix3x2 toPixels, float alpha, in Within within)
    {
        var (own, look) = graphic.Outline(canvasSize);
        // Snapping and soft edges reach a little beyond what a graphic knows of.
        var reach = within.Bend?.Reach(own) ?? own;
        var bounds = reach.Grown(1).Transformed(toPixels).Grown(2).Intersect(within.Visible);
        if (own.IsEmpty || bounds.IsEmpty) return;

        var print = Fingerprint.Of(within.Print).With(look).With(toPixels).With(alpha, 0);
        var piece = within.Piece ?? (graphic.IsSeamless && Painter.IsUpright(toPixels, within.PixelsPerUnit) ? default : bounds);
        items.Add(new Item(
            graphic, toPixels, alpha, within.Clip, within.Ends, bounds, piece, print.Value, within.PixelsPerUnit, within.IsLit,
            within.Bend));
    }

    Within Inside(SceneObject clipping, in Matrix3x2 toPixels, in Within around)
    {
        var area = new Rect(Vector2.Zero, clipping.PlacedRect.Size);
        var inside = Narrowed(around, new Clip(around.Clip, area, clipping.ClipCorners, toPixels));
        return clipping.ClipFade == default ? inside : Softened(inside, SoftEnds.Of(area, clipping.ClipFade, toPixels));
    }

    Within Narrowed(Within within, Clip clip)
    {
        clips.Add(clip);
        var (area, corners) = (clip.Area, clip.Corners);
        var print = Fingerprint.Of(within.Print).With(clip.ToPixels).With(area.Width, area.Height)
            .With(corners.TopLeft, corners.TopRight).With(corners.BottomRight, corners.BottomLeft);
        var visible = within.Visible.Intersect(area.Transformed(clip.ToPixels));
        bool isSoft = corners != default || clip.ToPixels.M12 != 0;
        var piece = within.Piece ?? (isSoft ? visible : null);
        return within with { Clip = clips.Count - 1, Visible = visible, Piece = piece, Print = print.Value };
    }

    static Within Zoomed(Within within, float zoom) =>
        within with { PixelsPerUnit = within.PixelsPerUnit * zoom, Print = Fingerprint.Of(within.Print).With(zoom, 0).Value };

    static Within Bent(Within within, Bend bend) =>
        within with { Bend = bend, Print = Fingerprint.Of(within.Print).With((ulong)bend.Version).Value };

    static Within Softened(Within within, SoftEnds ends) =>
        within with { Ends = ends, Print = Fingerprint.Of(within.Print).With(ends.SolidTop, ends.SolidBottom).Value };

    /// <summary>What is neither scaled nor turned stands on whole pixels: it stays sharp, and draws many times faster.</summary>
    static Matrix3x2 Snapped(Matrix3x2 toPixels, float pixelsPerUnit)
    {
        if (Painter.IsUpright(toPixels, pixelsPerUnit)) toPixels.Translation = Vector2.Round(toPixels.Translation);
        return toPixels;
    }

    /// <summary>
    /// One graphic; two with the same fingerprint give the same pixels. What would show a seam where only a part of it is drawn again
    /// names the piece that must be drawn at once.
    /// </summary>
    public readonly record struct Item(Graphic Graphic, Matrix3x2 ToPixels, float Alpha, int Clip, SoftEnds? Ends, Rect Bounds, Rect Piece,
        ulong Fingerprint, float PixelsPerUnit, bool IsLit, Bend? Bend);

    /// <summary>A clip, and the one around it.</summary>
    public readonly record struct Clip(int Outer, Rect Area, Corners Corners, Matrix3x2 ToPixels);

    /// <summary>What an object gets from those around it. The print is of all that this changes in its look.</summary>
    readonly record struct Within(
        int Clip, Rect Visible, ulong Print, float PixelsPerUnit, SoftEnds? Ends = null, bool IsLit = false, Rect? Piece = null,
        Bend? Bend = null);
}
