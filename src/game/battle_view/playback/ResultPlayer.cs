using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Tells what is in the result queue: to the replay, to the log and on the field. It serves every kind of battle.</summary>
public sealed class ResultPlayer(BattleContext battle, BattleVisualController field, Cutins cutins, BattleLog log)
{
    const int RarityWithCutin = 4;
    const float PassiveSeconds = 0.3f;
    const string StartTimeline = "Idle", CommonTimeline = "CommonAttack", SpecialTimeline = "SpecialAttack";

    /// <summary>While this says yes, the skill of a common monster gets a cut-in too.</summary>
    public Func<bool>? ShowsEveryCutin { get; init; }

    /// <summary>The player has chosen to skip: results are only logged.</summary>
    public static bool IsSkipping => SystemManager.InstanceOrNull is { IngameEffectSkip: true };

    /// <param name="isStartSkill">These are the passive skills at the start of a wave.</param>
    public IEnumerator PerformEffectResultQueue(bool isStartSkill = false)
    {
        if (battle.ResultQueue.Count == 0) yield break;
        ReplayController.Recorder.NextAction();
        List<Context> rows = [BattleLogUtility.GetBlockLogContext()];
        var totals = new PassiveTotals();
        while (battle.ResultQueue.TryDequeue(out var result))
        {
            ReplayController.Recorder.AddResult(result);
            if (!totals.TryAdd(result)) rows.Add(BattleLogUtility.GetLogContentActionContext(battle, result));
            if (!IsSkipping && PerformanceResult(result, isStartSkill) is { } performance) yield return performance;
        }

        rows.AddRange(totals.Totals.Select(total => BattleLogUtility.GetPassiveTotalLogContentActionContext(battle, total)));
        log.Publish(rows);
    }

    IEnumerator? PerformanceResult(IResult result, bool isStartSkill) => result switch
    {
        SkillResult skill => isStartSkill ? PerformanceStartSkill(skill) : PerformanceSkillResult(skill),
        PassiveResult passive => PerformancePassiveResult(passive),
        PartySkillResult party => PerformancePartySkillResult(party),
        _ => null,
    };

    /// <summary>Of a passive skill only the star is shown; what it brings arrives as results of its own.</summary>
    IEnumerator PerformanceStartSkill(SkillResult result)
    {
        EffectResult[] stars = [.. result.EffectResults.Where(effect => effect.PerformancId == EffectResult.StarPerformance)];
        if (stars.Length > 0) yield return field.PlaySkill(StartTimeline, result.OwnerBattleId, stars);
    }

    IEnumerator PerformanceSkillResult(SkillResult result)
    {
        if (battle.GetCharacter(result.OwnerBattleId) is not { } owner) yield break;
        var shown = field.Context.GetMonsterViewContext(owner.BattleId) ?? new MonsterViewContext();
        var skill = Master.GetSkill(result.Skill.SkillId);
        if (skill is not null && !SkillFactory.IsCommonAttack(skill.id))
        {
            shown.IsSkillAction = true;
            if (owner.MonsterModel.rarity >= RarityWithCutin || ShowsEveryCutin?.Invoke() == true)
                yield return cutins.EmitSkillCutin(owner.MonsterModel, skill.GetName(), owner.BattleSide);
            else shown.SkillName = skill.GetName();
        }

        string timeline = skill?.performanceType ?? CommonTimeline;
        if (timeline == CommonTimeline && field.IsBriscaMonster(owner.MonsterModel.id)) timeline = SpecialTimeline;
        yield return field.PlaySkill(timeline, owner.BattleId, result.EffectResults);
        (shown.IsSkillAction, shown.SkillName) = (false, "");
    }

    IEnumerator PerformancePassiveResult(PassiveResult result)
    {
        string look = PassiveEffectUtility.GetAssetData(result.PassiveEffectType).VisualEffectPath(result.Timing);
        EffectTargetResult[] targets = [.. result.EffectResults.SelectMany(effect => effect.TargetResults)];
        foreach (var target in targets) field.TakeAtOnce(look, target);
        if (result.Timing == PassiveResultTiming.Execute && targets.Length > 0) yield return new WaitForSeconds(PassiveSeconds);
    }

    IEnumerator PerformancePartySkillResult(PartySkillResult result)
    {
        yield return cutins.EmitPartySkillCutin();
        foreach (var effect in result.EffectResults)
            foreach (var target in effect.TargetResults.Where(target => target.ResultType != EffectResultType.Status))
                field.TakeAtOnce(effect.PerformancId, target);
    }
}
