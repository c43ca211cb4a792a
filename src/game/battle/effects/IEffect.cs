namespace Quillmoor.Battle;

/// <summary>One thing that a skill does, as the skill sees it.</summary>
public interface IEffect
{
    EffectType Type { get; }

    /// <summary>The visual effect that shows each hit.</summary>
    string PerformancId { get; }

    EffectTargetSide Side { get; }

    bool HasTarget(in EffectArgument argument);

    /// <summary>
    /// Whom one hit will most likely reach: all who are equally likely, and nobody if it reaches everybody it can anyway.
    /// Nothing is drawn for it, so to ask changes no battle.
    /// </summary>
    IReadOnlyList<BattleCharacter> FindLikelyTargets(in EffectArgument argument);

    /// <summary>The ward that would keep it off that unit; null if there is none.</summary>
    PassiveEffectType? FindWard(in EffectArgument argument, BattleCharacter target);

    List<EffectTargetResult> Execute(in EffectArgument argument);
}
