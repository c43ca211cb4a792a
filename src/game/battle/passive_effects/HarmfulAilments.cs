namespace Quillmoor.Battle;

/// <summary>Costs a tenth of the maximum HP at the start of each turn.</summary>
class PassiveEffectWound(PassiveGrant grant) : PassiveEffectBase(grant)
{
    public override void TurnStart(BattleContext context) => HurtOwner(context, Math.Max(1, Owner.MaxHp / 10));
}

/// <summary>A wound that anti-poison can feed on.</summary>
sealed class PassiveEffectPoison(PassiveGrant grant) : PassiveEffectWound(grant)
{
    protected override void OnEnhance(PassiveEffectBase newcomer)
    {
        base.OnEnhance(newcomer);
        if (!Owner.Has(PassiveEffectType.UntiPoison)) return;

        // Anti-poison takes only a poison that came after it, and a new dose counts as such.
        Owner.PassiveEffects.Remove(this);
        Owner.PassiveEffects.Add(this);
    }
}

/// <summary>A countdown: the owner falls at the start of its last turn. A second one makes the next turn the last.</summary>
sealed class PassiveEffectDeath(PassiveGrant grant) : PassiveEffectBase(grant)
{
    public override void TurnStart(BattleContext context)
    {
        if (RemainingTurn <= 1) HurtOwner(context, Owner.Hp);
    }

    protected override void OnEnhance(PassiveEffectBase newcomer) => RemainingTurn = 1;
}
