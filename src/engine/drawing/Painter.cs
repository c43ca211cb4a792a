using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>How a picture meets what lies under it.</summary>
public enum Blend
{
    Normal,
    Additive,

    /// <summary>Makes colours deeper and leaves white as it is.</summary>
    Burn,
}

/// <summary>What graphics paint with, in their own units. Place, clip and alpha of their object are already set.</summary>
public sealed partial class Painter : IDisposable
{
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SKRoundRect rounded = new();
    readonly StampCache<SpriteStamp> sprites = new();
    readonly StampCache<SurfaceStamp> surfaces = new();

    // Set by Begin before any graphic is handed the painter.
    SKCanvas sheet = null!;
    DisplayList list = null!;

    float pixelsPerUnit;
    int clip;
    Matrix3x2 toPixels;

    // What the sheet and the paint have been told last. Telling them is dearer than the rest of a graphic's painting.
    Matrix3x2? sheetMatrix;
    (Color Color, float Width, Blend Blend)? paintSettings;

    internal Painter() { }

    /// <summary>Of what is painted next; a graphic may lower it.</summary>
    public float Alpha { get; set; }

    /// <summary>What is painted next is a part of the thing that the pointer is on.</summary>
    public bool IsLit { get; private set; }

    /// <summary>The sheet, taking the units of the graphic that is being painted.</summary>
    SKCanvas Own => Sheet(toPixels);

    public void Dispose()
    {
        paint.Dispose();
        rounded.Dispose();
        ForgetShaders();
        fading.Dispose();
        sprites.Dispose();
        surfaces.Dispose();
    }

    /// <summary>Paints only inside the rectangle, until <see cref="EndClip"/>.</summary>
    public void BeginClip(Rect area, Corners corners = default)
    {
        sheet.Save();
        ClipTo(area, corners, toPixels);
    }

    /// <summary>Paints only inside a slice of the area, until <see cref="EndClip"/>: degrees, clockwise from the top.</summary>
    public void BeginSliceClip(Rect area, float sweep)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(area.Center.ToSkia());
        builder.ArcTo(Rect.Around(area.Center, new Vector2(area.Size.Length())).ToSkia(), -90, sweep, forceMoveTo: false);
        builder.Close();
        using var slice = builder.Detach();
        sheet.Save();
        Own.ClipPath(slice, antialias: true);
    }

    public void EndClip()
    {
        sheet.Restore();
        sheetMatrix = null;
    }

    /// <summary>Whether a matrix does no more than take units to pixels.</summary>
    internal static bool IsUpright(in Matrix3x2 toPixels, float pixelsPerUnit) =>
        toPixels.M12 == 0 && toPixels.M21 == 0 && toPixels.M11 == pixelsPerUnit && toPixels.M22 == pixelsPerUnit;

    internal void Begin(SKCanvas onto, DisplayList from, float scale)
    {
        sheet = onto;
        list = from;
        pixelsPerUnit = scale;
        clip = DisplayList.NoClip;
        sheetMatrix = null;
        sheet.Save();
    }

    internal void Paint(in DisplayList.Item item)
    {
        if (item.Clip != clip)
        {
            EndClip();
            sheet.Save();
            Enter(clip = item.Clip);
        }
        if (item.Ends is { } ends && ends.Touches(item.Bounds)) PaintSoftly(item, ends);
        else PaintPlainly(item);
    }

    internal void End() => sheet.Restore();

    void PaintPlainly(in DisplayList.Item item)
    {
        (toPixels, Alpha) = (item.ToPixels, item.Alpha);
        IsLit = item.IsLit;
        item.Graphic.Paint(this);
    }

    void Enter(int index)
    {
        if (index == DisplayList.NoClip) return;
        var entered = list.ClipAt(index);
        Enter(entered.Outer);
        ClipTo(entered.Area, entered.Corners, entered.ToPixels);
    }

    void ClipTo(Rect area, Corners corners, in Matrix3x2 matrix)
    {
        if (corners == default)
        {
            Sheet(matrix).ClipRect(area.ToSkia(), antialias: matrix.M12 != 0);
            return;
        }
        Sheet(matrix).ClipRoundRect(rounded.Set(area, corners), antialias: true);
    }

    SKCanvas Sheet(in Matrix3x2 matrix)
    {
        if (sheetMatrix != matrix) sheet.SetMatrix(matrix.ToSkia());
        sheetMatrix = matrix;
        return sheet;
    }

    /// <summary>The one paint, set anew for each use. A width makes it a line.</summary>
    SKPaint PaintOf(Color color, float width = 0, Blend blend = Blend.Normal)
    {
        if (Alpha != 1) color = color.Faded(Alpha);
        if (paintSettings == (color, width, blend)) return paint;

        paintSettings = (color, width, blend);
        paint.Color = color.ToSkia();
        paint.BlendMode = blend switch { Blend.Additive => SKBlendMode.Plus, Blend.Burn => SKBlendMode.ColorBurn, _ => SKBlendMode.SrcOver };
        paint.IsStroke = width > 0;
        if (width > 0)
        {
            paint.StrokeWidth = width;
            paint.StrokeJoin = SKStrokeJoin.Round;
            paint.StrokeCap = SKStrokeCap.Round;
        }
        return paint;
    }
}
