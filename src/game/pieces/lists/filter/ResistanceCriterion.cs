using System.Collections.Immutable;

namespace Quillmoor.Screens;

/// <summary>An ailment that a passive skill can ward off.</summary>
public sealed record ResistanceCriterion(ResistanceFlag Flag, EffectType Effect)
{
    /// <summary>In the order in which the server is told them.</summary>
    public static readonly ImmutableArray<ResistanceCriterion> All =
    [
        new(ResistanceFlag.RegisterPoison, EffectType.RegisterPoison),
        new(ResistanceFlag.RegisterBurn, EffectType.RegisterBurn),
        new(ResistanceFlag.RegisterBleeding, EffectType.RegisterBledding),
        new(ResistanceFlag.RegisterStun, EffectType.RegisterStun),
        new(ResistanceFlag.RegisterElectricShock, EffectType.RegisterElectricShock),
        new(ResistanceFlag.RegisterParalysis, EffectType.RegisterParalysis),
        new(ResistanceFlag.RegisterMineralization, EffectType.RegisterMineralization),
        new(ResistanceFlag.RegisterFreezing, EffectType.RegisterFreezing),
        new(ResistanceFlag.RegisterBlind, EffectType.RegisterBlind),
        new(ResistanceFlag.RegisterSilence, EffectType.RegisterSilence),
        new(ResistanceFlag.RegisterDeath, EffectType.RegisterDeath),
        new(ResistanceFlag.RegisterConfusion, EffectType.RegisterConfusion),
    ];
}
