/*
 * Turns a row of the effect table into the object that runs it. Create first refuses rows whose
 * hit and target counts make no sense, then picks a class by type; that class's constructor takes
 * what else it needs from the row, so an unreadable option can surface from here as a
 * FormatException too. Nothing is cached: each call builds a new effect, whose common properties
 * EffectBase copies from the row once. NeedsAttacker goes through Create as well, builds an effect
 * only to look at its class, and so throws for the same rows.
 */
namespace Quillmoor.Battle;

/// <summary>The table of all effects: which class runs each type.</summary>
public static class EffectFactory
{
    /// <summary>
    /// Caps the hits of an effect and the targets of one hit, each on its own, with 99 itself still
    /// allowed. EffectBase.Execute nests the two, so a row can ask for at most 99 × 99 = 9801
    /// strikes in one run. Without the cap, a mistyped count would keep that loop running and its
    /// result list growing. It also keeps the maximum far from the end of int, which matters
    /// because DrawRange adds 1 to it.
    /// </summary>
    const int MostStrikes = 99;

    /// <summary>Whether it takes somebody's attack, which a party skill has not.</summary>
    [UnusedByGame] public static bool NeedsAttacker(EffectModel row) => Create(row) is EffectCommonAttack;

    /// <exception cref="FormatException">The type is unknown, or the row's numbers make no sense.</exception>
    public static IEffect Create(EffectModel row)
    {
        // The tests lean on each other: a minimum of at least 0 and a maximum not below it leave
        // no room for a negative maximum, and the cap on the maximum holds for the minimum too.
        // DrawRange needs that order, since it draws from the minimum up to the maximum plus 1,
        // exclusive: 2 to 4 gives 2, 3 or 4, while 3 to 2 is refused here. Zero is allowed: with a
        // count of 0, EffectBase.Execute returns an empty list. This runs before the type is
        // looked at, so a row with both faults reports its numbers.
        if (row.count is < 0 or > MostStrikes || row.minRange < 0 || row.minRange > row.maxRange || row.maxRange > MostStrikes)
            throw new FormatException($"it can't hit {row.minRange} to {row.maxRange} targets {row.count} times.");

        // Reading moves the reader on to the next piece, so whoever gets it must take the pieces
        // in their order. Just one arm of the switch runs, and the reader is new for each call, so
        // no two effects compete for its position. Only the attacks, the heals and the revival are
        // handed it; EffectHeal, for one, takes its share from it while it is being constructed.
        // The other classes get the row alone, and those that use GrantTerms open a reader of
        // their own, which starts again at the first piece.
        var option = new ArgumentReader(row.option);
        // A new type needs an arm here, or its rows end in the last one. That arm also catches
        // numbers that were cast to the enum without being a member, and keeps the failure a
        // FormatException; without it, the switch would throw an exception of another kind. It
        // never falls back on NoEffect. Each class is named after its type except for Stan, which
        // runs EffectStun. A wrong pairing would still compile, as all arms yield an IEffect. For
        // example, AttackUp with the option "2_4_0.125" becomes an EffectAttackUp that grants 12
        // percent for 2 or 3 turns.
        return row.type switch
        {
            EffectType.CommonAttack => new EffectCommonAttack(row, option),
            EffectType.CriticalAttack => new EffectCriticalAttack(row, option),
            EffectType.BackwardAttack => new EffectBackwardAttack(row, option),
            EffectType.ConfusedAttack => new EffectConfusedAttack(row, option),
            EffectType.PiercingAttack => new EffectPiercingAttack(row, option),

            EffectType.CommonHeal => new EffectCommonHeal(row, option),
            EffectType.OverHeal => new EffectOverHeal(row, option),
            EffectType.CommonRevive => new EffectCommonRevive(row, option),

            EffectType.Stan => new EffectStun(row),
            EffectType.Mineralization => new EffectMineralization(row),
            EffectType.Freezing => new EffectFreezing(row),
            EffectType.ElectricShock => new EffectElectricShock(row),
            EffectType.Paralysis => new EffectParalysis(row),
            EffectType.Death => new EffectDeath(row),
            EffectType.Poison => new EffectPoison(row),
            EffectType.Bledding => new EffectBledding(row),
            EffectType.Burn => new EffectBurn(row),
            EffectType.Blind => new EffectBlind(row),
            EffectType.Silence => new EffectSilence(row),
            EffectType.Confusion => new EffectConfusion(row),

            EffectType.BackwardAttackPassive => new EffectBackwardAttackPassive(row),
            EffectType.Guts => new EffectGuts(row),
            EffectType.SwapAttackParams => new EffectSwapAttackParams(row),
            EffectType.SwapDefenseParams => new EffectSwapDefenseParams(row),
            EffectType.SwapAttackDefense => new EffectSwapAttackDefense(row),
            EffectType.Substitute => new EffectSubstitute(row),
            EffectType.StateReflection => new EffectStateReflection(row),
            EffectType.PiercingState => new EffectPiercingState(row),
            EffectType.HealReverse => new EffectHealReverse(row),
            EffectType.UntiPoison => new EffectUntiPoison(row),
            EffectType.Stealth => new EffectStealth(row),
            EffectType.Copy => new EffectCopy(row),
            EffectType.Regeneration => new EffectRegeneration(row),
            EffectType.Undead => new EffectUndead(row),
            EffectType.Reflection => new EffectReflection(row),
            EffectType.SkillHaste => new EffectSkillHaste(row),
            EffectType.SkillDelay => new EffectSkillDelay(row),

            EffectType.RegisterStun => new EffectRegisterStun(row),
            EffectType.RegisterMineralization => new EffectRegisterMineralization(row),
            EffectType.RegisterFreezing => new EffectRegisterFreezing(row),
            EffectType.RegisterElectricShock => new EffectRegisterElectricShock(row),
            EffectType.RegisterParalysis => new EffectRegisterParalysis(row),
            EffectType.RegisterDeath => new EffectRegisterDeath(row),
            EffectType.RegisterPoison => new EffectRegisterPoison(row),
            EffectType.RegisterBledding => new EffectRegisterBledding(row),
            EffectType.RegisterBurn => new EffectRegisterBurn(row),
            EffectType.RegisterBlind => new EffectRegisterBlind(row),
            EffectType.RegisterSilence => new EffectRegisterSilence(row),
            EffectType.RegisterPhysicalDamage => new EffectRegisterPhysicalDamage(row),
            EffectType.RegisterMagicDamage => new EffectRegisterMagicDamage(row),
            EffectType.RegisterConfusion => new EffectRegisterConfusion(row),
            EffectType.RegisterSwapAttackParams => new EffectRegisterSwapAttackParams(row),
            EffectType.RegisterSwapDefenseParams => new EffectRegisterSwapDefenseParams(row),
            EffectType.RegisterSwapAttackDefense => new EffectRegisterSwapAttackDefense(row),

            EffectType.AttackUp => new EffectAttackUp(row),
            EffectType.DefenseUp => new EffectDefenseUp(row),
            EffectType.MagicAttackUp => new EffectMagicAttackUp(row),
            EffectType.MagicDefenseUp => new EffectMagicDefenseUp(row),
            EffectType.SpeedUp => new EffectSpeedUp(row),
            EffectType.HitRateUp => new EffectHitRateUp(row),
            EffectType.CriticalRateUp => new EffectCriticalRateUp(row),
            EffectType.BlockingRateUp => new EffectBlockingRateUp(row),
            EffectType.AttackDown => new EffectAttackDown(row),
            EffectType.DefenseDown => new EffectDefenseDown(row),
            EffectType.MagicAttackDown => new EffectMagicAttackDown(row),
            EffectType.MagicDefenseDown => new EffectMagicDefenseDown(row),
            EffectType.SpeedDown => new EffectSpeedDown(row),
            EffectType.HitRateDown => new EffectHitRateDown(row),
            EffectType.CriticalRateDown => new EffectCriticalRateDown(row),
            EffectType.BlockingRateDown => new EffectBlockingRateDown(row),
            EffectType.AttackBoost => new EffectAttackBoost(row),
            EffectType.DefenseBoost => new EffectDefenseBoost(row),
            EffectType.MagicAttackBoost => new EffectMagicAttackBoost(row),
            EffectType.MagicDefenseBoost => new EffectMagicDefenseBoost(row),
            EffectType.SpeedBoost => new EffectSpeedBoost(row),
            EffectType.AddHitRate => new EffectAddHitRate(row),
            EffectType.AddCriticalRate => new EffectAddCriticalRate(row),
            EffectType.AddBlockingRate => new EffectAddBlockingRate(row),
            EffectType.SubHitRate => new EffectSubHitRate(row),
            EffectType.SubCriticalRate => new EffectSubCriticalRate(row),
            EffectType.SubBlockingRate => new EffectSubBlockingRate(row),

            EffectType.CureStun => new EffectCureStun(row),
            EffectType.CureMineralization => new EffectCureMineralization(row),
            EffectType.CureFreezing => new EffectCureFreezing(row),
            EffectType.CureElectricShock => new EffectCureElectricShock(row),
            EffectType.CureParalysis => new EffectCureParalysis(row),
            EffectType.CureDeath => new EffectCureDeath(row),
            EffectType.CurePoison => new EffectCurePoison(row),
            EffectType.CureBledding => new EffectCureBledding(row),
            EffectType.CureBurn => new EffectCureBurn(row),
            EffectType.CureBlind => new EffectCureBlind(row),
            EffectType.CureSilence => new EffectCureSilence(row),
            EffectType.StateRecovery => new EffectStateRecovery(row),
            EffectType.ResetAttackUp => new EffectResetAttackUp(row),
            EffectType.ResetDefenseUp => new EffectResetDefenseUp(row),
            EffectType.ResetMagicAttackUp => new EffectResetMagicAttackUp(row),
            EffectType.ResetMagicDefenseUp => new EffectResetMagicDefenseUp(row),
            EffectType.ResetSpeedUp => new EffectResetSpeedUp(row),
            EffectType.ResetHitRateUp => new EffectResetHitRateUp(row),
            EffectType.ResetCriticalRateUp => new EffectResetCriticalRateUp(row),
            EffectType.ResetBlockingRateUp => new EffectResetBlockingRateUp(row),
            EffectType.ResetAttackDown => new EffectResetAttackDown(row),
            EffectType.ResetDefenseDown => new EffectResetDefenseDown(row),
            EffectType.ResetMagicAttackDown => new EffectResetMagicAttackDown(row),
            EffectType.ResetMagicDefenseDown => new EffectResetMagicDefenseDown(row),
            EffectType.ResetSpeedDown => new EffectResetSpeedDown(row),
            EffectType.ResetHitRateDown => new EffectResetHitRateDown(row),
            EffectType.ResetCriticalRateDown => new EffectResetCriticalRateDown(row),
            EffectType.ResetBlockingRateDown => new EffectResetBlockingRateDown(row),
            EffectType.ResetAddHitRate => new EffectResetAddHitRate(row),
            EffectType.ResetAddCriticalRate => new EffectResetAddCriticalRate(row),
            EffectType.ResetAddBlockingRate => new EffectResetAddBlockingRate(row),
            EffectType.ResetSubHitRate => new EffectResetSubHitRate(row),
            EffectType.ResetSubCriticalRate => new EffectResetSubCriticalRate(row),
            EffectType.ResetSubBlockingRate => new EffectResetSubBlockingRate(row),
            EffectType.ResetAllParameterUps => new EffectResetAllParameterUps(row),
            EffectType.ResetAllParameterDowns => new EffectResetAllParameterDowns(row),
            EffectType.ResetAllAddParameters => new EffectResetAllAddParameters(row),
            EffectType.ResetAllSubParameters => new EffectResetAllSubParameters(row),

            _ => throw new FormatException($"there is no effect type {row.type}."),
        };
    }
}
