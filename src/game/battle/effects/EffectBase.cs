namespace Quillmoor.Battle;

/// <summary>One row of the effect table, ready to run: it picks targets, rolls to hit and applies what its kind computes.</summary>
/// <remarks>An effect never changes once it is made, so all units and battles share it.</remarks>
public abstract class EffectBase(EffectModel row) : IEffect
{
    public EffectType Type { get; } = row.type;

    /// <summary>The number of targets of one hit is drawn from these two, both included.</summary>
    public int RangeMin { get; } = row.minRange;
    public int RangeMax { get; } = row.maxRange;
    public int HitCount { get; } = row.count;
    public int HitRate { get; } = row.hitRate;
    public int TargetTypeValue { get; } = row.targetType;
    public string PerformancId { get; } = row.performanceType;

    float HitRate01 => HitRate / 100f;

    /// <summary>The ward that keeps this effect off whoever has it.</summary>
    protected virtual PassiveEffectType? ResistedBy => null;

    public EffectTargetSide Side => EffectUtil.GetTargetSide(TargetTypeValue);

    /// <summary>Whether the effect can do anything to a unit. Nothing gets through ice or stone.</summary>
    public virtual bool CanExecute(BattleCharacter target) =>
        !target.IsDead && !target.PassiveEffects.Exists(static effect => effect.Type.IsEncasement);

    public bool HasTarget(in EffectArgument argument) =>
        argument.Context.Lists.Candidates.Gather(argument, Side).KeepMatching(TargetTypeValue).KeepOpenTo(this).Count > 0;

    public virtual IReadOnlyList<BattleCharacter> FindLikelyTargets(in EffectArgument argument)
    {
        var targets = CandidatesByHate(argument).HideStealthy();
        if (targets.Count <= RangeMin) return [];

        // Those who share the last places by lot aren't likely, unless the lot decides about the first place, too.
        int count = RangeMin;
        while (count > 0 && IsByLot(count)) count--;
        if (count == 0)
            do count++;
            while (count < targets.Count && IsByLot(count));
        return [.. targets.Take(count)];

        bool IsByLot(int place) =>
            targets[place - 1].CurrentParameter.Hate == targets[place].CurrentParameter.Hate
            && targets[place - 1].Has(PassiveEffectType.Stealth) == targets[place].Has(PassiveEffectType.Stealth);
    }

    public static void ExecuteAll(IReadOnlyList<IEffect> effects, in EffectArgument argument, List<EffectResult> results)
    {
        for (int i = 0; i < effects.Count; i++)
            results.Add(new(effects[i].Execute(argument)) { PerformancId = effects[i].PerformancId, IsAddEffect = argument.IsAddEffect });
    }

    public virtual List<EffectTargetResult> Execute(in EffectArgument argument)
    {
        var results = new List<EffectTargetResult>();
        for (int hit = 0; hit < HitCount; hit++)
            foreach (var target in SelectTargets(argument))
                Strike(argument, target, results);
        return results;
    }

    public PassiveEffectType? FindWard(in EffectArgument argument, BattleCharacter target) =>
        Resistance(argument, target) > 0 ? null : ResistedBy;

    /// <summary>The effect's own work on a unit that it has hit. Null if there is nothing to report.</summary>
    protected abstract EffectTargetResult? OnExecute(in EffectArgument argument, BattleCharacter target);

    /// <summary>The factor that the target's resistances put on the chance to hit it.</summary>
    protected virtual float Resistance(in EffectArgument argument, BattleCharacter target) =>
        ResistedBy is { } ward ? target.Register(ward) : 1f;

    protected virtual OrderType OrderOf(BattleCharacter invoker) => invoker.TargetOrderType;

    private protected virtual UnitList SelectTargets(in EffectArgument argument)
    {
        int range = DrawRange(argument.Chance);
        var targets = Shuffled(argument, argument.Context.Lists.Targets).KeepMatching(TargetTypeValue);
        if (argument.Invoker is { } invoker) Prefer(targets, invoker, argument.Chance);
        return targets.Take(range);
    }

    private protected virtual void Prefer(UnitList targets, BattleCharacter invoker, IBattleChance chance)
    {
        if (!targets.TrySortByElement(invoker, chance)) targets.SortByHate(OrderOf(invoker)).HideStealthy();
    }

    private protected UnitList CandidatesByHate(in EffectArgument argument)
    {
        var candidates = argument.Context.Lists.Candidates.Gather(argument, Side).KeepMatching(TargetTypeValue).KeepOpenTo(this);
        return argument.Invoker is { } invoker ? candidates.SortByHate(OrderOf(invoker)) : candidates;
    }

    private protected int DrawRange(IBattleChance chance) => chance.Range(RangeMin, RangeMax + 1);

    /// <summary>The units of the side aimed at. An effect on oneself or on everybody wastes its strikes on those it can't touch.</summary>
    private protected UnitList Shuffled(in EffectArgument argument, UnitList list)
    {
        list.Gather(argument, Side);
        if (Side is EffectTargetSide.Opponent or EffectTargetSide.Friend) list.KeepOpenTo(this);
        return list.Shuffle(argument.Chance);
    }

    private protected void Strike(
        in EffectArgument argument, BattleCharacter target, List<EffectTargetResult> results, bool isSubstitute = false)
    {
        if (!CanExecute(target)) return;
        if (!CheckHit(argument, target))
        {
            results.Add(new(target.BattleId, EffectResultType.Miss) { Ward = FindWard(argument, target) });
            return;
        }
        if (OnExecute(argument, target) is not { } result) return;
        if (isSubstitute) result.ResultType = EffectResultType.Substitute;
        if (result.IsDamage && argument.Invoker is not null) result.Value = Math.Max(1, result.Value);

        results.Add(result);
        ApplyTargetResult(argument, target, result, results);
    }

    bool CheckHit(in EffectArgument argument, BattleCharacter target)
    {
        float aim = argument.Owner?.ChanceToHit(HitRate01) ?? 1f;
        return argument.Chance.CheckProbability01(aim * Resistance(argument, target));
    }

    static void ApplyTargetResult(
        in EffectArgument argument, BattleCharacter target, EffectTargetResult result, List<EffectTargetResult> results)
    {
        foreach (var effect in target.PassiveEffects) effect.TakeEffect(argument, result, results);

        // A unit that strikes itself may already have been beaten by its own reflection, which has added that result.
        bool wasDead = target.IsDead;
        ApplyEffectResult(argument, target, result);
        if (target.IsDead && !wasDead) results.Add(new(target.BattleId, EffectResultType.Die));
    }

    static void ApplyEffectResult(in EffectArgument argument, BattleCharacter target, EffectTargetResult result)
    {
        if (result.IsDamage) target.Damage(argument.Context, argument.Invoker, result.Value);
        else if (result.ResultType == EffectResultType.Heal) target.Heal(result.Value);
        else if (result.ResultType == EffectResultType.Revive) target.Revive(result.Value);
    }
}

/// <summary>Holds the place of an effect that the program can't read, since timelines show a skill's effects by their index.</summary>
sealed class NoEffect() : EffectBase(new EffectModel())
{
    public override bool CanExecute(BattleCharacter target) => false;

    protected override EffectTargetResult? OnExecute(in EffectArgument argument, BattleCharacter target) => null;
}
