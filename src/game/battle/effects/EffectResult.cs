namespace Quillmoor.Battle;

public enum EffectResultType { Miss, Damage, Die, Heal, Revive, Status, Reflection, Substitute, PierceDamage, HealReverseDamage }

/// <summary>What one effect did, hit by hit.</summary>
public sealed class EffectResult(IReadOnlyList<EffectTargetResult> targetResults)
{
    public const string HitPerformance = "VFXHit";
    public const string SpecialHitPerformance = "VFXSpecialHit";
    public const string CurePerformance = "VFXCure";
    public const string StarPerformance = "VFXStarEffect";

    public IReadOnlyList<EffectTargetResult> TargetResults => targetResults;

    /// <summary>The visual effect that shows each hit.</summary>
    public string PerformancId { get; set; } = HitPerformance;

    /// <summary>Only in the entry that shows a skill's star.</summary>
    public string? StarIconAssetName { get; init; }

    /// <summary>A star added this effect to the skill.</summary>
    public bool IsAddEffect { get; init; }

    /// <summary>Whether this name is the look of a blow. An ailment has none: its icon shows it.</summary>
    public static bool IsBlow(string performanceId) => performanceId is HitPerformance or SpecialHitPerformance;
}

/// <summary>One hit on one unit. Passive effects may still change it on its way.</summary>
public sealed class EffectTargetResult(int targetBattleId, EffectResultType resultType, int value = 0)
{
    public int TargetBattleId => targetBattleId;
    public EffectResultType ResultType { get; set; } = resultType;

    /// <summary>The damage or the healing; in a star's entry, its element.</summary>
    public int Value { get; set; } = value;

    /// <summary>False only for the miss of a whole skill, which the log tells but the field does not show.</summary>
    public bool NeedTakeTargetEffect { get; init; } = true;

    /// <summary>Of a miss, or of a blow that takes nothing: the target's state that left it no chance.</summary>
    public PassiveEffectType? Ward { get; set; }

    /// <summary>Damage that is dealt to its target. Reflected damage is none: it has been dealt by the time it is recorded.</summary>
    public bool IsDamage =>
        ResultType is EffectResultType.Damage or EffectResultType.Substitute or EffectResultType.PierceDamage
            or EffectResultType.HealReverseDamage;
}
