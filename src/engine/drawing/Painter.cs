namespace Quillmoor.Engine;

/// <summary>How a picture meets what lies under it.</summary>
public enum Blend
{
    Normal,
    Additive,
}

/// <summary>
/// What graphics paint with, in their own units. Place, clip and alpha of their object are already set.
/// It only records what is to be drawn; the bands draw it.
/// </summary>
public sealed partial class Painter : IDisposable
{
    readonly Recording recording;
    readonly StampCache<SpriteStamp> sprites = new();
    readonly StampCache<SurfaceStamp> surfaces = new();

    float pixelsPerUnit;
    Matrix3x2 toPixels;
    Bend? bend;

    internal Painter(Recording recording) => this.recording = recording;

    /// <summary>Of what is painted next; a graphic may lower it.</summary>
    public float Alpha { get; set; }

    /// <summary>What is painted next is a part of the thing that the pointer is on.</summary>
    public bool IsLit { get; private set; }

    public void Dispose()
    {
        ForgetShaders();
        sprites.Dispose();
        surfaces.Dispose();
    }

    /// <summary>Paints only inside the rectangle, until <see cref="EndClip"/>.</summary>
    public void BeginClip(Rect area) => recording.Add(new DrawCall(DrawKind.BeginClip, toPixels, area));

    /// <summary>Paints only outside the shape, until <see cref="EndClip"/>.</summary>
    public void BeginHoleClip(Rect hole, Corners corners) =>
        recording.Add(new DrawCall(DrawKind.BeginHoleClip, toPixels, hole, Corners: corners));

    /// <summary>Paints only inside a slice of the area, until <see cref="EndClip"/>: degrees, clockwise from the top.</summary>
    public void BeginSliceClip(Rect area, float sweep) =>
        recording.Add(new DrawCall(DrawKind.BeginSliceClip, toPixels, area, Sweep: sweep));

    public void EndClip() => recording.Add(new DrawCall(DrawKind.EndClip, toPixels, Area: default));

    /// <summary>Whether a matrix does no more than take units to pixels.</summary>
    internal static bool IsUpright(in Matrix3x2 toPixels, float pixelsPerUnit) =>
        toPixels.M12 == 0 && toPixels.M21 == 0 && toPixels.M11 == pixelsPerUnit && toPixels.M22 == pixelsPerUnit;

    /// <summary>Records one item of a list.</summary>
    internal void Paint(DisplayList list, int index)
    {
        ref readonly var item = ref list.Items[index];
        pixelsPerUnit = item.PixelsPerUnit;
        if (item.Ends is { } ends && ends.Touches(item.Bounds)) PaintSoftly(item, ends);
        else PaintPlainly(item);
        item.Graphic.IsSeamless = recording.EndItem(index);
    }

    /// <summary>Frees what there is too much of. Only once all that was recorded has been drawn.</summary>
    internal void Tidy()
    {
        if (shaders.Count > MostShaders) ForgetShaders();
        sprites.Tidy();
        surfaces.Tidy();
    }

    void PaintPlainly(in DisplayList.Item item)
    {
        toPixels = item.ToPixels;
        Alpha = item.Alpha;
        IsLit = item.IsLit;
        bend = item.Bend;
        item.Graphic.Paint(this);
    }

    Ink InkOf(Color color, float width = 0, Blend blend = Blend.Normal) => new(Alpha == 1 ? color : color.Faded(Alpha), width, blend);
}
