namespace Quillmoor.Battle;

/// <summary>Raises a stat, and again after each turn that it has seen from the start. It takes all of that away when it leaves.</summary>
abstract class PassiveEffectBoost(PassiveGrant grant, BattleStat stat) : PassiveEffectBase(grant)
{
    int startMagnification = (int)grant.Amount;
    int sumMagnification;
    bool isBoostEnable;

    public override bool CanDuplicated => true;

    /// <summary>Only an event's gift comes from nobody and yet stays when its owner falls.</summary>
    bool IsEventBonus => Invoker is null && IsByPassiveSkill;

    /// <summary>The heir starts with all that the boost has gained so far.</summary>
    public override PassiveEffectBase CopyFor(BattleCharacter heir)
    {
        var copy = (PassiveEffectBoost)base.CopyFor(heir);
        copy.startMagnification = sumMagnification;
        return copy;
    }

    protected override void OnEnter(BattleContext context) => Raise(startMagnification);

    protected override void OnTurnStart(BattleContext context) => isBoostEnable = true;

    protected override void OnTurnEnd(BattleContext context)
    {
        if (!isBoostEnable) return;
        Raise((int)Amount);
        context.Announce(Owner, Type, IsEventBonus);
    }

    protected override void OnExit() => Raise(-sumMagnification);

    void Raise(int percent)
    {
        sumMagnification += percent;
        Owner.CorrectionParameter.Magnification(stat) += percent;
    }
}

sealed class PassiveEffectAttackBoost(PassiveGrant grant) : PassiveEffectBoost(grant, BattleStat.Attack);
sealed class PassiveEffectDefenseBoost(PassiveGrant grant) : PassiveEffectBoost(grant, BattleStat.Defense);
sealed class PassiveEffectMagicAttackBoost(PassiveGrant grant) : PassiveEffectBoost(grant, BattleStat.MagicAttack);
sealed class PassiveEffectMagicDefenseBoost(PassiveGrant grant) : PassiveEffectBoost(grant, BattleStat.MagicDefense);
sealed class PassiveEffectSpeedBoost(PassiveGrant grant) : PassiveEffectBoost(grant, BattleStat.Speed);
