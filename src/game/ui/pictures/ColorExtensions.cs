namespace Quillmoor.UI;

public static class ColorExtensions
{
    /// <summary>Makes it as opaque as that, in the colour that it has.</summary>
    public static void SetAlpha(this Graphic graphic, float alpha) => graphic.Tint = (graphic.Tint ?? Color.White).WithAlpha(alpha);
}
