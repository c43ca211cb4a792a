namespace Quillmoor.Battle;

/// <summary>What an equipped star adds to a skill.</summary>
public sealed record StarSkill(StarModel Star, ElementType Element, int SkillId, IReadOnlyList<IEffect> Effects);

/// <summary>A unit's skill: its effects, and how far it has charged.</summary>
public sealed class Skill(int skillId, int recastTurn, IReadOnlyList<IEffect> effects)
{
    bool isAdvancedTurn;

    public int SkillId => skillId;
    public IReadOnlyList<IEffect> Effects => effects;

    public StarSkill? StarSkill { get; set; }
    public StarModel? Star => StarSkill?.Star;
    public int StarSkillId => StarSkill?.SkillId ?? 0;
    public IReadOnlyList<IEffect> AddEffects => StarSkill?.Effects ?? [];

    /// <summary>The charge that the skill has.</summary>
    public int Turn { get; private set; }

    /// <summary>The charge that it needs, before haste and delay.</summary>
    public int RecastTurn => recastTurn;

    /// <summary>Turns that delay has added to the charge it needs, less those that haste has taken off.</summary>
    public int CastTurnMagnification { get; set; }

    /// <summary>The charge that it needs now.</summary>
    public int NeededTurn => recastTurn + CastTurnMagnification;

    public bool CanUsable() => Turn >= NeededTurn;

    public void SetTurn(int turn) => Turn = Math.Min(NeededTurn, turn);

    public void FullCastTurn() => Turn = NeededTurn;

    /// <summary>Charges by one, but only once in a team turn.</summary>
    public void NextTurn()
    {
        if (!isAdvancedTurn) Turn++;
        isAdvancedTurn = true;
    }

    public void ResetAdvancedFlag() => isAdvancedTurn = false;

    /// <summary>Whether any effect would find a target. A unit that is making up its mind doesn't think of its own ailments.</summary>
    public bool CanExecute(BattleContext context, int ownerBattleId, bool inThink)
    {
        if (context.GetCharacter(ownerBattleId) is not { } owner) return false;
        if (!inThink && owner.PassiveEffects.Exists(static effect => effect is PassiveEffectHindrance)) return false;
        var argument = EffectArgument.For(context, owner);
        return AnyHasTarget(Effects, argument) || AnyHasTarget(AddEffects, argument);
    }

    /// <summary>Whom its blow will most likely reach; without a blow, the first effect on opponents. Nothing is drawn for it.</summary>
    public IReadOnlyList<BattleCharacter> FindLikelyTargets(BattleContext context, BattleCharacter owner)
    {
        var onOpponents = Effects.Concat(AddEffects).Where(effect => effect.Side == EffectTargetSide.Opponent);
        return onOpponents.OrderBy(effect => effect is EffectCommonAttack ? 0 : 1).FirstOrDefault()
            ?.FindLikelyTargets(EffectArgument.For(context, owner)) ?? [];
    }

    /// <summary>The wards that would keep some of its effects off these opponents, or turn them against its side.</summary>
    public IEnumerable<PassiveEffectType> FindWards(BattleContext context, BattleCharacter owner, IEnumerable<BattleCharacter> targets)
    {
        var argument = EffectArgument.For(context, owner);
        return from effect in Effects.Concat(AddEffects)
               where effect.Side == EffectTargetSide.Opponent
               from target in targets
               let ward = effect.FindWard(argument, target)
                   ?? (effect as EffectGrant)?.FindReversal(target)
               where ward is not null
               select ward.Value;
    }

    public SkillResult Execute(BattleContext context, BattleCharacter owner, bool isByPassiveSkill = false)
    {
        var argument = EffectArgument.For(context, owner) with { IsByPassiveSkill = isByPassiveSkill };
        var results = new List<EffectResult>(Effects.Count + AddEffects.Count);
        EffectBase.ExecuteAll(Effects, argument, results);
        EffectBase.ExecuteAll(AddEffects, argument with { IsAddEffect = true }, results);

        if (!AnyLanded(results) && !IsEntryReserved(context)) results.Add(MissEntry(owner));
        if (StarSkill is { Star.iconAssetName: not "" } star) results.Add(StarEntry(owner, star));
        Turn = 0;
        return new SkillResult(owner.BattleId, this, results);
    }

    static bool AnyHasTarget(IReadOnlyList<IEffect> effects, in EffectArgument argument)
    {
        for (int i = 0; i < effects.Count; i++)
            if (effects[i].HasTarget(argument)) return true;
        return false;
    }

    static bool AnyLanded(List<EffectResult> results)
    {
        foreach (var result in results)
            for (int i = 0; i < result.TargetResults.Count; i++)
                if (result.TargetResults[i].ResultType != EffectResultType.Miss) return true;
        return false;
    }

    /// <summary>Resistances report no hit, so only their reservation shows that they landed.</summary>
    static bool IsEntryReserved(BattleContext context)
    {
        foreach (var reserve in context.PassiveEffectReserveQueue)
            if (reserve.Type == PassiveEffectReserve.ReserveType.Enter) return true;
        return false;
    }

    static EffectResult MissEntry(BattleCharacter owner) =>
        new([new EffectTargetResult(owner.BattleId, EffectResultType.Miss) { NeedTakeTargetEffect = false }]);

    static EffectResult StarEntry(BattleCharacter owner, StarSkill star) =>
        new([new EffectTargetResult(owner.BattleId, EffectResultType.Status, (int)star.Element)])
        {
            PerformancId = EffectResult.StarPerformance,
            StarIconAssetName = star.Star.iconAssetName,
        };
}
