namespace Quillmoor.Battle;

/// <summary>Makes skills of their master rows, and knows the four that every monster has.</summary>
public static class SkillFactory
{
    public const int NORMAL_ATTACK_SKILL_ID = 1;
    public const int NORMAL_MAGIC_ATTACK_SKILL_ID = 2;
    public const int CONFUSED_ATTACK_SKILL_ID = 3;
    public const int CONFUSED_MAGIC_ATTACK_SKILL_ID = 4;

    const int DEFAULT_SKILL_LEVEL = 1;
    const int DEFAULT_FIXED_CAST_TURN = 0;

    /// <summary>The common attacks: they belong to no unit and never charge. Who gets a cut-in is up to the battle's screen.</summary>
    public static IReadOnlyList<int> DO_NOT_SHOW_CUTIN_SKILL_ID_LIST { get; } =
        [NORMAL_ATTACK_SKILL_ID, NORMAL_MAGIC_ATTACK_SKILL_ID, CONFUSED_ATTACK_SKILL_ID, CONFUSED_MAGIC_ATTACK_SKILL_ID];

    public static bool IsCommonAttack(int skillId) => skillId is >= NORMAL_ATTACK_SKILL_ID and <= CONFUSED_MAGIC_ATTACK_SKILL_ID;

    /// <summary>Null for an unknown skill.</summary>
    public static Skill? Create(
        Rulebook rules, int skillId, int skillLevel = DEFAULT_SKILL_LEVEL, int fixedCastTurn = DEFAULT_FIXED_CAST_TURN) =>
        rules.FindSkill(skillId) is { } row
            ? new Skill(skillId, fixedCastTurn != 0 ? fixedCastTurn : row.CastTimeAt(skillLevel), rules.EffectsOf(row))
            : null;
}
