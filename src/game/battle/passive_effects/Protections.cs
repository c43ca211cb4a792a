namespace Quillmoor.Battle;

/// <summary>Sends a share of each blow back to the attacker, at least 1. The owner still takes all of it.</summary>
sealed class PassiveEffectReflection(PassiveGrant grant) : PassiveEffectBase(grant)
{
    protected override void OnTakeEffect(in EffectArgument argument, EffectTargetResult hit, List<EffectTargetResult> results)
    {
        if (argument.Invoker is not { } attacker || !hit.IsDamage) return;
        int reflected = Math.Max(1, BattleCalculator.Share(Math.Min(hit.Value, Owner.Hp), Amount));
        bool wasDead = attacker.IsDead;
        attacker.Damage(argument.Context, Invoker, reflected);

        results.Add(new(attacker.BattleId, EffectResultType.Reflection, reflected));
        if (attacker.IsDead && !wasDead) results.Add(new(attacker.BattleId, EffectResultType.Die));
        argument.Context.Announce(Owner, Type);
    }
}

/// <summary>The owner keeps 1 HP through one action of plain damage that would have felled it.</summary>
sealed class PassiveEffectGuts(PassiveGrant grant) : PassiveEffectBase(grant)
{
    protected override void OnTakeEffect(in EffectArgument argument, EffectTargetResult hit, List<EffectTargetResult> results)
    {
        if (hit.ResultType != EffectResultType.Damage || hit.Value < Owner.Hp) return;
        hit.Value = Math.Max(0, Owner.Hp - 1);
        if (hit.Value == 0) hit.Ward = Type;
        argument.Context.ReserveExit(this);
    }
}

/// <summary>The owner gets up again once, with a share of its maximum HP.</summary>
sealed class PassiveEffectUndead(PassiveGrant grant) : PassiveEffectBase(grant)
{
    public override bool IsDeadRemove => false;

    protected override void OnDead(BattleContext context)
    {
        Owner.Revive(BattleCalculator.Share(Owner.MaxHp, Amount));
        RecordExecute(context, EffectResultType.Revive, Owner.Hp);
        context.ReserveExit(this);
    }
}

/// <summary>Heals a share of the maximum HP at the start of each turn.</summary>
sealed class PassiveEffectRegeneration(PassiveGrant grant) : PassiveEffectBase(grant)
{
    protected override void OnTurnStart(BattleContext context)
    {
        var healing = EffectHeal.Heal(Owner, BattleCalculator.Healing(Owner.MaxHp, Amount));
        if (healing.IsDamage)
        {
            HurtOwner(context, healing.Value, healing.ResultType);
            return;
        }
        RecordExecute(context, healing.ResultType, healing.Value);
        Owner.Heal(healing.Value);
    }
}
