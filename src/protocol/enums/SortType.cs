namespace Quillmoor.Protocol;

/// <summary>The orders of a monster list.</summary>
public enum SortType
{
    Get = 1,
    BP = 2,
    Level = 3,
    Name = 4,
    Element = 5,
    Rarity = 6,
    HP = 7,
    Attack = 8,
    Defense = 9,
    MagicAttack = 10,
    MagicDefense = 11,
    Speed = 12,
    Recommend = 13,
    SameElement = 14,
    BookId = 15,
}

/// <summary>What a monster list shows beside its monsters in each order.</summary>
public static class SortTypeUtil
{
    /// <summary>True for the orders by a single stat.</summary>
    public static bool IsAdditional(this SortType type) => type is >= SortType.HP and <= SortType.Speed;

    /// <summary>Empty for the orders that go by no single stat.</summary>
    public static string ToSortTypeName(this SortType type) => type switch
    {
        SortType.HP => "HP",
        SortType.Attack => "ATK",
        SortType.Defense => "DEF",
        SortType.MagicAttack => "MAT",
        SortType.MagicDefense => "MDF",
        SortType.Speed => "SPD",
        _ => "",
    };
}
