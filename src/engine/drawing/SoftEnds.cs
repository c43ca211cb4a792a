namespace Quillmoor.Engine;

/// <summary>Four rows of pixels: a list is clear at the outer two, and solid between the inner two.</summary>
readonly record struct SoftEnds(float Top, float SolidTop, float SolidBottom, float Bottom)
{
    public static SoftEnds Of(Rect area, (float Top, float Bottom) fade, in Matrix3x2 toPixels)
    {
        Rect whole = area.Transformed(toPixels), solid = area.Inside(new Insets(0, fade.Top, 0, fade.Bottom)).Transformed(toPixels);
        return new(MathF.Round(whole.Top), MathF.Round(solid.Top), MathF.Round(solid.Bottom), MathF.Round(whole.Bottom));
    }

    public bool Touches(Rect pixels) => pixels.Top < SolidTop || pixels.Bottom > SolidBottom;
}
