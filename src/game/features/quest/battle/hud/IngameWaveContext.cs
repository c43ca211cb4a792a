namespace Quillmoor.Screens;

/// <summary>The battle screen of a quest: the field, the counters, the log and the switches.</summary>
public partial class IngameWaveContext : Context
{
    [EventMethod("SelectAuto")] public Action? SelectAutoEvent;
    [EventMethod("SelectSkip")] public Action? SelectSkipEvent;
    public Action? SelectStrategyEvent;

    [PropertyName] public partial BattleFieldContext Field { get; set; } = new();
    [PropertyName] public partial int SelfBP { get; set; }
    [PropertyName] public partial int OpponentBP { get; set; }
    [PropertyName] public partial int WaveCurrent { get; set; }
    [PropertyName] public partial int WaveTotal { get; set; }
    [PropertyName] public partial int RemainingTurn { get; set; }
    [PropertyName] public partial int LimitTurn { get; set; }

    /// <summary>The log of this wave, newest on top.</summary>
    [PropertyName] public partial Collection<Context> LogContents { get; }

    [PropertyName] public partial bool IsAuto { get; set; }
    [PropertyName] public partial bool IsSkip { get; set; }
    [PropertyName] public partial BattleAIType AIType { get; set; }
    [PropertyName] public partial bool ShowTapButton { get; set; }

    [PropertyName] public partial IngameSkillConfirmContext SkillConfirm { get; set; } = new();
    [PropertyName] public partial bool IsShowSkillConfirm { get; set; }

    /// <summary>The player has tapped to go on, and no pause has used that yet.</summary>
    public bool IsClick { get; set; }

    /// <summary>The land and the counters as a run begins. The land stays where it has scrolled to.</summary>
    public void Show(QuestRun run)
    {
        (Field.BackgroundImage, Field.ForegroundImage) = (run.Quest.backgroundAssetName, run.Quest.foregroundAssetName);
        (WaveCurrent, WaveTotal) = (run.WaveNumber, run.TotalWaveCount);
        RemainingTurn = LimitTurn = run.Quest.limitTurnCount;
        SelfBP = OpponentBP = 0;
        ShowTapButton = IsClick = false;
    }

    public bool TakeClick()
    {
        (bool wasClicked, IsClick) = (IsClick, false);
        return wasClicked;
    }

    [EventMethod] void SelectClick() => IsClick = true;
    [EventMethod] void SelectAggressive() => SelectStrategy(BattleAIType.Aggressive);
    [EventMethod] void SelectBossAggressive() => SelectStrategy(BattleAIType.BossAggressive);

    void SelectStrategy(BattleAIType strategy)
    {
        if (strategy != AIType) SelectStrategyEvent.SafeInvoke();
    }
}

/// <summary>The question whether a unit shall use its skill.</summary>
public sealed partial class IngameSkillConfirmContext : Context
{
    public Action<bool>? Answered;

    [PropertyName] public partial string IconAssetName { get; set; } = "";
    [PropertyName] public partial string MonsterName { get; set; } = "";
    [PropertyName] public partial string SkillName { get; set; } = "";
    [PropertyName] public partial string SkillDescription { get; set; } = "";
    [PropertyName] public partial int Recast { get; set; }

    [EventMethod("SelectYes")] void OnSelectYes() => Answered?.Invoke(true);
    [EventMethod("SelectNo")] void OnSelectNo() => Answered?.Invoke(false);
}
