namespace Quillmoor.Screens;

/// <summary>Orders monsters or stars by one key. The larger value comes first, except among names and food for a target.</summary>
class MonsterBoxSortComparer : IComparer<OwnedFacts>
{
    const int HighestCommonRarity = 3;

    readonly Comparison<OwnedFacts> compare;
    readonly SortType sortType;
    readonly bool isReverse;
    readonly MonsterModel? targetMonster;
    readonly Comparer<string> names;

    public MonsterBoxSortComparer(SortType sortType, bool isReverse, MonsterModel? target, LanguageType language)
    {
        this.sortType = sortType;
        this.isReverse = isReverse;
        targetMonster = target;
        names = Comparer<string>.Create((x, y) => CompareName(language, x, y));
        compare = sortType switch
        {
            SortType.Get => Descending(monster => monster.Id),
            SortType.BP => Descending(monster => monster.BP),
            SortType.Level => Descending(monster => monster.Level),
            SortType.Element => Descending(monster => (int)monster.Species.elementType),
            SortType.Rarity => Descending(monster => monster.Species.rarity),
            >= SortType.HP and <= SortType.Speed => (x, y) => CompareBattleAttribute(sortType, x, y),
            SortType.Name => (x, y) => names.Compare(x.Name, y.Name),
            SortType.Recommend or SortType.SameElement when target is null => (_, _) => 0,
            SortType.Recommend => CompareRecommend,
            SortType.SameElement => CompareSameElement,
            SortType.BookId => throw new ArgumentOutOfRangeException(nameof(sortType), sortType, "Owned monsters have no such order."),
        };
    }

    public int Compare(OwnedFacts? x, OwnedFacts? y) => x is null || y is null ? 0 : isReverse ? compare(y, x) : compare(x, y);

    /// <summary>Ties are broken by a fixed chain, so that two screens with the same settings show the same order.</summary>
    /// <param name="rows">They stay as they are.</param>
    /// <param name="isWholeBox">Whether nothing is filtered out: then equal BP and levels go straight by age, the newest first.</param>
    public List<T> Sort<T>(IEnumerable<T> rows, bool isWholeBox) where T : OwnedFacts
    {
        var sorted = OrderByKey([.. rows]);
        if (sortType is SortType.BP or SortType.Level && isWholeBox) return [.. sorted.ThenByDescending(row => row.Id)];

        bool tiesAscend = isReverse != (sortType is SortType.Name or SortType.Recommend or SortType.SameElement);
        var byKind = sorted.ThenBy(row => row, ByKind(tiesAscend));
        return [.. tiesAscend ? byKind.ThenBy(row => row.Id) : byKind.ThenByDescending(row => row.Id)];
    }

    protected virtual MonsterIdComparer ByKind(bool ascends) => new(ascends);

    static Comparison<OwnedFacts> Descending<T>(Func<OwnedFacts, T> key) where T : IComparable<T> => (x, y) => key(y).CompareTo(key(x));

    static int CompareBattleAttribute(SortType stat, OwnedFacts x, OwnedFacts y) => y.Stat(stat).CompareTo(x.Stat(stat));

    static int CompareName(LanguageType language, string x, string y) =>
        language == LanguageType.En ? StringComparer.OrdinalIgnoreCase.Compare(x, y) : NaturalOrder.Compare(x, y);

    /// <summary>The order of <see cref="Compare"/>, with the dear keys worked out once for each row.</summary>
    IOrderedEnumerable<T> OrderByKey<T>(List<T> rows) where T : OwnedFacts
    {
        if (sortType is >= SortType.HP and <= SortType.Speed) return By(row => row.Stat(sortType), ascends: isReverse);
        if (sortType != SortType.Name) return rows.Order<T>(this);

        var places = PlacesOfNames(rows);
        return By(row => places[row.Name], ascends: !isReverse);

        IOrderedEnumerable<T> By<TKey>(Func<T, TKey> key, bool ascends) => ascends ? rows.OrderBy(key) : rows.OrderByDescending(key);
    }

    // Comparing names is slow, and a box has few different ones. Names that compare as equal share a place.
    Dictionary<string, int> PlacesOfNames(IEnumerable<OwnedFacts> rows)
    {
        string[] ordered = [.. rows.Select(row => row.Name).Distinct().Order(names)];
        Dictionary<string, int> places = [];
        for (int i = 0; i < ordered.Length; i++)
            places[ordered[i]] = i > 0 && names.Compare(ordered[i - 1], ordered[i]) == 0 ? places[ordered[i - 1]] : i;
        return places;
    }

    int CompareRecommend(OwnedFacts x, OwnedFacts y) => CheapestFirst(x, y, RecommendWeight);

    int CompareSameElement(OwnedFacts x, OwnedFacts y) => CheapestFirst(x, y, species => IsTargetsElement(species) ? -1 : 1);

    int RecommendWeight(MonsterModel species) =>
        species.rarity + (species.rarity > HighestCommonRarity ? 20 : IsTargetsElement(species) ? 0 : 10);

    bool IsTargetsElement(MonsterModel species) => species.elementType == targetMonster?.elementType;

    static int CheapestFirst(OwnedFacts x, OwnedFacts y, Func<MonsterModel, int> weight)
    {
        return Worth(x).CompareTo(Worth(y));

        (int, int, int, int) Worth(OwnedFacts monster) =>
            (weight(monster.Species), monster.Species.rarity, monster.Level, monster.BP);
    }
}
