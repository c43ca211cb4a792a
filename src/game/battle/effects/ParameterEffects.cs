/*
 * Ties each change of a stat or rate to the passive effect that it leaves, and reads turns and
 * strength from the row's option during construction. The classes add no steps of their own:
 * EffectFactory makes one by type, EffectBase picks targets and rolls to hit, and EffectGrant
 * reserves the passive effect. The families differ in the unit of their amount: ups, downs and
 * boosts hand on whole percentages, adds and subs the plain fraction. Bare names such as AttackUp
 * are members of PassiveEffectType, which the static using brings in.
 */
using static Quillmoor.Battle.PassiveEffectType;

namespace Quillmoor.Battle;

/// <summary>Raises a stat. Option: the turns, then the share of the stat.</summary>
abstract class EffectParameterUpBase(EffectModel row, PassiveEffectType passive)
    : EffectGrant(row, passive, GrantTerms.TurnsAndPercent(row));

/// <summary>
/// Finer shares are lost in rounding to whole percentages: 0.004 becomes 0.4 and then 0, so the
/// effect is still granted, but with an amount of 0.
/// </summary>
sealed class EffectAttackUp(EffectModel row) : EffectParameterUpBase(row, AttackUp);
sealed class EffectDefenseUp(EffectModel row) : EffectParameterUpBase(row, DefenseUp);
sealed class EffectMagicAttackUp(EffectModel row) : EffectParameterUpBase(row, MagicAttackUp);
sealed class EffectMagicDefenseUp(EffectModel row) : EffectParameterUpBase(row, MagicDefenseUp);
sealed class EffectSpeedUp(EffectModel row) : EffectParameterUpBase(row, SpeedUp);
sealed class EffectHitRateUp(EffectModel row) : EffectParameterUpBase(row, HitRateUp);
sealed class EffectCriticalRateUp(EffectModel row) : EffectParameterUpBase(row, CriticalRateUp);
sealed class EffectBlockingRateUp(EffectModel row) : EffectParameterUpBase(row, BlockingRateUp);

/// <summary>Lowers a stat. Option: the turns, then the share of the stat.</summary>
abstract class EffectParameterDownBase(EffectModel row, PassiveEffectType passive)
    : EffectGrant(row, passive, GrantTerms.TurnsAndPercent(row));

/// <summary>
/// The share is written as a positive number here too, since ReadAmount refuses negative ones: 0.25
/// becomes 25. Only the passive type says that the stat goes down.
/// </summary>
sealed class EffectAttackDown(EffectModel row) : EffectParameterDownBase(row, AttackDown);
sealed class EffectDefenseDown(EffectModel row) : EffectParameterDownBase(row, DefenseDown);
sealed class EffectMagicAttackDown(EffectModel row) : EffectParameterDownBase(row, MagicAttackDown);
sealed class EffectMagicDefenseDown(EffectModel row) : EffectParameterDownBase(row, MagicDefenseDown);
sealed class EffectSpeedDown(EffectModel row) : EffectParameterDownBase(row, SpeedDown);
sealed class EffectHitRateDown(EffectModel row) : EffectParameterDownBase(row, HitRateDown);
sealed class EffectCriticalRateDown(EffectModel row) : EffectParameterDownBase(row, CriticalRateDown);
sealed class EffectBlockingRateDown(EffectModel row) : EffectParameterDownBase(row, BlockingRateDown);

/// <summary>Raises a stat further with each turn. Option: the turns, then the share for each of them.</summary>
abstract class EffectParameterBoostBase(EffectModel row, PassiveEffectType passive)
    : EffectGrant(row, passive, GrantTerms.TurnsAndPercent(row));

/// <summary>
/// The amount handed on is that of a single turn: 0.1 becomes 10, and nothing here multiplies it by
/// the turns.
/// </summary>
sealed class EffectAttackBoost(EffectModel row) : EffectParameterBoostBase(row, AttackBoost);
sealed class EffectDefenseBoost(EffectModel row) : EffectParameterBoostBase(row, DefenseBoost);
sealed class EffectMagicAttackBoost(EffectModel row) : EffectParameterBoostBase(row, MagicAttackBoost);
sealed class EffectMagicDefenseBoost(EffectModel row) : EffectParameterBoostBase(row, MagicDefenseBoost);
sealed class EffectSpeedBoost(EffectModel row) : EffectParameterBoostBase(row, SpeedBoost);

/// <summary>Adds to a rate. Option: the turns, then how much, where 1 is certain.</summary>
abstract class EffectAddParameterBase(EffectModel row, PassiveEffectType passive)
    : EffectGrant(row, passive, GrantTerms.TurnsAndShare(row));

/// <summary>
/// These amounts are neither scaled nor rounded, so 0.125 stays 0.125. Reading them with
/// TurnsAndPercent would make them a hundred times as large.
/// </summary>
sealed class EffectAddHitRate(EffectModel row) : EffectAddParameterBase(row, AddHitRate);
sealed class EffectAddCriticalRate(EffectModel row) : EffectAddParameterBase(row, AddCriticalRate);
sealed class EffectAddBlockingRate(EffectModel row) : EffectAddParameterBase(row, AddBlockingRate);

/// <summary>Takes from a rate. Option: the turns, then how much, where 1 is certain.</summary>
abstract class EffectSubParameterBase(EffectModel row, PassiveEffectType passive)
    : EffectGrant(row, passive, GrantTerms.TurnsAndShare(row));

/// <summary>
/// As with the downs, the option holds a positive number; "2_4_-0.1" throws when the effect is
/// made.
/// </summary>
sealed class EffectSubHitRate(EffectModel row) : EffectSubParameterBase(row, SubHitRate);
sealed class EffectSubCriticalRate(EffectModel row) : EffectSubParameterBase(row, SubCriticalRate);
sealed class EffectSubBlockingRate(EffectModel row) : EffectSubParameterBase(row, SubBlockingRate);
