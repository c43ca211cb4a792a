namespace Quillmoor.Battle;

/// <summary>Leaves a passive effect on each unit it hits. That takes hold only when the whole skill has run.</summary>
class EffectGrant(EffectModel row, PassiveEffectType passive, TurnRange turns, float amount = 0f) : EffectBase(row)
{
    protected override EffectTargetResult? OnExecute(in EffectArgument argument, BattleCharacter target)
    {
        var grant = new PassiveGrant(passive, argument.Invoker, target, turns.Draw(argument.Chance), amount, argument.IsByPassiveSkill);
        argument.Context.ReserveEnter(PassiveEffectFactory.Create(grant), argument.IsAddEffect);
        return new EffectTargetResult(target.BattleId, EffectResultType.Status);
    }

    /// <summary>An ailment that is going to be sent back must land first, however well its target resists.</summary>
    protected override float Resistance(in EffectArgument argument, BattleCharacter target) =>
        argument.Invoker is not null && target.CanReflectionPassiveEffect(passive) ? 1f : target.GetRegisterPassive(passive);
}

/// <summary>Makes its targets immune. It picks them by lot, and reports no hit.</summary>
sealed class EffectRegister(EffectModel row, PassiveEffectType resistance, TurnRange turns)
    : EffectGrant(row, resistance, turns, amount: 1f)
{
    protected override EffectTargetResult? OnExecute(in EffectArgument argument, BattleCharacter target)
    {
        base.OnExecute(argument, target);
        return null;
    }

    private protected override void Prefer(Lineup targets, BattleCharacter invoker, IBattleChance chance) { }
}
