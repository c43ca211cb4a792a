using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The steps of a damage challenge, from the first sight of the field to each monster's share of the score.</summary>
public enum DamageChallengeStateType { Briefing, Setup, WaveStart, Wave, WaveEnd, LogResult, Result }

/// <summary>One step of a damage challenge.</summary>
public abstract class DamageChallengeState(DamageChallengeStateManager owner) : StateBase<DamageChallengeStateManager>(owner)
{
    protected ChallengeBattle Battle => Owner.Battle;
}

/// <summary>The state machine of the damage challenge, and what its states show.</summary>
public sealed class DamageChallengeStateManager(SceneBase scene, DamageChallengeWaveContext hud)
    : StateManager<DamageChallengeStateManager, DamageChallengeStateType>(scene)
{
    public ChallengeBattle Battle { get; } = new(hud, scene.Object);
    public BattleContext BattleContext => Battle.Context;
    [UnusedByGame] public DamageChallengeWaveContext DamageChallengeWaveContext => hud;
    [UnusedByGame] public IngameBriefingContext DamageChallengeBriefingContext => Battle.Briefing;
    [UnusedByGame] public IngameClearContext DamageChallengeClearContext => Battle.Ending.Clear;

    // Made when the battle has been settled.
    public IngameResultHeadContext DamageChallengeResultHeadContext => field ??= new(Battle.Attempt) { IsWin = true };
    public IngameLogResultContext DamageChallengeLogResultContext => field ??= new(LogContents);
    public DamageChallengeResultContext DamageChallengeResultContext =>
        field ??= new(BattleContext, Master.GetDamageChallengeRanking(Battle.Attempt.Quest.id));

    /// <summary>The whole battle's log, oldest first.</summary>
    public IReadOnlyList<Context> LogContents => Battle.Log.Whole;

    protected override void Create()
    {
        Register(DamageChallengeStateType.Briefing, new DamageChallengeStateBriefing(this));
        Register(DamageChallengeStateType.Setup, new DamageChallengeStateBattleSetup(this));
        Register(DamageChallengeStateType.WaveStart, new DamageChallengeStateWaveStart(this));
        Register(DamageChallengeStateType.Wave, new DamageChallengeStateBattle(this));
        Register(DamageChallengeStateType.WaveEnd, new DamageChallengeStateWaveEnd(this));
        Register(DamageChallengeStateType.LogResult, new DamageChallengeStateLogResult(this));
        Register(DamageChallengeStateType.Result, new DamageChallengeStateResult(this));
    }
}
