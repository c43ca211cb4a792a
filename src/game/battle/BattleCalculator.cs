namespace Quillmoor.Battle;

/// <summary>The arithmetic of a blow.</summary>
/// <remarks>Float on purpose, step by step: in double, 90 × 1.3 gives 117, and some critical hits are a point too strong.</remarks>
public static class BattleCalculator
{
    const float CriticalMagnification = 1.3f;
    const float BlockedMagnification = 0.5f;

    /// <summary>Light and Dark are both strong and weak against each other; strength wins.</summary>
    public static float ElementMagnification(ElementType owner, ElementType target) =>
        owner.IsStrongType(target) ? 1.3f : owner.IsWeakType(target) ? 0.7f : 1f;

    /// <summary>Each target's share, if a blow were shared out among several. No effect does that: each target takes it in full.</summary>
    [UnusedByGame]
    public static float AttackRangeMagnification(int range, Rulebook rules)
    {
        if (range > 0) return 1f / range;
        rules.ReportOnce("攻撃的対象がいないよ");
        return 1f;
    }

    public static int Damage(float attack, float defense, float elementMagnification) =>
        Math.Max(1, (int)MathF.Floor((attack - defense * 0.5f) * 2f / 5f * elementMagnification));

    /// <summary>A critical hit and a block cancel each other.</summary>
    public static int ApplyLuck(int damage, bool isCritical, bool isBlocked) =>
        isCritical == isBlocked ? damage : Share(damage, isCritical ? CriticalMagnification : BlockedMagnification);

    public static int Share(int whole, float share) => (int)MathF.Floor(share * whole);

    /// <summary>At least 1, like damage: a tenth of a newcomer's monster is less than that.</summary>
    public static int Healing(int maxHp, float share) => Math.Max(1, Share(maxHp, share));

    /// <summary>Succeeds with the given chance, where 1 is certain.</summary>
    public static bool CheckProbability01(this IBattleChance chance, float rate) => chance.Fraction() < rate;

    [UnusedByGame] public static bool CheckProbability100(this IBattleChance chance, int rate) => chance.Range(0, 100) < rate;

    [UnusedByGame] public static bool CheckProbability1000(this IBattleChance chance, int rate) => chance.Range(0, 1000) < rate;
}
