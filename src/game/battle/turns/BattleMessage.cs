namespace Quillmoor.Battle;

public enum BattleMessageType
{
    /// <summary>The unit does nothing.</summary>
    None,

    /// <summary>It uses one of its own skills, or a common attack.</summary>
    Skill,

    /// <summary>It casts its passive skill.</summary>
    PassiveSkill,

    /// <summary>It casts any skill of the master table, charged or not.</summary>
    ActiveSkill,
}

/// <summary>What a unit means to do with its turn. Its ailments get a say before it happens.</summary>
public readonly record struct BattleMessage(BattleMessageType MessageType, int SkillId = 0)
{
    public static BattleMessage None => default;

    public bool IsSkill => MessageType == BattleMessageType.Skill;

    public static BattleMessage Use(int skillId) => new(BattleMessageType.Skill, skillId);
}
