namespace Quillmoor.Screens;

/// <summary>Orders monsters by one key. The larger value comes first, except among Japanese names and among food for a target.</summary>
sealed class MonsterBoxSortComparer : IComparer<MonsterFacts>
{
    const int HighestCommonRarity = 3;

    readonly Comparison<MonsterFacts> compare;
    readonly bool isReverse;

    public MonsterBoxSortComparer(SortType sortType, bool isReverse, MonsterModel? target, LanguageType language)
    {
        this.isReverse = isReverse;
        compare = sortType switch
        {
            SortType.Get => Descending(monster => monster.Owned.id),
            SortType.BP => Descending(monster => monster.Owned.bp),
            SortType.Level => Descending(monster => monster.Owned.level),
            SortType.Element => Descending(monster => monster.Species.elementType),
            SortType.Rarity => Descending(monster => monster.Species.rarity),
            >= SortType.HP and <= SortType.Speed => Descending(monster => monster.Stat(sortType)),
            SortType.Name when language == LanguageType.En => (x, y) => StringComparer.OrdinalIgnoreCase.Compare(y.Name, x.Name),
            SortType.Name => (x, y) => NaturalOrder.Compare(x.Name, y.Name),
            SortType.Recommend or SortType.SameElement when target is null => (_, _) => 0,
            SortType.Recommend => CheapestFirst(RecommendWeight),
            SortType.SameElement => CheapestFirst(species => IsTargetsElement(species) ? -1 : 1),
            _ => throw new ArgumentOutOfRangeException(nameof(sortType), sortType, "Owned monsters have no such order."),
        };

        bool IsTargetsElement(MonsterModel species) => species.elementType == target?.elementType;

        int RecommendWeight(MonsterModel species) =>
            species.rarity + (species.rarity > HighestCommonRarity ? 20 : IsTargetsElement(species) ? 0 : 10);
    }

    public int Compare(MonsterFacts? x, MonsterFacts? y) => x is null || y is null ? 0 : isReverse ? compare(y, x) : compare(x, y);

    static Comparison<MonsterFacts> Ascending<T>(Func<MonsterFacts, T> key) where T : IComparable<T> => (x, y) => key(x).CompareTo(key(y));

    static Comparison<MonsterFacts> Descending<T>(Func<MonsterFacts, T> key) where T : IComparable<T> => (x, y) => key(y).CompareTo(key(x));

    static Comparison<MonsterFacts> CheapestFirst(Func<MonsterModel, int> weight) =>
        Ascending(monster => (weight(monster.Species), monster.Species.rarity, monster.Owned.level, monster.Owned.bp));
}
