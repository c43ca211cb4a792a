namespace Quillmoor.Screens;

/// <summary>Orders monsters by their species and stars by their kind, the highest id first.</summary>
sealed class MonsterIdComparer(bool isReverse) : IComparer<OwnedFacts>
{
    public int Compare(OwnedFacts? x, OwnedFacts? y) =>
        x is null || y is null ? 0 : x.KindId.CompareTo(y.KindId) * (isReverse ? 1 : -1);
}
