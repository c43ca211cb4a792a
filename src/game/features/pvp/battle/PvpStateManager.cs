namespace Quillmoor.Screens;

/// <summary>The steps of a match, from its start on the server to its rewards.</summary>
public enum PvpStateType { Init, Setup, Battle, Reward, Result }

/// <summary>One step of a match.</summary>
public abstract class PvpState(PvpStateManager owner) : StateBase<PvpStateManager>(owner)
{
    protected static PvPBattleType BattleType => PvpMatching.BattleType;

    protected static void LeaveForLobby() => Hub.GoTo(SceneType.PvPMainMenu);
}

/// <summary>The state machine of a match, and what its states hand to each other.</summary>
public sealed class PvpStateManager(SceneBase scene, PvpMenuContext hud) : StateManager<PvpStateManager, PvpStateType>(scene)
{
    public const string Land = "tourney";

    public PvpMenuContext PvpMenuContext => hud;
    public PvpBattle Battle { get; } = new(hud, scene.Object);

    public PvpUserParty MyParty { get; set; } = new();
    public PvpUserParty OpponentParty { get; set; } = new();

    protected override void Create()
    {
        Register(PvpStateType.Init, new PvpStateInit(this));
        Register(PvpStateType.Setup, new PvpStateSetup(this));
        Register(PvpStateType.Battle, new PvpStateBattle(this));
        Register(PvpStateType.Result, new PvpStateResult(this));
        Register(PvpStateType.Reward, new PvpStateReward(this));
    }
}
