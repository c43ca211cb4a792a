namespace Quillmoor.Battle;

/// <summary>The owner can use no skill of its own. Unless an ailment says otherwise, it loses every action.</summary>
abstract class PassiveEffectHindrance(PassiveGrant grant) : PassiveEffectBase(grant)
{
    protected override BattleMessage OnAction(BattleContext context, BattleMessage message)
    {
        // A unit that has just fallen to poison isn't told to be stunned as well.
        if (!Owner.IsDead) RecordExecute(context, EffectResultType.Status);
        return BattleMessage.None;
    }
}

sealed class PassiveEffectStun(PassiveGrant grant) : PassiveEffectHindrance(grant);
sealed class PassiveEffectElectricShock(PassiveGrant grant) : PassiveEffectHindrance(grant);
sealed class PassiveEffectParalysis(PassiveGrant grant) : PassiveEffectHindrance(grant);

/// <summary>Ice or stone: the owner loses its actions and all its other effects, but plain damage doesn't reach it.</summary>
abstract class PassiveEffectEncasement(PassiveGrant grant) : PassiveEffectHindrance(grant)
{
    protected override void OnTakeEffect(in EffectArgument argument, EffectTargetResult hit, List<EffectTargetResult> results)
    {
        if (hit.ResultType == EffectResultType.Damage) hit.Value = 0;
    }

    protected override void OnEnter(BattleContext context)
    {
        foreach (var other in Owner.PassiveEffects) context.ReserveExit(other);
    }
}

sealed class PassiveEffectFreezing(PassiveGrant grant) : PassiveEffectEncasement(grant);
sealed class PassiveEffectMineralization(PassiveGrant grant) : PassiveEffectEncasement(grant);

/// <summary>The owner loses an action in which it tries anything but its normal attack.</summary>
sealed class PassiveEffectSilence(PassiveGrant grant) : PassiveEffectHindrance(grant)
{
    protected override BattleMessage OnAction(BattleContext context, BattleMessage message) =>
        !message.IsSkill || message.SkillId is SkillFactory.NORMAL_ATTACK_SKILL_ID or SkillFactory.NORMAL_MAGIC_ATTACK_SKILL_ID
            ? message
            : base.OnAction(context, message);
}

/// <summary>Whatever the owner meant to use, it lashes out at friend and foe.</summary>
sealed class PassiveEffectConfusion(PassiveGrant grant) : PassiveEffectHindrance(grant)
{
    protected override BattleMessage OnAction(BattleContext context, BattleMessage message) =>
        (message.IsSkill, Owner.MonsterModel.commonAttackType) switch
        {
            (true, CommonAttackType.Physical) => BattleMessage.Use(SkillFactory.CONFUSED_ATTACK_SKILL_ID),
            (true, CommonAttackType.Magic) => BattleMessage.Use(SkillFactory.CONFUSED_MAGIC_ATTACK_SKILL_ID),
            (false, _) => message,
        };
}

/// <summary>The owner hits less often. It is a lowered hit rate that doesn't stack.</summary>
sealed class PassiveEffectBlind(PassiveGrant grant) : PassiveEffectDown(grant, BattleStat.HitRate)
{
    public const int Percent = 50;

    public override bool CanDuplicated => false;
}
