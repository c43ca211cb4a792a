namespace Quillmoor.Battle;

/// <summary>One thing that a skill does, as the skill sees it.</summary>
public interface IEffect
{
    EffectType Type { get; }

    /// <summary>The visual effect that shows each hit.</summary>
    string PerformancId { get; }

    bool HasTarget(in EffectArgument argument);

    List<EffectTargetResult> Execute(in EffectArgument argument);
}
