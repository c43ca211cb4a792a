namespace Quillmoor.Screens;

/// <summary>The steps of a quest battle, from the first sight of the field to the rewards.</summary>
public enum IngameStateType { Briefing, Setup, WaveStart, Wave, WaveEnd, LogResult, LostResult, Result, ResultMonster }

/// <summary>One step of a quest battle.</summary>
public abstract class IngameState(IngameStateManager owner) : StateBase<IngameStateManager>(owner);

/// <summary>The state machine of the quest battle, and what its states hand to each other.</summary>
public sealed partial class IngameStateManager(SceneBase scene, IngameWaveContext hud)
    : StateManager<IngameStateManager, IngameStateType>(scene), IDisposable
{
    public QuestBattle Battle { get; } = new(hud, scene.Object);
    public BattleContext BattleContext => Battle.Context;
    public BattleLogic Logic => Battle.Logic;
    public IngameWaveContext IngameWaveContext => hud;

    /// <summary>The whole battle's log, oldest first.</summary>
    public IReadOnlyList<Context> LogContents => Battle.Log.Whole;

    public UserModel BeforeUser => Battle.Before.BeforeUser;
    public List<UserMonsterModel> BeforeUserMonsters => Battle.Before.BeforeUserMonsters;
    public List<UserStarModel> BeforeUserStars => Battle.Before.BeforeUserStars;
    public HashSet<int> NotNewMonsterIds => Battle.Before.NotNewMonsterIds;

    public bool IsDecided => Battle.IsDecided;
    public bool IsWin { get; set; }

    /// <summary>It hides the field through all steps of the result.</summary>
    public IngameResultHeadContext? IngameResultHeadContext { get; set; }

    public void Dispose()
    {
        (CurrentState as IngameStateBattle)?.Exit();
        Battle.Dispose();
    }

    protected override void Create()
    {
        Register(IngameStateType.Briefing, new IngameStateBriefing(this));
        Register(IngameStateType.Setup, new IngameStateBattleSetup(this));
        Register(IngameStateType.WaveStart, new IngameStateWaveStart(this));
        Register(IngameStateType.Wave, new IngameStateBattle(this));
        Register(IngameStateType.WaveEnd, new IngameStateWaveEnd(this));
        Register(IngameStateType.LogResult, new IngameStateLogResult(this));
        Register(IngameStateType.LostResult, new IngameStateLostResult(this));
        Register(IngameStateType.Result, new IngameStateResult(this));
        Register(IngameStateType.ResultMonster, new IngameStateResultMonster(this));
    }
}
