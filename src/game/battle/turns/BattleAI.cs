namespace Quillmoor.Battle;

public enum BattleAIType { Aggressive, BossAggressive, DamageChallengeBoss }

/// <summary>Decides what a unit does, on either side. Targets are not its business: each effect picks its own.</summary>
interface IBattleAI
{
    BattleMessage Think(BattleContext context, BattleCharacter unit);
}

/// <summary>The table of decision makers. They keep no state, so one of each serves all battles.</summary>
static class BattleAIFactory
{
    static readonly IBattleAI Aggressive = new BattleAIAggressive();
    static readonly IBattleAI BossAggressive = new BattleAIBossAggressive();
    static readonly IBattleAI DamageChallengeBoss = new BattleAIDamageChallengeBoss();

    public static IBattleAI Create(BattleAIType type) => type switch
    {
        BattleAIType.BossAggressive => BossAggressive,
        BattleAIType.DamageChallengeBoss => DamageChallengeBoss,
        _ => Aggressive, // also for a number that names none
    };
}

/// <summary>Uses a skill as soon as it can. If the player has been asked, the answer holds.</summary>
class BattleAIAggressive : IBattleAI
{
    public BattleMessage Think(BattleContext context, BattleCharacter unit)
    {
        bool mayUseSkills = context.IsSkillManual ? context.IsSkillConfirmYes : !SavesSkills(context);
        var skill = mayUseSkills ? DrawReadySkill(context, unit) : null;

        // The skill is drawn even if the player has chosen one, so that asking doesn't change the random numbers that follow.
        if (skill is not null) skill = context.AskedSkill ?? skill;
        return BattleMessage.Use(
            skill?.SkillId ?? (unit.AttacksPhysically ? SkillFactory.NORMAL_ATTACK_SKILL_ID : SkillFactory.NORMAL_MAGIC_ATTACK_SKILL_ID));
    }

    protected virtual bool SavesSkills(BattleContext context) => false;

    /// <summary>The ready skill that a shuffle would put last.</summary>
    static Skill? DrawReadySkill(BattleContext context, BattleCharacter unit)
    {
        (Skill? Skill, int Key) last = (null, 0);
        foreach (var skill in unit.Skills)
        {
            if (!skill.CanUsable() || !skill.CanExecute(context, unit.BattleId, inThink: true)) continue;
            int key = UnitList.DrawShuffleKey(context.Chance);
            if (key >= last.Key) last = (skill, key);
        }
        return last.Skill;
    }
}

/// <summary>Saves its skills for the boss wave.</summary>
sealed class BattleAIBossAggressive : BattleAIAggressive
{
    protected override bool SavesSkills(BattleContext context) => !context.IsBoss;
}

/// <summary>Follows the wave's script, and rests in turns that it doesn't name.</summary>
sealed class BattleAIDamageChallengeBoss : IBattleAI
{
    public BattleMessage Think(BattleContext context, BattleCharacter unit)
    {
        // Scripts count their turns from 1.
        int skillId = context.GetTurnSkillId(context.CurrentWaveId, context.TeamTurn + 1, unit.EnemyIdIndex);
        return skillId == 0 ? BattleMessage.None : new BattleMessage(BattleMessageType.ActiveSkill, skillId);
    }
}
