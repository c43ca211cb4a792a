/*
 * Keeps shared colours, and the looks of elements and rarities as fixed tables. Drawings fetch a
 * look through the Of methods, which throw a FormatException instead of returning null. Elements
 * are found by comparing values, but rarities by their position in the table.
 */
namespace Quillmoor.Art;

/// <summary>The colours that many drawings share.</summary>
static class Palette
{
    /// <summary>
    /// The numbers become opaque colours through the implicit conversion from int, which sets the
    /// alpha bits.
    /// </summary>
    public static readonly Colour White = 0xFFFFFF, Cream = 0xFFFAF0, Plum = 0x43304F, Night = 0x5B3D78;
    public static readonly Colour Gold = 0xFFD25E, Wood = 0xC98A55, Leaf = 0x6CC26A, Coral = 0xFF8372, Blossom = 0xFF9FC0, Teal = 0x5CC4B8;
    public static readonly Colour ToyOutline = 0x4B3455;
    public static readonly Colour[] Rainbow = [0xFFE27A, 0x8FE0D0, 0x8FB8FF, 0xD79BFF];
}

/// <summary>How an element looks: its colours, and the small shape that stands for it.</summary>
sealed record ElementLook(ElementType Element, Colour Main, Colour Light, Colour Iris, Shape Motif)
{
    /// <summary>
    /// Flame and Leaf stand on the origin, so they are moved down by .55 to lie around it like the
    /// other motifs: the flame then spans about -.69 to .64.
    /// </summary>
    public static readonly IReadOnlyList<ElementLook> All =
    [
        new(ElementType.Water, 0x3FA9F5, 0xBFEAFF, 0x4FB4FF, Motifs.Drop),
        new(ElementType.Fire, 0xFF7043, 0xFFD08A, 0xFF9A3C, Motifs.Flame.At(0, .55, 1.15)),
        new(ElementType.Grass, 0x63BF4B, 0xD3F293, 0x4FC06A, Motifs.Leaf.At(0, .55, 1.1)),
        new(ElementType.Light, 0xFFC83D, 0xFFF3B8, 0xEAA12A, Motifs.Spark),
        new(ElementType.Dark, 0x8F63DC, 0xDCC6FF, 0xB583FF, Motifs.Moon),
    ];

    public string Name => Element.ToString().ToLowerInvariant();

    public static ElementLook Of(ElementType element) =>
        All.FirstOrDefault(look => look.Element == element) ?? throw new FormatException($"{element} is no element with a look.");
}

/// <summary>How a rarity looks. The highest shimmers in all colours.</summary>
sealed record RarityLook(int Rarity, Colour Light, Colour Main, Colour Deep)
{
    /// <summary>
    /// Row n must hold rarity n, without gaps, because Of goes by position alone.
    /// </summary>
    public static readonly IReadOnlyList<RarityLook> All =
    [
        new(1, 0xD9C3A5, 0xB59772, 0x7D6245),
        new(2, 0xA9DCC0, 0x5CB48A, 0x2F7A5C),
        new(3, 0xA8D4F5, 0x5A9FE0, 0x2F66A6),
        new(4, 0xFFE38A, 0xF0AC2C, 0xA86A10),
        new(5, 0xFFB9D2, 0xEE6FA0, 0xA83468),
        new(6, 0xE6D6FF, 0xA98CF0, 0x8A63DC),
    ];

    /// <summary>
    /// True for the last row only, so a row added at the end would take the shimmer over from
    /// rarity 6.
    /// </summary>
    public bool Shimmers => Rarity == All.Count;

    public Wash Wash => Shimmers ? Wash.Diagonal(Palette.Rainbow) : Wash.Diagonal(Light, Main);

    /// <summary>
    /// Rarity 0 asks for index -1 and rarity 7 for index 6; both give null, and so the exception.
    /// </summary>
    public static RarityLook Of(int rarity) =>
        All.ElementAtOrDefault(rarity - 1) ?? throw new FormatException($"A rarity is 1 to {All.Count}, not {rarity}.");
}
