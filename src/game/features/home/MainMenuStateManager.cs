namespace Quillmoor.Screens;

enum MainMenuStateType { Init = 0, Main = 1, Hatch = 3 }

/// <summary>One visit at home: its states, and the parts that they share.</summary>
sealed class MainMenuStateManager : StateManager<MainMenuStateManager, MainMenuStateType>
{
    public MainMenuStateManager(MainMenuScene scene) : base(scene)
    {
        Caches.User.JustHatched = default; // an earlier visit may have broken off
        Report = new HatchReport(scene, Eggs, Timers);
        Field = new EggField(MainMenuContext, Eggs, Timers);
        Hatching = new EggHatching(this);
        Tree = new WorldTree(MainMenuContext, Report);
    }

    public MainMenuContext MainMenuContext { get; } = new();
    public HomeCalls Calls { get; } = new();
    public FilledEggs Eggs { get; } = new();
    public EggTimers Timers { get; } = new();
    public HatchReport Report { get; }
    public EggField Field { get; }
    public EggHatching Hatching { get; }
    public WorldTree Tree { get; }

    /// <summary>The monsters in the player's book, and those hatched during this visit.</summary>
    public HashSet<int> NotNewMonsterIds { get; } = [];

    public void ShowHatch(HatchedMonsterContext hatched) => ChangeState(MainMenuStateType.Hatch, hatched);

    protected override void Create()
    {
        Register(MainMenuStateType.Init, new MainMenuStateInit(this));
        Register(MainMenuStateType.Main, new MainMenuStateMain(this));
        Register(MainMenuStateType.Hatch, new MainMenuStateHatch(this));
    }
}

/// <summary>What the home's states have at hand.</summary>
abstract class MainMenuState(MainMenuStateManager owner) : StateBase<MainMenuStateManager>(owner)
{
    protected static IHomeGuide? Guide => IHomeGuide.Current;

    protected MainMenuContext Home => Owner.MainMenuContext;
}
