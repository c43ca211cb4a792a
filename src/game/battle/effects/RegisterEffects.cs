/*
 * Grants immunities in battle. Each sealed class binds one state of PassiveEffectType to the
 * shared base, which passes it on to EffectCommonPassive with an amount of 1 in place of the
 * default 0. On execution the inherited code does its work on the target, then its result is
 * dropped and null returned in its place. The classes differ in nothing but the state they name,
 * so a change to the base reaches them all.
 */
using static Quillmoor.Battle.PassiveEffectType;

namespace Quillmoor.Battle;

/// <summary>Makes its targets immune. It picks them by lot, and reports no hit. Option: the turns.</summary>
abstract class EffectCommonRegister(EffectModel row, PassiveEffectType resistance) : EffectCommonPassive(row, resistance, amount: 1f)
{
    protected override EffectTargetResult? OnExecute(in EffectArgument argument, BattleCharacter target)
    {
        // The call has to stay although its result is thrown away: the inherited work on the
        // target happens in it, and null by itself would do nothing to the target.
        base.OnExecute(argument, target);
        return null;
    }

    /// <summary>
    /// With an empty body the list keeps the order it came in, so neither the invoker nor chance
    /// moves a target forward here.
    /// </summary>
    private protected override void Prefer(UnitList targets, BattleCharacter invoker, IBattleChance chance) { }
}

/// <summary>
/// The bare state name resolves through the static using above, so a new immunity needs a member in
/// PassiveEffectType before it can have a class here.
/// </summary>
sealed class EffectRegisterStun(EffectModel row) : EffectCommonRegister(row, RegisterStun);
sealed class EffectRegisterMineralization(EffectModel row) : EffectCommonRegister(row, RegisterMineralization);
sealed class EffectRegisterFreezing(EffectModel row) : EffectCommonRegister(row, RegisterFreezing);
sealed class EffectRegisterElectricShock(EffectModel row) : EffectCommonRegister(row, RegisterElectricShock);
sealed class EffectRegisterParalysis(EffectModel row) : EffectCommonRegister(row, RegisterParalysis);
sealed class EffectRegisterDeath(EffectModel row) : EffectCommonRegister(row, RegisterDeath);
sealed class EffectRegisterPoison(EffectModel row) : EffectCommonRegister(row, RegisterPoison);
sealed class EffectRegisterBledding(EffectModel row) : EffectCommonRegister(row, RegisterBledding);
sealed class EffectRegisterBurn(EffectModel row) : EffectCommonRegister(row, RegisterBurn);
sealed class EffectRegisterBlind(EffectModel row) : EffectCommonRegister(row, RegisterBlind);
sealed class EffectRegisterSilence(EffectModel row) : EffectCommonRegister(row, RegisterSilence);
sealed class EffectRegisterPhysicalDamage(EffectModel row) : EffectCommonRegister(row, RegisterPhysicalDamage);
sealed class EffectRegisterMagicDamage(EffectModel row) : EffectCommonRegister(row, RegisterMagicDamage);
sealed class EffectRegisterConfusion(EffectModel row) : EffectCommonRegister(row, RegisterConfusion);
sealed class EffectRegisterSwapAttackParams(EffectModel row) : EffectCommonRegister(row, RegisterSwapAttackParams);
sealed class EffectRegisterSwapDefenseParams(EffectModel row) : EffectCommonRegister(row, RegisterSwapDefenseParams);
sealed class EffectRegisterSwapAttackDefense(EffectModel row) : EffectCommonRegister(row, RegisterSwapAttackDefense);
