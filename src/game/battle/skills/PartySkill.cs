namespace Quillmoor.Battle;

/// <summary>A skill that a wave or an arena casts for the enemy side as a whole.</summary>
public sealed class PartySkill(int skillId, IReadOnlyList<IEffect> effects)
{
    public int SkillId => skillId;

    public PartySkillResult Execute(BattleContext context)
    {
        var results = new List<EffectResult>(effects.Count);
        EffectBase.ExecuteAll(effects, new EffectArgument(context, BattleSide.Enemy, Invoker: null), results);
        return new PartySkillResult(this, results);
    }
}

/// <summary>Makes party skills of their master rows.</summary>
public static class PartySkillFactory
{
    /// <summary>Null for an unknown skill.</summary>
    public static PartySkill? Create(Rulebook rules, int skillId) =>
        rules.FindSkill(skillId) is { } row ? new PartySkill(skillId, rules.EffectsOf(row)) : null;
}
