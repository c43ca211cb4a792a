namespace Quillmoor.Battle;

public enum BattleAIType
{
    /// <summary>Uses a skill as soon as it can.</summary>
    Aggressive,

    /// <summary>Saves its skills for the boss wave.</summary>
    BossAggressive,

    /// <summary>Follows the wave's script, and rests in turns that it doesn't name.</summary>
    DamageChallengeBoss,
}

/// <summary>Decides what a unit does, on either side. Targets are not its business: each effect picks its own.</summary>
static class BattleAI
{
    public static BattleMessage Think(BattleContext context, BattleCharacter unit)
    {
        if (unit.AIType == BattleAIType.DamageChallengeBoss) return FollowScript(context, unit);

        bool savesSkills = unit.AIType == BattleAIType.BossAggressive && !context.IsBoss;
        bool mayUseSkills = context.IsSkillManual ? context.IsSkillConfirmYes : !savesSkills;
        var skill = mayUseSkills ? DrawReadySkill(context, unit) : null;
        return BattleMessage.Use(
            skill?.SkillId ?? (unit.AttacksPhysically ? SkillFactory.NORMAL_ATTACK_SKILL_ID : SkillFactory.NORMAL_MAGIC_ATTACK_SKILL_ID));
    }

    /// <summary>The ready skill that a shuffle would put last.</summary>
    static Skill? DrawReadySkill(BattleContext context, BattleCharacter unit)
    {
        (Skill? Skill, int Key) last = (null, 0);
        foreach (var skill in unit.Skills)
        {
            if (!skill.CanUsable() || !skill.CanExecute(context, unit.BattleId, inThink: true)) continue;
            int key = Lineup.DrawShuffleKey(context.Chance);
            if (key >= last.Key) last = (skill, key);
        }
        return last.Skill;
    }

    static BattleMessage FollowScript(BattleContext context, BattleCharacter unit)
    {
        // Scripts count their turns from 1.
        int skillId = context.GetTurnSkillId(context.CurrentWaveId, context.TeamTurn + 1, unit.EnemyIdIndex);
        return skillId == 0 ? BattleMessage.None : new BattleMessage(BattleMessageType.ActiveSkill, skillId);
    }
}
