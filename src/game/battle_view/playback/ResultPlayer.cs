using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Tells what is in the result queue: to the replay, to the log and on the field. It serves every kind of battle.</summary>
public sealed class ResultPlayer(BattleContext battle, BattleVisualController field, Cutins cutins, BattleLog log, PlaybackOptions options)
{
    const int RarityWithCutin = 4;
    const float PassiveSeconds = 0.3f, CutinShadeSeconds = 3, PartyShadeSeconds = 2, SecondsBeforeCall = 0.2f;
    const string StartTimeline = "Idle", CommonTimeline = "CommonAttack", SpecialTimeline = "SpecialAttack";

    bool hasAnnouncedPartySkill;

    /// <summary>While this says yes, the skill of a common monster gets a cut-in too.</summary>
    public Func<bool>? ShowsEveryCutin { get; set; }

    /// <summary>Carries out a party change when the playback reaches it, also while skipping. It may drop results from the queue.</summary>
    public Func<PartyChangeResult, IEnumerator>? ChangeParty { get; set; }

    /// <summary>The queue has been emptied, and the log has its rows.</summary>
    public Action? BatchShown { get; set; }

    /// <summary>The player has chosen to skip: results are only logged.</summary>
    public static bool IsSkipping => SystemManager.InstanceOrNull is { IngameEffectSkip: true };

    /// <param name="isStartSkill">These are the passive skills at the start of a wave or a team turn.</param>
    public IEnumerator PerformEffectResultQueue(bool isStartSkill = false)
    {
        if (battle.ResultQueue.Count == 0) yield break;
        ReplayController.Recorder.NextAction();
        var rows = new LogBatch(battle, log, options.LogsEachResultFirst);
        if (!battle.ResultQueue.Any(result => result is PartyChangeResult)) rows.AddGap();
        while (battle.ResultQueue.TryDequeue(out var result))
        {
            ReplayController.Recorder.AddResult(result);
            if (result is PartyChangeResult change)
            {
                yield return (ChangeParty ?? throw new InvalidOperationException("This battle has no parties to change."))(change);
                continue;
            }

            rows.Add(result);
            if (!IsSkipping && PerformanceResult(result, isStartSkill) is { } performance) yield return performance;
        }

        rows.Close();
        BatchShown.SafeInvoke();
    }

    IEnumerator? PerformanceResult(IResult result, bool isStartSkill) => result switch
    {
        SkillResult skill => isStartSkill ? PerformanceStartSkill(skill) : PerformanceSkillResult(skill),
        PassiveResult passive => PerformancePassiveResult(passive),
        PartySkillResult party => PerformancePartySkillResult(party),
        _ => null,
    };

    /// <summary>Of a passive skill mostly only the star is shown; what it brings arrives as results of its own.</summary>
    IEnumerator PerformanceStartSkill(SkillResult result)
    {
        EffectResult[] shown =
            [.. result.EffectResults.Where(effect => options.ShowsWholeStartSkill || effect.PerformancId == EffectResult.StarPerformance)];
        if (shown.Length > 0) yield return field.PlaySkill(StartTimeline, result.OwnerBattleId, shown);
    }

    IEnumerator PerformanceSkillResult(SkillResult result)
    {
        if (battle.GetCharacter(result.OwnerBattleId) is not { } owner) yield break;
        var shown = field.Context.GetMonsterViewContext(owner.BattleId) ?? new MonsterViewContext();
        var skill = Master.GetSkill(result.Skill.SkillId);
        bool isKind = !HarmsAnybody(result, owner.BattleSide);
        shown.IsGlad = isKind;
        shown.IsFierce = !isKind;
        if (skill is not null && IsCalledOut(skill.id))
        {
            shown.IsSkillAction = true;
            owner.MonsterModel.Call(SecondsBeforeCall);
            if (owner.MonsterModel.rarity >= RarityWithCutin || ShowsEveryCutin?.Invoke() == true)
            {
                // Until the skill's own shade takes over: the land is not to light up in between.
                field.Context.Holder.DarkenLand(CutinShadeSeconds);
                yield return ShowAway(owner, cutins.EmitSkillCutin(owner.MonsterModel, skill.GetName(), owner.BattleSide, isKind));
            }
            else
            {
                shown.SkillName = skill.GetName();
            }
        }

        string timeline = skill?.performanceType ?? CommonTimeline;
        if (timeline == CommonTimeline && field.IsBriscaMonster(owner.MonsterModel.id)) timeline = SpecialTimeline;
        yield return field.PlaySkill(timeline, owner.BattleId, result.EffectResults);
        shown.IsSkillAction = false;
        shown.SkillName = "";
        shown.IsGlad = false;
        shown.IsFierce = false;
    }

    /// <summary>Whoever fills the screen has left its place meanwhile.</summary>
    IEnumerator ShowAway(BattleCharacter unit, IEnumerator cutin)
    {
        var shown = field.Context.GetMonsterViewContext(unit.BattleId);
        shown?.IsInCutin = true;
        yield return cutin;
        shown?.IsInCutin = false;
    }

    static bool HarmsAnybody(IResult result, BattleSide side) =>
        result.EffectResults.SelectMany(effect => effect.TargetResults)
            .Any(target => target.IsDamage || Seat.SideOf(target.TargetBattleId) != side);

    bool IsCalledOut(int skillId) => options.ConfusedAttackHasCutin
        ? skillId is not (SkillFactory.NORMAL_ATTACK_SKILL_ID or SkillFactory.NORMAL_MAGIC_ATTACK_SKILL_ID)
        : !SkillFactory.IsCommonAttack(skillId);

    IEnumerator PerformancePassiveResult(PassiveResult result)
    {
        string look = PassiveEffectUtility.GetAssetData(result.PassiveEffectType).VisualEffectPath(result.Timing);
        EffectTargetResult[] targets = [.. result.EffectResults.SelectMany(effect => effect.TargetResults)];
        foreach (var target in targets) field.TakeAtOnce(look, target);
        if (result.Timing == PassiveResultTiming.Execute && (targets.Length > 0 || options.PausesWithoutTargets))
            yield return new WaitForSeconds(PassiveSeconds);
    }

    IEnumerator PerformancePartySkillResult(PartySkillResult result)
    {
        string name = Master.GetSkill(result.PartySkill.SkillId)?.GetName() ?? "";
        if (!hasAnnouncedPartySkill && LeaderOfEnemies() is { } leader)
        {
            hasAnnouncedPartySkill = true;
            field.Context.Holder.DarkenLand(PartyShadeSeconds);
            bool isKind = !HarmsAnybody(result, BattleSide.Enemy);
            yield return ShowAway(leader, cutins.EmitPartySkillCutin(leader.MonsterModel, name, isKind, options.PartyCutinFollowsSpeed));
        }
        else
        {
            cutins.LabelPartySkill(name);
        }

        foreach (var effect in result.EffectResults)
            foreach (var target in effect.TargetResults.Where(target => target.ResultType != EffectResultType.Status))
                field.TakeAtOnce(effect.PerformancId, target);
    }

    /// <summary>Whoever stands nearest to the middle, as a boss does. The band passes there, and is to hide few others.</summary>
    BattleCharacter? LeaderOfEnemies() => battle.GetFriendCharacters(BattleSide.Enemy).Where(unit => !unit.IsDead)
        .MinBy(unit => Math.Abs(field.Context.GetMonsterView(unit.BattleId)?.Home.Y ?? 0));
}
