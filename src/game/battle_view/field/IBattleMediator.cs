namespace Quillmoor.Screens;

/// <summary>How the effect of a hit reaches its target: it appears there, or flies there from the one who acts.</summary>
public enum TakeEffectType { Fix = 1, Move = 2 }

/// <summary>How a hit arrives that no clip has timed.</summary>
public static class TakeEffectManager
{
    public const float DEFAULT_PERFORMANCE_DELAY = 0, DEFAULT_MOVE_DURATION = 0.3f;
    public const TakeEffectType DEFAULT_TYPE = TakeEffectType.Fix;
}

/// <summary>The battlefield, as a skill's timeline sees it.</summary>
public interface IBattleMediator
{
    BattleVisualContext Context { get; }

    /// <summary>Shows what an effect did to one unit: its look at once, number and health after a delay in real seconds.</summary>
    void TakeTargetEffectResult(
        string performanceId, EffectTargetResult targetResult, float performanceDelay, int ownerBattleId,
        TakeEffectType takeEffectType, float moveDuration);
}
