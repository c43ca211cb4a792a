using System.Collections.Immutable;
using static Quillmoor.Protocol.SortType;

namespace Quillmoor.Screens;

/// <summary>One order of a list: the number by which it is stored and asked for, and its words in the menu.</summary>
public readonly record struct SortKey(int Id, string TextKey)
{
    /// <summary>All orders of owned monsters that need no target.</summary>
    public static readonly ImmutableArray<SortKey> All =
        [Get, BP, Level, Name, Element, Rarity, HP, Attack, Defense, MagicAttack, MagicDefense, Speed];

    /// <summary>The same, as the lists of stars and the arena offer them.</summary>
    public static readonly ImmutableArray<SortKey> AllSpeedFirst =
        [Get, BP, Level, Name, Element, Rarity, Speed, Attack, Defense, MagicAttack, MagicDefense, HP];

    public static implicit operator SortKey(SortType type) => new((int)type, type switch
    {
        Get => "SORT_NEW",
        BP => "SORT_BP_DESCEND",
        Level => "SORT_LEVEL_DESCEND",
        Name => "SORT_NAME",
        Element => "SORT_ELEMENT",
        Rarity => "SORT_RARITY_DESCEND",
        HP => "SORT_HP",
        Attack => "SORT_ATTACK",
        Defense => "SORT_DEFENSE",
        MagicAttack => "SORT_MAGIC_ATTACK",
        MagicDefense => "SORT_MAGIC_DEFENSE",
        Speed => "SORT_SPEED",
        Recommend => "SORT_RECOMMEND",
        SameElement => "SORT_SAME_ELEMENT",
        BookId => "SORT_BOOK_ID",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "There is no such order."),
    });
}
