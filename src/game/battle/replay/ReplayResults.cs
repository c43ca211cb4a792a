namespace Quillmoor.Battle;

/// <summary>The tag in front of each result. Mind that the last two stand the other way round in <see cref="ResultType"/>.</summary>
public enum ReplayResultType { Skill, Passive, PartyChange, PartySkill }

/// <summary>A copy of a battle's result, without what only the screen needs.</summary>
public abstract record ReplayResultData(ReplayResultType ResultType, List<ReplayEffectResult> EffectResults)
{
    /// <summary>Null for a special buff, which the format has no place for.</summary>
    public static ReplayResultData? Of(IResult result) => result switch
    {
        SkillResult skill => new ReplaySkillResult(skill.OwnerBattleId, skill.Skill.SkillId, EffectsOf(result)),
        PassiveResult passive =>
            new ReplayPassiveResult(passive.OwnerBattleId, passive.Timing, passive.PassiveEffectType, EffectsOf(result)),
        PartyChangeResult change => new ReplayPartyChangeResult(change.BattleSide, change.ChangePartyNumber),
        PartySkillResult party => new ReplayPartySkillResult(party.PartySkill.SkillId, EffectsOf(result)),
        _ => null,
    };

    static List<ReplayEffectResult> EffectsOf(IResult result) =>
        [.. result.EffectResults.Select(effect => new ReplayEffectResult([.. effect.TargetResults.Select(Copy)]))];

    static ReplayEffectTargetResult Copy(EffectTargetResult hit) =>
        new(hit.TargetBattleId, hit.ResultType, hit.Value, hit.NeedTakeTargetEffect);
}

public sealed record ReplaySkillResult(int OwnerBattleId, int SkillId, List<ReplayEffectResult> EffectResults)
    : ReplayResultData(ReplayResultType.Skill, EffectResults);

public sealed record ReplayPassiveResult(
    int OwnerBattleId, PassiveResultTiming Timing, PassiveEffectType EffectType, List<ReplayEffectResult> EffectResults)
    : ReplayResultData(ReplayResultType.Passive, EffectResults);

public sealed record ReplayPartyChangeResult(BattleSide BattleSide, int ChangePartyNo) : ReplayResultData(ReplayResultType.PartyChange, []);

public sealed record ReplayPartySkillResult(int SkillId, List<ReplayEffectResult> EffectResults)
    : ReplayResultData(ReplayResultType.PartySkill, EffectResults);

public sealed record ReplayEffectResult(List<ReplayEffectTargetResult> TargetResults);

public sealed record ReplayEffectTargetResult(int TargetBattleId, EffectResultType ResultType, int Value, bool IsNeedTargetEffect);
