/*
 * Holds effects that matter by being present on a unit. PassiveEffectState passes the grant to the
 * base class and leaves its hooks alone, so a subclass adds just its type and whether it can be
 * copied.
 */
namespace Quillmoor.Battle;

/// <summary>A state that does nothing by itself: the rule it belongs to asks the unit whether it has it.</summary>
abstract class PassiveEffectState(PassiveGrant grant, bool canBeCopied) : PassiveEffectBase(grant)
{
    public override bool CanBeCopied => canBeCopied;
}

sealed class PassiveEffectBackwardAttack(PassiveGrant grant) : PassiveEffectState(grant, canBeCopied: true);
sealed class PassiveEffectSubstitute(PassiveGrant grant) : PassiveEffectState(grant, canBeCopied: true);
sealed class PassiveEffectStateReflection(PassiveGrant grant) : PassiveEffectState(grant, canBeCopied: true);
sealed class PassiveEffectStealth(PassiveGrant grant) : PassiveEffectState(grant, canBeCopied: true);
/// <summary>
/// From here on the states refuse to be copied, unlike the four above. The flag is a constant of
/// the class, so two instances of one class can't differ.
/// </summary>
sealed class PassiveEffectSwapAttackParams(PassiveGrant grant) : PassiveEffectState(grant, canBeCopied: false);
sealed class PassiveEffectSwapDefenseParams(PassiveGrant grant) : PassiveEffectState(grant, canBeCopied: false);
sealed class PassiveEffectSwapAttackDefense(PassiveGrant grant) : PassiveEffectState(grant, canBeCopied: false);
sealed class PassiveEffectPiercingState(PassiveGrant grant) : PassiveEffectState(grant, canBeCopied: false);
sealed class PassiveEffectHealReverse(PassiveGrant grant) : PassiveEffectState(grant, canBeCopied: false);
