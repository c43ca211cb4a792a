namespace Quillmoor.Screens;

/// <summary>Orders monsters by their species, the highest id first.</summary>
class MonsterIdComparer(bool isReverse) : IComparer<OwnedFacts>
{
    public int Compare(OwnedFacts? x, OwnedFacts? y) =>
        x is null || y is null ? 0 : x.KindId.CompareTo(y.KindId) * (isReverse ? 1 : -1);
}
