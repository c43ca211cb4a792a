namespace Quillmoor.Battle;

public enum ResultType { Skill, Passive, PartySkill, PartyChange, SpecialBuff }

public enum PassiveResultTiming { Enter, Execute, Exit, Enhance }

/// <summary>One event of a battle, for the screen, the log and the replay to tell afterwards.</summary>
public interface IResult
{
    ResultType Type { get; }
    IReadOnlyList<EffectResult> EffectResults { get; }
}

/// <summary>A unit used a skill or its common attack: one entry for each effect, then those for a miss and for its star.</summary>
public sealed record SkillResult(int OwnerBattleId, Skill Skill, IReadOnlyList<EffectResult> EffectResults) : IResult
{
    public ResultType Type => ResultType.Skill;
    public string StarIconAssetName => Skill.Star?.iconAssetName ?? "";
}

/// <summary>
/// A passive effect came, acted, was renewed or left. <c>IsAddEffect</c>: a star brought it. <c>IsEventBonus</c>: it is a stat that an
/// event's gift has raised further.
/// </summary>
public sealed record PassiveResult(
    int OwnerBattleId, PassiveEffectType PassiveEffectType, PassiveResultTiming Timing,
    IReadOnlyList<EffectResult> EffectResults, bool IsAddEffect = false, bool IsEventBonus = false) : IResult
{
    public ResultType Type => ResultType.Passive;
}

/// <summary>A wave or an arena cast its party skill.</summary>
public sealed record PartySkillResult(PartySkill PartySkill, IReadOnlyList<EffectResult> EffectResults) : IResult
{
    public ResultType Type => ResultType.PartySkill;
}

/// <summary>The player's party got an event's special buff.</summary>
public sealed record SpecialBuffSkillResult(SpecialBuffSkill SpecialBuffSkill, IReadOnlyList<EffectResult> EffectResults) : IResult
{
    public ResultType Type => ResultType.SpecialBuff;
}

/// <summary>Another party or wave took the field. It is queued by the code that runs the battle, never by the rules.</summary>
public sealed record PartyChangeResult(BattleSide BattleSide, int ChangePartyNumber, bool IsOutputLog = false) : IResult
{
    public ResultType Type => ResultType.PartyChange;
    public IReadOnlyList<EffectResult> EffectResults => [];
}
