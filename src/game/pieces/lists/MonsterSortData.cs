using System.Collections.Immutable;
using static Quillmoor.Protocol.SortType;

namespace Quillmoor.Screens;

/// <summary>One order of a list: the number by which it is stored and asked for, and the text key of its label.</summary>
public readonly record struct MonsterSortData(int Id, string Tag)
{
    /// <summary>All orders of owned monsters that need no target.</summary>
    public static readonly ImmutableArray<MonsterSortData> All =
        [Get, BP, Level, Name, Element, Rarity, HP, Attack, Defense, MagicAttack, MagicDefense, Speed];

    /// <summary>The same, as the lists of stars and the arena offer them.</summary>
    public static readonly ImmutableArray<MonsterSortData> AllSpeedFirst =
        [Get, BP, Level, Name, Element, Rarity, Speed, Attack, Defense, MagicAttack, MagicDefense, HP];

    public SortType SortType => (SortType)Id;

    public static implicit operator MonsterSortData(SortType type) => new((int)type, type switch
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
    });
}
