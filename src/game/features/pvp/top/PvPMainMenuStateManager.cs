namespace Quillmoor.Screens;

enum PvPMainMenuStateType { Init, Main }

/// <summary>The lobby's states, its page, and the panels that open over it.</summary>
sealed class PvPMainMenuStateManager(SceneBase scene) : StateManager<PvPMainMenuStateManager, PvPMainMenuStateType>(scene)
{
    public PvPMainMenuContext PvPMainMenuContext { get; } = new();
    public PvPMainMenuRewardInfoContext PvPMainMenuRewardInfoContext { get; } = new(scene);
    public PvPMainMenuRankingContext PvPMainMenuRankingContext { get; } = new(scene);
    public PvPMainMenuBattleLogContext PvpMainMenuBattleLogContext { get; } = new(scene);
    public PvPMainMenuFriendContext PvpMainMenuFriendContext { get; } = new(scene);

    /// <summary>The tips that have opened by themselves on this visit, if any.</summary>
    public Context? Tips { get; set; }

    protected override void Create()
    {
        Register(PvPMainMenuStateType.Init, new PvPMainMenuStateInit(this));
        Register(PvPMainMenuStateType.Main, new PvPMainMenuStateMain(this));
    }
}
