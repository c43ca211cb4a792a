namespace Quillmoor.Screens;

enum StarBoxStateType { Init, List, Detail, Grow, Revert, GrowResult, KizunaLog }

abstract class StarBoxState(StarBoxStateManager owner) : StateBase<StarBoxStateManager>(owner);

/// <summary>The star box's states, and what they share.</summary>
sealed class StarBoxStateManager(SceneBase scene) : StateManager<StarBoxStateManager, StarBoxStateType>(scene)
{
    /// <summary>The star that was chosen in the list. It holds the cache's own rows, so it follows every answer of the server.</summary>
    public StarFacts Selected
    {
        get => field ?? throw new InvalidOperationException("No star has been chosen in the list.");
        set;
    }

    /// <summary>The pictures of what the selected star is being fed. The result begins with them.</summary>
    public IReadOnlyCollection<string> Materials { get; set; } = [];

    public static void ShowTitle()
    {
        Hub.Header.ShowTitle(Texts.Get("STARBOX_TITLE"), "starbox");
        Hub.CloseMenu();
    }

    protected override void Create()
    {
        Register(StarBoxStateType.Init, new StarBoxStateInit(this));
        Register(StarBoxStateType.List, new StarBoxStateList(this));
        Register(StarBoxStateType.Detail, new StarBoxStateDetail(this));
        Register(StarBoxStateType.Grow, new StarBoxStateGrow(this));
        Register(StarBoxStateType.Revert, new StarBoxStateRevert(this));
        Register(StarBoxStateType.GrowResult, new StarBoxStateGrowResult(this));
        Register(StarBoxStateType.KizunaLog, new StarBoxStateKizunaLog(this));
    }
}
