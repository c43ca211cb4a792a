namespace Quillmoor.Screens;

/// <summary>The steps of a quest battle, from the first sight of the field to the rewards.</summary>
public enum IngameStateType { Briefing, Setup, WaveStart, Wave, WaveEnd, LogResult, LostResult, Result, ResultMonster }

/// <summary>One step of a quest battle.</summary>
public abstract class IngameState(IngameStateManager owner) : StateBase<IngameStateManager>(owner);

/// <summary>The state machine of the quest battle, and what its states hand to each other.</summary>
public sealed partial class IngameStateManager(SceneBase scene, WaveBattle battle)
    : StateManager<IngameStateManager, IngameStateType>(scene), IDisposable
{
    public WaveBattle Battle => battle;
    public BattleContext BattleContext => battle.Context;
    public BattleLogic Logic => battle.Logic;
    public IngameWaveContext IngameWaveContext => battle.Hud;

    /// <summary>The whole battle's log, oldest first.</summary>
    public IReadOnlyList<Context> LogContents => battle.Log.Whole;

    /// <summary>The player and the party as they went into the battle, for the result to show what has changed.</summary>
    public UserModel BeforeUser { get; set; } = new();
    public List<UserMonsterModel> BeforeUserMonsters { get; set; } = [];
    public List<UserStarModel> BeforeUserStars { get; set; } = [];

    /// <summary>The monsters that were in the player's book before the battle.</summary>
    public HashSet<int> NotNewMonsterIds { get; } = [];

    /// <summary>The last wave has been won, or any wave lost.</summary>
    public bool IsDecided { get; set; }

    public bool IsWin { get; set; }

    public void Dispose()
    {
        (CurrentState as IngameStateBattle)?.Exit();
        battle.Dispose();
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
