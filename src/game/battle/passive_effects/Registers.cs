/*
 * Gives each resistance a type of its own and nothing more. The classes share one path: the grant
 * goes through PassiveEffectRegister to PassiveEffectState, which answers CanBeCopied with true
 * for all of them. None overrides a hook, so holding one acts on nothing until another rule finds
 * it on the unit and reads its amount.
 */
namespace Quillmoor.Battle;

/// <summary>A resistance: its amount comes off the chance that an ailment, a swap or a kind of damage reaches the owner.</summary>
abstract class PassiveEffectRegister(PassiveGrant grant) : PassiveEffectState(grant, canBeCopied: true);

sealed class PassiveEffectRegisterStun(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterMineralization(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterFreezing(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterElectricShock(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterParalysis(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterDeath(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterPoison(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterBledding(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterBurn(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterBlind(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterSilence(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterPhysicalDamage(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterMagicDamage(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterConfusion(PassiveGrant grant) : PassiveEffectRegister(grant);
/// <summary>
/// These three swap resistances can be copied, while the swap states of the matching names in
/// States.cs are declared with canBeCopied false. Changing the flag in PassiveEffectRegister would
/// alter every resistance at once.
/// </summary>
sealed class PassiveEffectRegisterSwapAttackParams(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterSwapDefenseParams(PassiveGrant grant) : PassiveEffectRegister(grant);
sealed class PassiveEffectRegisterSwapAttackDefense(PassiveGrant grant) : PassiveEffectRegister(grant);
