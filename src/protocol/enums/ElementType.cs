namespace Quillmoor.Protocol;

/// <summary>A monster's element.</summary>
public enum ElementType
{
    None = 0,
    Water = 1,
    Fire = 2,
    Grass = 3,
    Light = 4,
    Dark = 5,
}

/// <summary>Which element beats which: water beats fire beats grass beats water; light and dark beat each other.</summary>
public static class ElementTypeExtensions
{
    [UnusedByGame] public static int ToIndex(this ElementType type) => (int)type;

    /// <summary>The element that this one is strong against; one without affinity gives itself.</summary>
    public static ElementType GetStrongType(this ElementType type) => type switch
    {
        ElementType.Water => ElementType.Fire,
        ElementType.Fire => ElementType.Grass,
        ElementType.Grass => ElementType.Water,
        ElementType.Light => ElementType.Dark,
        ElementType.Dark => ElementType.Light,
        _ => type,
    };

    /// <summary>The element that this one is weak against; one without affinity gives itself.</summary>
    public static ElementType GetWeekType(this ElementType type) => type switch
    {
        ElementType.Water => ElementType.Grass,
        ElementType.Fire => ElementType.Water,
        ElementType.Grass => ElementType.Fire,
        _ => type.GetStrongType(),
    };

    public static bool IsStrongType(this ElementType type, ElementType target) => target == type.GetStrongType();

    public static bool IsWeakType(this ElementType type, ElementType target) => target == type.GetWeekType();
}
