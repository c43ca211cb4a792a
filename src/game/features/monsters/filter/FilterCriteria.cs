using System.Collections.Immutable;

namespace Quillmoor.Screens;

/// <summary>An ailment that a passive skill can ward off.</summary>
public sealed record ResistanceCriterion(ResistanceFlag Flag, EffectType Effect, string TextKey)
{
    /// <summary>In the order in which the dialog shows them and the server is told them.</summary>
    public static readonly ImmutableArray<ResistanceCriterion> All =
    [
        new(ResistanceFlag.RegisterPoison, EffectType.RegisterPoison, "PASSIVE_EFFECT_POISON"),
        new(ResistanceFlag.RegisterBurn, EffectType.RegisterBurn, "PASSIVE_EFFECT_BURN"),
        new(ResistanceFlag.RegisterBleeding, EffectType.RegisterBledding, "PASSIVE_EFFECT_BLEDDING"),
        new(ResistanceFlag.RegisterStun, EffectType.RegisterStun, "PASSIVE_EFFECT_STUN"),
        new(ResistanceFlag.RegisterElectricShock, EffectType.RegisterElectricShock, "PASSIVE_EFFECT_ELECTRIC_SHOCK"),
        new(ResistanceFlag.RegisterParalysis, EffectType.RegisterParalysis, "PASSIVE_EFFECT_PARALYSIS"),
        new(ResistanceFlag.RegisterMineralization, EffectType.RegisterMineralization, "PASSIVE_EFFECT_MINERALIZATION"),
        new(ResistanceFlag.RegisterFreezing, EffectType.RegisterFreezing, "PASSIVE_EFFECT_FREEZING"),
        new(ResistanceFlag.RegisterBlind, EffectType.RegisterBlind, "PASSIVE_EFFECT_BLIND"),
        new(ResistanceFlag.RegisterSilence, EffectType.RegisterSilence, "PASSIVE_EFFECT_SILENCE"),
        new(ResistanceFlag.RegisterDeath, EffectType.RegisterDeath, "PASSIVE_EFFECT_DEATH"),
        new(ResistanceFlag.RegisterConfusion, EffectType.RegisterConfusion, "PASSIVE_EFFECT_CONFUSION"),
    ];
}

/// <summary>A stat that a passive skill can raise.</summary>
public sealed record StatUpCriterion(AmountType Type, EffectType Effect, string TextKey)
{
    public static readonly ImmutableArray<StatUpCriterion> All =
    [
        new(AmountType.SpeedUp, EffectType.SpeedUp, "FILTER_SPEED_UP"),
        new(AmountType.PhysicalAtk, EffectType.AttackUp, "FILTER_PHYSICAL_ATK"),
        new(AmountType.MagicAtk, EffectType.MagicAttackUp, "FILTER_MAGIC_ATK"),
        new(AmountType.PhysicalDef, EffectType.DefenseUp, "FILTER_PHYSICAL_DEF"),
        new(AmountType.MagicDef, EffectType.MagicDefenseUp, "FILTER_MAGIC_DEF"),
    ];
}

/// <summary>What is asked of one stat-up: whom it reaches, and by how many percent (0: by any). An amount alone asks nothing.</summary>
public readonly record struct StatUpChoice(TargetNumFlag Targets, int Amount)
{
    public bool Matches(int percent) => Amount == 0 || Amount == percent;
}
