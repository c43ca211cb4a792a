namespace Quillmoor.Battle;

/// <summary>How skills charge: in quests after each action of their owner, in PvP and the arena after each team turn.</summary>
sealed class SkillCharging(BattleContext context)
{
    public void StartTeamTurn()
    {
        foreach (var unit in context.IsSkillRecastByTurn ? context.AllParties : context.Field)
            foreach (var skill in unit.Skills) skill.ResetAdvancedFlag();
    }

    public void AfterAction(BattleCharacter unit, Skill used)
    {
        unit.LastSkill = used;
        if (!context.IsSkillRecastByTurn) Charge(unit);
    }

    public void EndTeamTurn()
    {
        if (!context.IsSkillRecastByTurn) return;
        foreach (var unit in context.AllParties)
        {
            if (!context.Field.Contains(unit)) unit.LastSkill = null;
            Charge(unit);
        }
    }

    /// <summary>The skill that was used last rests until its owner has done something else.</summary>
    static void Charge(BattleCharacter unit)
    {
        if (unit.IsDead) return;
        foreach (var skill in unit.Skills)
            if (!skill.CanUsable() && skill.SkillId != unit.LastSkill?.SkillId) skill.NextTurn();
    }
}
