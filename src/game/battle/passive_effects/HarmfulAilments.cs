namespace Quillmoor.Battle;

/// <summary>Costs a tenth of the maximum HP at the start of each turn.</summary>
abstract class PassiveEffectWound(PassiveGrant grant) : PassiveEffectBase(grant)
{
    protected override void OnTurnStart(BattleContext context) => HurtOwner(context, Math.Max(1, Owner.MaxHp / 10));
}

sealed class PassiveEffectBledding(PassiveGrant grant) : PassiveEffectWound(grant);
sealed class PassiveEffectBurn(PassiveGrant grant) : PassiveEffectWound(grant);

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
    protected override void OnTurnStart(BattleContext context)
    {
        if (RemainingTurn <= 1) ExecuteDeath(context);
    }

    protected override void OnEnhance(PassiveEffectBase newcomer) => RemainingTurn = 1;

    /// <summary>A quest's next wave starts without it; in PvP and the arena it runs on.</summary>
    protected override void OnBattleEnd(BattleContext context)
    {
        if (!context.IsSkillRecastByTurn) context.ReserveExit(this);
    }

    void ExecuteDeath(BattleContext context) => HurtOwner(context, Owner.Hp);
}
