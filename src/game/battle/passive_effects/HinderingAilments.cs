namespace Quillmoor.Battle;

/// <summary>The owner loses every action.</summary>
class PassiveEffectStun(PassiveGrant grant) : PassiveEffectBase(grant)
{
    public override BattleMessage Action(BattleContext context, BattleMessage message)
    {
        // A unit that has just fallen to poison isn't told to be stunned as well.
        if (!Owner.IsDead) RecordExecute(context, EffectResultType.Status);
        return BattleMessage.None;
    }
}

/// <summary>Ice or stone: the owner loses its actions and all its other effects, but plain damage doesn't reach it.</summary>
sealed class PassiveEffectEncasement(PassiveGrant grant) : PassiveEffectStun(grant)
{
    public override void TakeEffect(in EffectArgument argument, EffectTargetResult hit, List<EffectTargetResult> results)
    {
        if (hit.ResultType == EffectResultType.Damage) hit.Value = 0;
    }

    protected override void OnEnter(BattleContext context)
    {
        foreach (var other in Owner.PassiveEffects) context.ReserveExit(other);
    }
}

/// <summary>The owner loses an action in which it tries anything but its normal attack.</summary>
sealed class PassiveEffectSilence(PassiveGrant grant) : PassiveEffectStun(grant)
{
    public override BattleMessage Action(BattleContext context, BattleMessage message) =>
        !message.IsSkill || message.SkillId is SkillFactory.NORMAL_ATTACK_SKILL_ID or SkillFactory.NORMAL_MAGIC_ATTACK_SKILL_ID
            ? message
            : base.Action(context, message);
}

/// <summary>Whatever the owner meant to use, it lashes out at friend and foe.</summary>
sealed class PassiveEffectConfusion(PassiveGrant grant) : PassiveEffectBase(grant)
{
    public override BattleMessage Action(BattleContext context, BattleMessage message) =>
        (message.IsSkill, (CommonAttackType)Owner.MonsterModel.commonAttackType) switch
        {
            (true, CommonAttackType.Physical) => BattleMessage.Use(SkillFactory.CONFUSED_ATTACK_SKILL_ID),
            (true, CommonAttackType.Magic) => BattleMessage.Use(SkillFactory.CONFUSED_MAGIC_ATTACK_SKILL_ID),
            _ => message,
        };
}

/// <summary>The owner hits less often. It is a lowered hit rate that doesn't stack.</summary>
sealed class PassiveEffectBlind(PassiveGrant grant) : PassiveEffectMagnification(grant, BattleStat.HitRate, Direction.Down)
{
    public const int Percent = 50;

    public override bool CanDuplicated => false;
}
