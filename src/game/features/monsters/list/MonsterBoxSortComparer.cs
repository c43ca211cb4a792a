/*
 * Compares two monsters for sorting a list. The constructor turns the sort type into one
 * comparison, and Compare applies only the direction to it. The two orders for a target monster
 * share CheapestFirst and differ in the weight that they give a species.
 */
namespace Quillmoor.Screens;

/// <summary>Orders monsters by one key. The larger value comes first, except among Japanese names and among food for a target.</summary>
sealed class MonsterBoxSortComparer : IComparer<MonsterFacts>
{
    const int HighestCommonRarity = 3;

    readonly Comparison<MonsterFacts> compare;
    readonly bool isReverse;
    readonly MonsterModel? targetMonster;

    public MonsterBoxSortComparer(SortType sortType, bool isReverse, MonsterModel? target, LanguageType language)
    {
        (this.isReverse, targetMonster) = (isReverse, target);
        // An unknown key throws here, before any sorting starts. The stats are matched as a range,
        // so a value numbered between HP and Speed is taken for a stat. The arm for a missing
        // target must stand before the two that need one; it makes all monsters equal.
        compare = sortType switch
        {
            SortType.Get => Descending(monster => monster.Owned.id),
            SortType.BP => Descending(monster => monster.Owned.bp),
            SortType.Level => Descending(monster => monster.Owned.level),
            SortType.Element => Descending(monster => monster.Species.elementType),
            SortType.Rarity => Descending(monster => monster.Species.rarity),
            >= SortType.HP and <= SortType.Speed => (x, y) => CompareBattleAttribute(sortType, x, y),
            SortType.Name => (x, y) => CompareName(language, x.Name, y.Name),
            SortType.Recommend or SortType.SameElement when target is null => (_, _) => 0,
            SortType.Recommend => CompareRecommend,
            SortType.SameElement => CompareSameElement,
            _ => throw new ArgumentOutOfRangeException(nameof(sortType), sortType, "Owned monsters have no such order."),
        };
    }

    /// <summary>
    /// Reversing swaps the arguments instead of negating the result, which would fail for
    /// int.MinValue. A null on either side counts as equal.
    /// </summary>
    public int Compare(MonsterFacts? x, MonsterFacts? y) => x is null || y is null ? 0 : isReverse ? compare(y, x) : compare(x, y);

    static Comparison<MonsterFacts> Descending<T>(Func<MonsterFacts, T> key) where T : IComparable<T> => (x, y) => key(y).CompareTo(key(x));

    /// <summary>
    /// Compares the whole result of Stat, not only the main value that a cell shows.
    /// </summary>
    static int CompareBattleAttribute(SortType stat, MonsterFacts x, MonsterFacts y) => y.Stat(stat).CompareTo(x.Stat(stat));

    /// <summary>
    /// The arguments are swapped for English alone, so its names run from Z to A, while
    /// NaturalOrder gets them unswapped.
    /// </summary>
    static int CompareName(LanguageType language, string x, string y) =>
        language == LanguageType.En ? StringComparer.OrdinalIgnoreCase.Compare(y, x) : NaturalOrder.Compare(x, y);

    int CompareRecommend(MonsterFacts x, MonsterFacts y) => CheapestFirst(x, y, RecommendWeight);

    int CompareSameElement(MonsterFacts x, MonsterFacts y) => CheapestFirst(x, y, species => IsTargetsElement(species) ? -1 : 1);

    /// <summary>
    /// For rarity 2 the weight is 2 with the target's element and 12 without. Rarity 4 weighs 24
    /// whatever its element, so it comes after both.
    /// </summary>
    int RecommendWeight(MonsterModel species) =>
        species.rarity + (species.rarity > HighestCommonRarity ? 20 : IsTargetsElement(species) ? 0 : 10);

    bool IsTargetsElement(MonsterModel species) => species.elementType == targetMonster?.elementType;

    /// <summary>
    /// Tuples compare from left to right, so a later part decides only when the earlier ones are
    /// equal: at the same weight and rarity, level 1 comes before level 5 whatever their battle
    /// power.
    /// </summary>
    static int CheapestFirst(MonsterFacts x, MonsterFacts y, Func<MonsterModel, int> weight)
    {
        return Worth(x).CompareTo(Worth(y));

        (int, int, int, int) Worth(MonsterFacts monster) =>
            (weight(monster.Species), monster.Species.rarity, monster.Owned.level, monster.Owned.bp);
    }
}
