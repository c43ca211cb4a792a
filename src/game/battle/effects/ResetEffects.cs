/*
 * Takes raises and lowerings of stats off again, by way of EffectCure. The single resets hand it
 * one state, and the resets of a family hand it a list of states, so no class here has logic of
 * its own: the states named in its base call decide what it does. Hit, critical and blocking rates
 * each come in two kinds, Up or Down and Add or Sub, which are separate states and have separate
 * resets.
 */
using static Quillmoor.Battle.PassiveEffectType;

namespace Quillmoor.Battle;

/// <summary>Undoes every raise, or every lowering, of one stat.</summary>
abstract class EffectResetParameterBase(EffectModel row, PassiveEffectType passiveType) : EffectCure(row, passiveType);

/// <summary>
/// This names the state to be taken away, not the direction of the change: the class for AttackUp
/// works on a raise of attack and has nothing to do with AttackDown.
/// </summary>
sealed class EffectResetAttackUp(EffectModel row) : EffectResetParameterBase(row, AttackUp);
sealed class EffectResetDefenseUp(EffectModel row) : EffectResetParameterBase(row, DefenseUp);
sealed class EffectResetMagicAttackUp(EffectModel row) : EffectResetParameterBase(row, MagicAttackUp);
sealed class EffectResetMagicDefenseUp(EffectModel row) : EffectResetParameterBase(row, MagicDefenseUp);
sealed class EffectResetSpeedUp(EffectModel row) : EffectResetParameterBase(row, SpeedUp);
sealed class EffectResetHitRateUp(EffectModel row) : EffectResetParameterBase(row, HitRateUp);
sealed class EffectResetCriticalRateUp(EffectModel row) : EffectResetParameterBase(row, CriticalRateUp);
sealed class EffectResetBlockingRateUp(EffectModel row) : EffectResetParameterBase(row, BlockingRateUp);

sealed class EffectResetAttackDown(EffectModel row) : EffectResetParameterBase(row, AttackDown);
sealed class EffectResetDefenseDown(EffectModel row) : EffectResetParameterBase(row, DefenseDown);
sealed class EffectResetMagicAttackDown(EffectModel row) : EffectResetParameterBase(row, MagicAttackDown);
sealed class EffectResetMagicDefenseDown(EffectModel row) : EffectResetParameterBase(row, MagicDefenseDown);
sealed class EffectResetSpeedDown(EffectModel row) : EffectResetParameterBase(row, SpeedDown);
sealed class EffectResetHitRateDown(EffectModel row) : EffectResetParameterBase(row, HitRateDown);
sealed class EffectResetCriticalRateDown(EffectModel row) : EffectResetParameterBase(row, CriticalRateDown);
sealed class EffectResetBlockingRateDown(EffectModel row) : EffectResetParameterBase(row, BlockingRateDown);

/// <summary>
/// AddHitRate and HitRateUp are shown with the same icon and name, yet they are different states.
/// This class names AddHitRate alone, so it does not ask for HitRateUp to be undone.
/// </summary>
sealed class EffectResetAddHitRate(EffectModel row) : EffectResetParameterBase(row, AddHitRate);
sealed class EffectResetAddCriticalRate(EffectModel row) : EffectResetParameterBase(row, AddCriticalRate);
sealed class EffectResetAddBlockingRate(EffectModel row) : EffectResetParameterBase(row, AddBlockingRate);
sealed class EffectResetSubHitRate(EffectModel row) : EffectResetParameterBase(row, SubHitRate);
sealed class EffectResetSubCriticalRate(EffectModel row) : EffectResetParameterBase(row, SubCriticalRate);
sealed class EffectResetSubBlockingRate(EffectModel row) : EffectResetParameterBase(row, SubBlockingRate);

/// <summary>Undoes a whole family of them.</summary>
abstract class EffectResetAllParametersBase(EffectModel row, params PassiveEffectType[] passiveTypes) : EffectCure(row, passiveTypes);

/// <summary>
/// The params array gathers the eight Up states into one cure. The three Add states are not among
/// them, so a unit with AttackUp and AddHitRate needs this effect for the first and the Add reset
/// for the second. A new Up state must be added here by hand, as nothing collects them.
/// </summary>
sealed class EffectResetAllParameterUps(EffectModel row) : EffectResetAllParametersBase(
    row, AttackUp, DefenseUp, MagicAttackUp, MagicDefenseUp, SpeedUp, HitRateUp, CriticalRateUp, BlockingRateUp);
/// <summary>
/// The mirror of the list above, state for state; the Sub states have their own reset below.
/// </summary>
sealed class EffectResetAllParameterDowns(EffectModel row) : EffectResetAllParametersBase(
    row, AttackDown, DefenseDown, MagicAttackDown, MagicDefenseDown, SpeedDown, HitRateDown, CriticalRateDown, BlockingRateDown);
sealed class EffectResetAllAddParameters(EffectModel row) : EffectResetAllParametersBase(row, AddHitRate, AddCriticalRate, AddBlockingRate);
sealed class EffectResetAllSubParameters(EffectModel row) : EffectResetAllParametersBase(row, SubHitRate, SubCriticalRate, SubBlockingRate);
