using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>What a <see cref="DrawCall"/> does with its area.</summary>
enum DrawKind
{
    BeginClip,

    /// <summary>Clips to all but the area.</summary>
    BeginHoleClip,

    /// <summary>Clips to the slice that the sweep cuts out.</summary>
    BeginSliceClip,

    EndClip,

    /// <summary>What follows goes onto a clear layer.</summary>
    BeginFading,

    /// <summary>Lays the layer down, so that nothing shows of it at y 0 and all at y 1.</summary>
    EndFading,

    Rect,
    RoundRect,

    /// <summary>From the area's corner to the opposite one.</summary>
    Line,

    Arc,

    /// <summary>The subject is its points.</summary>
    Polygon,

    /// <summary>The subject is a text blob, whose baseline starts at the area's corner.</summary>
    Glyphs,

    /// <summary>The subject is an image, which is copied pixel for pixel to the area's corner.</summary>
    Copy,

    /// <summary>The subject is an image, which is scaled to the area, and may be bent.</summary>
    Picture,
}

/// <summary>What something is drawn with. A width makes it a line; a shader takes the place of the colour, but not of its alpha.</summary>
readonly record struct Ink(Color Color, float Width = 0, Blend Blend = Blend.Normal, SKShader? Shader = null);

/// <summary>One thing that the <see cref="Painter"/> has decided on, for a <see cref="Pen"/> to carry out.</summary>
/// <param name="Sweep">Degrees, clockwise from the top.</param>
readonly record struct DrawCall(
    DrawKind Kind, Matrix3x2 ToPixels, Rect Area, Ink Ink = default, object? Subject = null, Corners Corners = default, float Sweep = 0,
    Bend? Bend = null)
{
    /// <summary>Whether a part of it can be drawn alone, and no pixel differs from having drawn it whole.</summary>
    public bool IsSeamless => Kind switch
    {
        DrawKind.Copy or DrawKind.EndClip or DrawKind.BeginFading or DrawKind.EndFading => true,
        DrawKind.BeginClip or DrawKind.Rect or DrawKind.RoundRect or DrawKind.Glyphs =>
            Corners == default && ToPixels.M12 == 0 && Ink.Shader is null,
        DrawKind.BeginHoleClip or DrawKind.BeginSliceClip or DrawKind.Line or DrawKind.Arc or DrawKind.Polygon or DrawKind.Picture => false,
    };
}
