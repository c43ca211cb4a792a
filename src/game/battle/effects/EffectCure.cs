namespace Quillmoor.Battle;

/// <summary>Takes all passive effects of some types off a unit, type by type. It reaches frozen and petrified units too.</summary>
sealed class EffectCure(EffectModel row, PassiveEffectType[] types) : EffectBase(row)
{
    public override bool CanExecute(BattleCharacter target) => !target.IsDead && target.HasAny(types);

    protected override EffectTargetResult OnExecute(in EffectArgument argument, BattleCharacter target)
    {
        foreach (var type in types)
            foreach (var effect in target.PassiveEffects)
                if (effect.Type == type) argument.Context.ReserveExit(effect);
        return new EffectTargetResult(target.BattleId, EffectResultType.Status);
    }
}
