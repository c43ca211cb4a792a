namespace Quillmoor.Engine;

/// <summary>How letters look. The line height is a multiple of the size; the outline lies under the fill.</summary>
public readonly record struct Lettering(float Size, int Weight, float LineHeight, Color Color, Stroke Outline = default)
{
    public const float UsualLineHeight = 1.35f;

    public static readonly Lettering Plain = new(20, 500, UsualLineHeight, new Color(0x43, 0x30, 0x4F));
}
