using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Who is to be fed to a monster or a star, while the player is still choosing. It outlasts pages and tabs of the list.</summary>
/// <param name="target">Who is to grow.</param>
public sealed class MaterialChoice(OwnedFacts target)
{
    readonly List<OwnedFacts> materials = [];
    readonly HashSet<int> kin = [.. Master.GetMonsterGroup(target.Species.id)];

    /// <summary>In the order of choosing.</summary>
    public IReadOnlyList<OwnedFacts> Materials => materials;

    /// <summary>What they would bring.</summary>
    public Meal Meal => Feeding.Sum(
        target.Species.elementType,
        target.Owned.limitOverMonsterCount,
        target.Species.LimitOverRule,
        materials.Select(AsFood));

    /// <summary>Those who came too late, the last first: without them, the experience of the others fills the target up.</summary>
    /// <param name="isEnough">Whether that much experience does. Kin help in other ways, too, so theirs counts first.</param>
    public IEnumerable<OwnedFacts> Surplus(Predicate<int> isEnough)
    {
        int exp = Meal.Exp;
        foreach (var last in materials.Where(material => !IsKin(material)).Reverse())
        {
            exp -= ExpOf(last);
            if (!isEnough(exp)) yield break;
            yield return last;
        }
    }

    public bool IsKin(int monsterId) => kin.Contains(monsterId);

    public bool Contains(ulong userMonsterId) => materials.Exists(material => material.Owned.id == userMonsterId);

    public void Add(OwnedFacts material) => materials.Add(material);

    public void Remove(IEnumerable<ulong> userMonsterIds)
    {
        HashSet<ulong> ids = [.. userMonsterIds];
        materials.RemoveAll(material => ids.Contains(material.Owned.id));
    }

    /// <summary>
    /// Another device may have changed the box: whoever is gone, locked or in a party is no choice any more, and others have evolved.
    /// </summary>
    public void Renew()
    {
        var marks = new PartyMarks();
        OwnedFacts[] left =
        [
            .. materials.Where(material => material.IsOwned && !material.IsLock && !marks.HasAny(material)).Select(material => material.Renewed()),
        ];
        materials.Clear();
        materials.AddRange(left);
    }

    public void Clear() => materials.Clear();

    bool IsKin(OwnedFacts material) => IsKin(material.Species.id);

    int ExpOf(OwnedFacts material)
    {
        var food = AsFood(material);
        return Feeding.GetExp(target.Species.elementType, food.Element, food.TotalExp, food.Rarity);
    }

    FeedingMaterial AsFood(OwnedFacts material) => new(
        material.Species.elementType,
        material is StarFacts star ? star.UserStar.totalExp : material.Owned.totalExp,
        Master.GetMonsterGrowInfo(material.Species.rarity) ?? new(),
        IsKin(material),
        material.Owned.limitOverMonsterCount);
}
