namespace Quillmoor.Protocol;

/// <summary>What one material brings the monster or star that it is fed to. The forecast on screen and the server count alike.</summary>
public static class Feeding
{
    const float InheritedExpShare = 0.8f;

    public static int GetExp(ElementType target, ElementType material, int materialTotalExp, MonsterGrowInfoModel materialRarity)
    {
        float elementRate = ParameterCalculator.ExpElementCompatibilityRate(target, material);
        return (int)MathF.Floor(materialTotalExp * InheritedExpShare + elementRate * materialRarity.addExp);
    }

    /// <summary>The target's limit-over count after a material of its own kind. The last one that counts may overshoot the most.</summary>
    public static int AddLimitOver(int count, int materialCount, LimitOverModel rule) =>
        count < rule.maxMonsterCount ? count + materialCount + 1 : count;
}
