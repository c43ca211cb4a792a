namespace Quillmoor.Battle;

/// <summary>Leaves a passive effect on each unit it hits. That takes hold only when the whole skill has run.</summary>
abstract class EffectGrant(EffectModel row, PassiveEffectType passive, GrantTerms terms) : EffectBase(row)
{
    protected override PassiveEffectType? ResistedBy => passive.ResistedBy;

    /// <summary>The state by which that unit would gain from it; null if there is none.</summary>
    public PassiveEffectType? FindReversal(BattleCharacter target) =>
        target.CanReflectionPassiveEffect(passive) ? PassiveEffectType.StateReflection
        : passive == PassiveEffectType.Poison && target.Has(PassiveEffectType.UntiPoison) ? PassiveEffectType.UntiPoison
        : null;

    protected override EffectTargetResult? OnExecute(in EffectArgument argument, BattleCharacter target)
    {
        argument.Context.ReserveEnter(CreatePassiveEffect(argument, target), argument.IsAddEffect);
        return new EffectTargetResult(target.BattleId, EffectResultType.Status);
    }

    /// <summary>An ailment that is going to be sent back must land first, however well its target resists.</summary>
    protected override float Resistance(in EffectArgument argument, BattleCharacter target) =>
        argument.Invoker is not null && target.CanReflectionPassiveEffect(passive) ? 1f : target.GetRegisterPassive(passive);

    PassiveEffectBase CreatePassiveEffect(in EffectArgument argument, BattleCharacter target) => PassiveEffectFactory.Create(
        new PassiveGrant(passive, argument.Invoker, target, terms.DrawTurns(argument.Chance), terms.Amount, argument.IsByPassiveSkill));
}
