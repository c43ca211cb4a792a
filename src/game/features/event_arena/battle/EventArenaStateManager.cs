namespace Quillmoor.Screens;

/// <summary>The steps of an arena battle. Auto-play goes from the rewards back to the first.</summary>
public enum EventArenaStateType { Init, Setup, Battle, Reward, Result }

/// <summary>One step of an arena battle.</summary>
public abstract class EventArenaState(EventArenaStateManager owner) : StateBase<EventArenaStateManager>(owner)
{
    protected static UserEventArenaEventModel Standing => Caches.Pvp.ActiveUserEventArena;

    protected static void LeaveForTop() => Hub.GoTo(SceneType.EventArenaTop);

    /// <summary>After a call that has failed. A run that the failure has not ended already ends here.</summary>
    protected static void GiveUp()
    {
        EventArenaAutoPlay.Playing?.End(AutoPlayStop.CallFailed);
        LeaveForTop();
    }
}

/// <summary>The state machine of an arena battle, and what its states hand to each other.</summary>
public sealed class EventArenaStateManager(SceneBase scene, EventArenaMenuContext hud)
    : StateManager<EventArenaStateManager, EventArenaStateType>(scene)
{
    public const string Land = "festival";

    public EventArenaMenuContext MenuContext => hud;
    public DuelBattle Battle { get; } = new(hud, scene.Object);

    public PvpUserParty MyParty { get; set; } = new();
    public PvpUserParty OpponentParty { get; set; } = new();

    /// <summary>How the last battle has ended, and what it does to the rate.</summary>
    public PvpResultContext ResultContext { get; set; } = new();

    /// <summary>Hides the battlefield from a result until the next battle.</summary>
    public DuelBackdropContext? Backdrop { get; set; }

    protected override void Create()
    {
        Register(EventArenaStateType.Init, new EventArenaStateInit(this));
        Register(EventArenaStateType.Setup, new EventArenaStateSetup(this));
        Register(EventArenaStateType.Battle, new EventArenaStateBattle(this));
        Register(EventArenaStateType.Result, new EventArenaStateResult(this));
        Register(EventArenaStateType.Reward, new EventArenaStateReward(this));
    }
}
