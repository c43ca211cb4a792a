using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>A surface at a size in pixels, with room around it for its edge and its shadow.</summary>
readonly record struct SurfaceStamp(Surface Surface, int Width, int Height, float PixelsPerUnit) : IStamp
{
    const float ShadowDrop = 7;
    const float ShadowBlur = 9.5f;
    const float ShadowReach = 2.6f * ShadowBlur;
    const float SunkDrop = 3;
    const float SunkBlur = 2.8f;

    static readonly Gradient ShineFill = new(Color.White.WithAlpha(0.72f), Color.White.WithAlpha(0.08f));

    /// <summary>Where the surface's own top left corner lies in the picture.</summary>
    public Vector2 Origin => -Vector2.Round(Reach(Surface, Area).Corner * PixelsPerUnit, MidpointRounding.ToNegativeInfinity);

    Rect Area => new(0, 0, Width / PixelsPerUnit, Height / PixelsPerUnit);

    /// <summary>All that a surface touches when it fills the area.</summary>
    public static Rect Reach(in Surface surface, Rect area)
    {
        var solid = area.Union(area.Moved(0, surface.Edge.Width));
        return surface.Shadow.A == 0 ? solid : solid.Union(ShadowOf(surface, area).Grown(ShadowReach));
    }

    // Hashing all of a surface would take longer than recording it; few stamps share both size and fill.
    public override int GetHashCode() => HashCode.Combine(Width, Height, Surface.Fill);

    public SKImage Render()
    {
        var stamp = this;
        var reach = Reach(Surface, Area);
        var size = Origin + new Vector2(reach.Right, reach.Bottom) * PixelsPerUnit;
        return Offscreen.Render((int)MathF.Ceiling(size.X - 0.01f), (int)MathF.Ceiling(size.Y - 0.01f), sheet => stamp.Draw(sheet));
    }

    static Rect ShadowOf(in Surface surface, Rect area) =>
        area.Moved(0, surface.Edge.Width + MathF.CopySign(ShadowDrop, surface.Edge.Width));

    void Draw(SKCanvas sheet)
    {
        sheet.Translate(Origin.ToSkia());
        sheet.Scale(PixelsPerUnit);
        if (Surface.Shadow.A > 0) DrawShadow(sheet);
        if (Surface.Edge.Shows) Fill(sheet, Area.Moved(0, Surface.Edge.Width), Surface.Corners, Surface.Edge.Color);
        // Under a solid line the fill stops short of the outline, or it would show through the line's soft edge.
        float inset = Surface.Line is { Width: >= 2, Color.A: 255 } ? 1 : 0;
        if (Surface.Fill is { } fill) Fill(sheet, Area.Grown(-inset), Surface.Corners.Shrunk(inset), fill);
        if (Surface.Line.Shows) DrawLine(sheet);
        if (Surface.Sunk.A > 0) DrawSunk(sheet);
        if (Surface.Shine) DrawShine(sheet);
    }

    void DrawShadow(SKCanvas sheet)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, ShadowBlur);
        using var paint = new SKPaint { IsAntialias = true, Color = Surface.Shadow.ToSkia(), MaskFilter = blur };
        using var shape = ShadowOf(Surface, Area).ToSkia(Surface.Corners);
        sheet.DrawRoundRect(shape, paint);
    }

    void DrawLine(SKCanvas sheet)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Surface.Line.Color.ToSkia() };
        using var outer = Area.ToSkia(Surface.Corners);
        using var inner = new SKRoundRect(outer);
        inner.Deflate(Surface.Line.Width, Surface.Line.Width);
        sheet.DrawRoundRectDifference(outer, inner, paint);
    }

    /// <summary>The shadow that the rim throws into the hollow: a blurred frame, moved down and clipped to the shape.</summary>
    void DrawSunk(SKCanvas sheet)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, SunkBlur);
        using var paint = new SKPaint { IsAntialias = true, Color = Surface.Sunk.ToSkia(), MaskFilter = blur };
        using var shape = Area.ToSkia(Surface.Corners);
        using var hollow = Area.Moved(0, SunkDrop).ToSkia(Surface.Corners);
        using var rim = Area.Grown(4 * SunkBlur).ToSkia(default);
        sheet.Save();
        sheet.ClipRoundRect(shape, antialias: true);
        sheet.DrawRoundRectDifference(rim, hollow, paint);
        sheet.Restore();
    }

    void DrawShine(SKCanvas sheet)
    {
        float radius = Math.Min(Surface.Corners.TopLeft, Area.Height / 2), side = Math.Min(radius * 0.48f, Area.Width / 4);
        var shine = new Rect(side, Math.Min(6, Area.Height * 0.08f), Area.Width - 2 * side, Math.Min(Area.Height * 0.32f, 36));
        Fill(sheet, shine, new Corners(radius * 0.53f, radius * 0.21f, radius * 0.42f, radius * 0.42f), ShineFill);
    }

    static void Fill(SKCanvas sheet, Rect area, Corners corners, Gradient fill)
    {
        using var shader = fill.IsFlat ? null : fill.ToShader(area.Top, area.Bottom);
        using var paint = new SKPaint { IsAntialias = true, Color = shader is null ? fill.Top.ToSkia() : SKColors.White, Shader = shader };
        using var shape = area.ToSkia(corners);
        sheet.DrawRoundRect(shape, paint);
    }
}
