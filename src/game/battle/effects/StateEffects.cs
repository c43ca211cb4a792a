/*
 * Puts lasting states on units through EffectGrant, which takes the row, the state and the terms
 * of the grant. Three bases differ in how they read those terms from the row: turns with an amount
 * fixed in code, turns with a share, or a change in cast turns. Each sealed class picks a base and
 * names one state, so choosing the base decides how the row's option is read. EffectCommonPassive
 * is also the base of the immunities, which give it an amount of 1.
 */
using static Quillmoor.Battle.PassiveEffectType;

namespace Quillmoor.Battle;

/// <summary>Puts an ailment or a state on its targets. Option: the turns.</summary>
abstract class EffectCommonPassive(EffectModel row, PassiveEffectType passive, float amount = 0f)
    : EffectGrant(row, passive, GrantTerms.Turns(row) with { Amount = amount });

/// <summary>
/// No amount is given, so the default 0 replaces the Amount in the terms built from the row. The
/// row decides the turns, but it cannot give these states a strength.
/// </summary>
sealed class EffectStun(EffectModel row) : EffectCommonPassive(row, Stun);
sealed class EffectMineralization(EffectModel row) : EffectCommonPassive(row, Mineralization);
sealed class EffectFreezing(EffectModel row) : EffectCommonPassive(row, Freezing);
sealed class EffectElectricShock(EffectModel row) : EffectCommonPassive(row, ElectricShock);
sealed class EffectParalysis(EffectModel row) : EffectCommonPassive(row, Paralysis);
sealed class EffectDeath(EffectModel row) : EffectCommonPassive(row, Death);
sealed class EffectPoison(EffectModel row) : EffectCommonPassive(row, Poison);
sealed class EffectBledding(EffectModel row) : EffectCommonPassive(row, Bledding);
sealed class EffectBurn(EffectModel row) : EffectCommonPassive(row, Burn);
/// <summary>
/// Blind passes an amount where its neighbours keep 0. It comes from the constant of the passive
/// effect itself, so the grant and that class share one number.
/// </summary>
sealed class EffectBlind(EffectModel row) : EffectCommonPassive(row, Blind, PassiveEffectBlind.Percent);
sealed class EffectSilence(EffectModel row) : EffectCommonPassive(row, Silence);
sealed class EffectConfusion(EffectModel row) : EffectCommonPassive(row, Confusion);

/// <summary>
/// The class name ends in Passive, but the state is plain BackwardAttack. EffectUtility makes the
/// same link when it shows EffectType.BackwardAttackPassive with the assets of that state.
/// </summary>
sealed class EffectBackwardAttackPassive(EffectModel row) : EffectCommonPassive(row, BackwardAttack);
sealed class EffectGuts(EffectModel row) : EffectCommonPassive(row, Guts);
sealed class EffectSwapAttackParams(EffectModel row) : EffectCommonPassive(row, SwapAttackParams);
sealed class EffectSwapDefenseParams(EffectModel row) : EffectCommonPassive(row, SwapDefenseParams);
sealed class EffectSwapAttackDefense(EffectModel row) : EffectCommonPassive(row, SwapAttackDefense);
sealed class EffectSubstitute(EffectModel row) : EffectCommonPassive(row, Substitute);
sealed class EffectStateReflection(EffectModel row) : EffectCommonPassive(row, StateReflection);
sealed class EffectPiercingState(EffectModel row) : EffectCommonPassive(row, PiercingState);
sealed class EffectHealReverse(EffectModel row) : EffectCommonPassive(row, HealReverse);
sealed class EffectUntiPoison(EffectModel row) : EffectCommonPassive(row, UntiPoison);
sealed class EffectStealth(EffectModel row) : EffectCommonPassive(row, Stealth);
sealed class EffectCopy(EffectModel row) : EffectCommonPassive(row, Copy);

/// <summary>Puts a state of some strength on its targets. Option: the turns, then the share that it heals or sends back.</summary>
abstract class EffectMagnificationPassive(EffectModel row, PassiveEffectType passive)
    : EffectGrant(row, passive, GrantTerms.TurnsAndShare(row));

/// <summary>
/// Unlike the states above, these three take their strength from the row, so two skills can grant
/// the same state with different shares.
/// </summary>
sealed class EffectRegeneration(EffectModel row) : EffectMagnificationPassive(row, Regeneration);
sealed class EffectUndead(EffectModel row) : EffectMagnificationPassive(row, Undead);
sealed class EffectReflection(EffectModel row) : EffectMagnificationPassive(row, Reflection);

/// <summary>Changes the charge that its targets' skills need. Option: by how many turns.</summary>
abstract class EffectSkillCastTurnBase(EffectModel row, PassiveEffectType passive) : EffectGrant(row, passive, GrantTerms.CastTurns(row));

/// <summary>
/// Haste and delay read the row in the same way; the state named here is what tells them apart.
/// </summary>
sealed class EffectSkillHaste(EffectModel row) : EffectSkillCastTurnBase(row, SkillHaste);
sealed class EffectSkillDelay(EffectModel row) : EffectSkillCastTurnBase(row, SkillDelay);
