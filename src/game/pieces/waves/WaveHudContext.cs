namespace Quillmoor.Screens;

/// <summary>The screen of a battle against waves: both sides' power, the wave counter and the three switches.</summary>
public abstract partial class WaveHudContext : BattleHudContext
{
    [EventMethod("SelectAuto")] public Action? SelectAutoEvent;
    [EventMethod("SelectSkip")] public Action? SelectSkipEvent;
    public Action? SelectStrategyEvent;

    [PropertyName] public partial int SelfBP { get; set; }
    [PropertyName] public partial int OpponentBP { get; set; }
    [PropertyName] public partial int WaveCurrent { get; set; }
    [PropertyName] public partial int WaveTotal { get; set; }
    [PropertyName] public partial BattleAIType AIType { get; set; }

    /// <summary>The land and the counters as an attempt begins. The land stays where it has scrolled to.</summary>
    public void Show(QuestAttempt attempt)
    {
        Field.BackgroundImage = attempt.Quest.backgroundAssetName;
        Field.ForegroundImage = attempt.Quest.foregroundAssetName;
        WaveCurrent = attempt.WaveNumber;
        WaveTotal = attempt.TotalWaveCount;
        SelfBP = 0;
        OpponentBP = 0;
    }

    [EventMethod] protected void SelectAggressive() => SelectStrategy(BattleAIType.Aggressive);
    [EventMethod] protected void SelectBossAggressive() => SelectStrategy(BattleAIType.BossAggressive);

    void SelectStrategy(BattleAIType strategy)
    {
        if (strategy != AIType) SelectStrategyEvent.SafeInvoke();
    }
}
