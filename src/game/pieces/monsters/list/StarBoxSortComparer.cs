namespace Quillmoor.Screens;

/// <summary>Orders stars as monsters are ordered, but for the orders that need somebody to be fed.</summary>
sealed class StarBoxSortComparer : MonsterBoxSortComparer
{
    public StarBoxSortComparer(SortType sortType, bool isReverse, LanguageType language) : base(sortType, isReverse, target: null, language)
    {
        if (sortType is SortType.Recommend or SortType.SameElement)
            throw new ArgumentOutOfRangeException(nameof(sortType), sortType, "Stars have no such order.");
    }

    protected override MonsterIdComparer ByKind(bool ascends) => new StarIdComparer(ascends);
}

/// <summary>Orders stars by their kind, the highest id first.</summary>
sealed class StarIdComparer(bool isReverse) : MonsterIdComparer(isReverse);
