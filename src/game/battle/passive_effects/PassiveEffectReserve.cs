namespace Quillmoor.Battle;

/// <summary>A passive effect that waits to come or go: that happens at fixed points of a turn, never within a skill.</summary>
public readonly record struct PassiveEffectReserve(
    PassiveEffectReserve.ReserveType Type, PassiveEffectBase PassiveEffect, bool IsAddEffect = false)
{
    public enum ReserveType { Enter, Exit }

    public void Redeem(BattleContext context)
    {
        var effect = PassiveEffect;
        if (Type == ReserveType.Exit)
        {
            effect.Owner.CurePassiveEffect(context, effect);
        }
        else if (effect.Invoker is { } invoker && effect.Owner.CanReflectionPassiveEffect(effect.Type))
        {
            SendBack(context, effect, invoker);
        }
        else
        {
            effect.IsAddEffect = IsAddEffect;
            effect.Owner.TakePassiveEffect(context, effect);
        }
    }

    /// <summary>If the invoker has fallen or resists at all, the ailment lands on nobody.</summary>
    static void SendBack(BattleContext context, PassiveEffectBase ailment, BattleCharacter invoker)
    {
        if (invoker.IsDead || invoker.GetRegisterPassive(ailment.Type) < 1f) return;
        context.Announce(ailment.Owner, PassiveEffectType.StateReflection);
        ailment.SetOwner(invoker);
        invoker.TakePassiveEffect(context, ailment);
    }
}
