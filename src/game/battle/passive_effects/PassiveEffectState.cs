namespace Quillmoor.Battle;

/// <summary>A state or resistance that does nothing by itself: the rule it belongs to asks the unit whether it has it.</summary>
sealed class PassiveEffectState(PassiveGrant grant, bool canBeCopied) : PassiveEffectBase(grant)
{
    public override bool CanBeCopied => canBeCopied;
}
