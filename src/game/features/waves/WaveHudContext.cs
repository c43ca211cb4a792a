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

    /// <summary>The land and the counters as a run begins. The land stays where it has scrolled to.</summary>
    public void Show(QuestAttempt run)
    {
        Field.BackgroundImage = run.Quest.backgroundAssetName;
        Field.ForegroundImage = run.Quest.foregroundAssetName;
        WaveCurrent = run.WaveNumber;
        WaveTotal = run.TotalWaveCount;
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
