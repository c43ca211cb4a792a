namespace Quillmoor.Screens;

/// <summary>Orders monsters by their species, the highest id first.</summary>
sealed class MonsterIdComparer(bool isReverse) : IComparer<MonsterFacts>
{
    public int Compare(MonsterFacts? x, MonsterFacts? y) =>
        x is null || y is null ? 0 : x.Owned.monsterId.CompareTo(y.Owned.monsterId) * (isReverse ? 1 : -1);
}
