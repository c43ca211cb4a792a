namespace Quillmoor.Protocol;

/// <summary>What counts of a monster or a star that is fed to another.</summary>
/// <param name="IsKin">It is of the eater's own group.</param>
public readonly record struct FeedingMaterial(
    ElementType Element, int TotalExp, MonsterGrowInfoModel Rarity, bool IsKin, int LimitOverCount);

/// <summary>What all the materials of one feeding bring.</summary>
/// <param name="LimitOverCount">The eater's count afterwards.</param>
public readonly record struct Meal(int Exp, int LimitOverCount, int SkillTries);

/// <summary>What materials bring the monster or star that they are fed to. The forecast on screen and the server count alike.</summary>
public static class Feeding
{
    const float InheritedExpShare = 0.8f;

    /// <param name="element">Of the eater.</param>
    /// <param name="limitOverCount">Its count before.</param>
    /// <param name="rule">Its rule, which the count doesn't pass.</param>
    /// <param name="materials">In the order of choosing.</param>
    public static Meal Sum(ElementType element, int limitOverCount, LimitOverModel rule, IEnumerable<FeedingMaterial> materials)
    {
        int exp = 0;
        int count = limitOverCount;
        int tries = 0;
        foreach (var material in materials)
        {
            exp += GetExp(element, material.Element, material.TotalExp, material.Rarity);
            if (!material.IsKin) continue;
            count = AddLimitOver(count, material.LimitOverCount, rule);
            tries++;
        }
        return new(exp, Math.Min(count, Math.Max(limitOverCount, rule.maxMonsterCount)), tries);
    }

    /// <summary>The forecast is that of a plain success; a great one brings half as much again.</summary>
    public static int GetExp(Meal meal, MonsterGrowSuccessType success) =>
        success == MonsterGrowSuccessType.GreatSuccess ? meal.Exp + meal.Exp / 2 : meal.Exp;

    /// <summary>Each material costs what the eater's rarity asks.</summary>
    public static int GetGold(MonsterGrowInfoModel eatersRarity, int materials) => eatersRarity.requiredGold * materials;

    public static int GetExp(ElementType target, ElementType material, int materialTotalExp, MonsterGrowInfoModel materialRarity)
    {
        float elementRate = ParameterCalculator.ExpElementCompatibilityRate(target, material);
        return (int)MathF.Floor(materialTotalExp * InheritedExpShare + elementRate * materialRarity.addExp);
    }

    /// <summary>The target's limit-over count after a material of its own kind. The last one that counts may overshoot the most.</summary>
    public static int AddLimitOver(int count, int materialCount, LimitOverModel rule) =>
        count < rule.maxMonsterCount ? count + materialCount + 1 : count;
}
