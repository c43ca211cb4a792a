namespace Quillmoor.Battle;

/// <summary>The owner takes over the buffs, debuffs, resistances and most states of each unit it fells.</summary>
sealed class PassiveEffectCopy(PassiveGrant grant) : PassiveEffectBase(grant)
{
    protected override void OnKill(BattleContext context, BattleCharacter victim)
    {
        if (victim.PassiveEffects.Exists(static effect => effect.CanBeCopied)) context.Announce(Owner, Type);
        foreach (var effect in victim.PassiveEffects)
            if (effect.CanBeCopied) context.ReserveEnter(effect.CopyFor(Owner));
    }
}
