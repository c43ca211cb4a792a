using static Quillmoor.Battle.PassiveEffectType;

namespace Quillmoor.Battle;

/// <summary>The table of all effects: which class runs each type, and what it reads from the row's option.</summary>
public static class EffectFactory
{
    const int MostStrikes = 99;

    /// <exception cref="FormatException">The type is unknown, or the row's numbers make no sense.</exception>
    public static EffectBase Create(EffectModel row)
    {
        if (row.count is < 0 or > MostStrikes || row.minRange < 0 || row.minRange > row.maxRange || row.maxRange > MostStrikes)
            throw new FormatException($"it can't hit {row.minRange} to {row.maxRange} targets {row.count} times.");

        var option = new ArgumentReader(row.option);
        return (EffectType)row.type switch
        {
            EffectType.CommonAttack => new EffectCommonAttack(row, option),
            EffectType.CriticalAttack => new EffectCriticalAttack(row, option),
            EffectType.BackwardAttack => new EffectBackwardAttack(row, option),
            EffectType.ConfusedAttack => new EffectConfusedAttack(row, option),
            EffectType.PiercingAttack => new EffectPiercingAttack(row, option),

            EffectType.CommonHeal => new EffectHeal(row, option, ceiling: 1),
            EffectType.OverHeal => new EffectHeal(row, option, ceiling: 2),
            EffectType.CommonRevive => new EffectCommonRevive(row, option),

            EffectType.Stan => State(Stun),
            EffectType.Mineralization => State(Mineralization),
            EffectType.Freezing => State(Freezing),
            EffectType.ElectricShock => State(ElectricShock),
            EffectType.Paralysis => State(Paralysis),
            EffectType.Death => State(Death),
            EffectType.Poison => State(Poison),
            EffectType.Bledding => State(Bledding),
            EffectType.Burn => State(Burn),
            EffectType.Blind => new EffectGrant(row, Blind, option.ReadTurns(), PassiveEffectBlind.Percent),
            EffectType.Silence => State(Silence),
            EffectType.Confusion => State(Confusion),

            EffectType.BackwardAttackPassive => State(BackwardAttack),
            EffectType.Guts => State(Guts),
            EffectType.SwapAttackParams => State(SwapAttackParams),
            EffectType.SwapDefenseParams => State(SwapDefenseParams),
            EffectType.SwapAttackDefense => State(SwapAttackDefense),
            EffectType.Substitute => State(Substitute),
            EffectType.StateReflection => State(StateReflection),
            EffectType.PiercingState => State(PiercingState),
            EffectType.HealReverse => State(HealReverse),
            EffectType.UntiPoison => State(UntiPoison),
            EffectType.Stealth => State(Stealth),
            EffectType.Copy => State(Copy),
            EffectType.Regeneration => Share(Regeneration),
            EffectType.Undead => Share(Undead),
            EffectType.Reflection => Share(Reflection),
            EffectType.SkillHaste => CastTurns(SkillHaste),
            EffectType.SkillDelay => CastTurns(SkillDelay),

            EffectType.RegisterStun => Resistance(RegisterStun),
            EffectType.RegisterMineralization => Resistance(RegisterMineralization),
            EffectType.RegisterFreezing => Resistance(RegisterFreezing),
            EffectType.RegisterElectricShock => Resistance(RegisterElectricShock),
            EffectType.RegisterParalysis => Resistance(RegisterParalysis),
            EffectType.RegisterDeath => Resistance(RegisterDeath),
            EffectType.RegisterPoison => Resistance(RegisterPoison),
            EffectType.RegisterBledding => Resistance(RegisterBledding),
            EffectType.RegisterBurn => Resistance(RegisterBurn),
            EffectType.RegisterBlind => Resistance(RegisterBlind),
            EffectType.RegisterSilence => Resistance(RegisterSilence),
            EffectType.RegisterPhysicalDamage => Resistance(RegisterPhysicalDamage),
            EffectType.RegisterMagicDamage => Resistance(RegisterMagicDamage),
            EffectType.RegisterConfusion => Resistance(RegisterConfusion),
            EffectType.RegisterSwapAttackParams => Resistance(RegisterSwapAttackParams),
            EffectType.RegisterSwapDefenseParams => Resistance(RegisterSwapDefenseParams),
            EffectType.RegisterSwapAttackDefense => Resistance(RegisterSwapAttackDefense),

            EffectType.AttackUp => Percent(AttackUp),
            EffectType.DefenseUp => Percent(DefenseUp),
            EffectType.MagicAttackUp => Percent(MagicAttackUp),
            EffectType.MagicDefenseUp => Percent(MagicDefenseUp),
            EffectType.SpeedUp => Percent(SpeedUp),
            EffectType.HitRateUp => Percent(HitRateUp),
            EffectType.CriticalRateUp => Percent(CriticalRateUp),
            EffectType.BlockingRateUp => Percent(BlockingRateUp),
            EffectType.AttackDown => Percent(AttackDown),
            EffectType.DefenseDown => Percent(DefenseDown),
            EffectType.MagicAttackDown => Percent(MagicAttackDown),
            EffectType.MagicDefenseDown => Percent(MagicDefenseDown),
            EffectType.SpeedDown => Percent(SpeedDown),
            EffectType.HitRateDown => Percent(HitRateDown),
            EffectType.CriticalRateDown => Percent(CriticalRateDown),
            EffectType.BlockingRateDown => Percent(BlockingRateDown),
            EffectType.AttackBoost => Percent(AttackBoost),
            EffectType.DefenseBoost => Percent(DefenseBoost),
            EffectType.MagicAttackBoost => Percent(MagicAttackBoost),
            EffectType.MagicDefenseBoost => Percent(MagicDefenseBoost),
            EffectType.SpeedBoost => Percent(SpeedBoost),
            EffectType.AddHitRate => Share(AddHitRate),
            EffectType.AddCriticalRate => Share(AddCriticalRate),
            EffectType.AddBlockingRate => Share(AddBlockingRate),
            EffectType.SubHitRate => Share(SubHitRate),
            EffectType.SubCriticalRate => Share(SubCriticalRate),
            EffectType.SubBlockingRate => Share(SubBlockingRate),

            EffectType.CureStun => Cure(Stun),
            EffectType.CureMineralization => Cure(Mineralization),
            EffectType.CureFreezing => Cure(Freezing),
            EffectType.CureElectricShock => Cure(ElectricShock),
            EffectType.CureParalysis => Cure(Paralysis),
            EffectType.CureDeath => Cure(Death),
            EffectType.CurePoison => Cure(Poison),
            EffectType.CureBledding => Cure(Bledding),
            EffectType.CureBurn => Cure(Burn),
            EffectType.CureBlind => Cure(Blind),
            EffectType.CureSilence => Cure(Silence),
            EffectType.StateRecovery => Cure(
                Burn, Bledding, Poison, Stun, ElectricShock, Paralysis, Mineralization, Freezing, Blind, Silence, Death, Confusion),
            EffectType.ResetAttackUp => Cure(AttackUp),
            EffectType.ResetDefenseUp => Cure(DefenseUp),
            EffectType.ResetMagicAttackUp => Cure(MagicAttackUp),
            EffectType.ResetMagicDefenseUp => Cure(MagicDefenseUp),
            EffectType.ResetSpeedUp => Cure(SpeedUp),
            EffectType.ResetHitRateUp => Cure(HitRateUp),
            EffectType.ResetCriticalRateUp => Cure(CriticalRateUp),
            EffectType.ResetBlockingRateUp => Cure(BlockingRateUp),
            EffectType.ResetAttackDown => Cure(AttackDown),
            EffectType.ResetDefenseDown => Cure(DefenseDown),
            EffectType.ResetMagicAttackDown => Cure(MagicAttackDown),
            EffectType.ResetMagicDefenseDown => Cure(MagicDefenseDown),
            EffectType.ResetSpeedDown => Cure(SpeedDown),
            EffectType.ResetHitRateDown => Cure(HitRateDown),
            EffectType.ResetCriticalRateDown => Cure(CriticalRateDown),
            EffectType.ResetBlockingRateDown => Cure(BlockingRateDown),
            EffectType.ResetAddHitRate => Cure(AddHitRate),
            EffectType.ResetAddCriticalRate => Cure(AddCriticalRate),
            EffectType.ResetAddBlockingRate => Cure(AddBlockingRate),
            EffectType.ResetSubHitRate => Cure(SubHitRate),
            EffectType.ResetSubCriticalRate => Cure(SubCriticalRate),
            EffectType.ResetSubBlockingRate => Cure(SubBlockingRate),
            EffectType.ResetAllParameterUps => Cure(
                AttackUp, DefenseUp, MagicAttackUp, MagicDefenseUp, SpeedUp, HitRateUp, CriticalRateUp, BlockingRateUp),
            EffectType.ResetAllParameterDowns => Cure(
                AttackDown, DefenseDown, MagicAttackDown, MagicDefenseDown, SpeedDown, HitRateDown, CriticalRateDown, BlockingRateDown),
            EffectType.ResetAllAddParameters => Cure(AddHitRate, AddCriticalRate, AddBlockingRate),
            EffectType.ResetAllSubParameters => Cure(SubHitRate, SubCriticalRate, SubBlockingRate),

            _ => throw new FormatException($"there is no effect type {row.type}."),
        };

        EffectBase State(PassiveEffectType type) => new EffectGrant(row, type, option.ReadTurns());
        EffectBase Share(PassiveEffectType type) => new EffectGrant(row, type, option.ReadTurns(), option.ReadAmount());
        EffectBase Percent(PassiveEffectType type) => new EffectGrant(row, type, option.ReadTurns(), option.ReadPercent());
        EffectBase CastTurns(PassiveEffectType type) => new EffectGrant(row, type, TurnRange.WholeBattle, option.ReadInt32());
        EffectBase Resistance(PassiveEffectType type) => new EffectRegister(row, type, option.ReadTurns());
        EffectBase Cure(params PassiveEffectType[] types) => new EffectCure(row, types);
    }
}
