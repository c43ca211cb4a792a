namespace Quillmoor.Screens;

enum MissionStateType { Init = 0, Main = 1, Reward = 3 }

/// <summary>The mission screen's states, and what they share.</summary>
sealed class MissionStateManager(SceneBase scene, SceneType fromSceneType) : StateManager<MissionStateManager, MissionStateType>(scene)
{
    /// <summary>Where the page's button leads: to the lobby that the player has come from, or else home.</summary>
    public SceneType WayBack =>
        fromSceneType is SceneType.PvPMainMenu or SceneType.EventArenaTop ? fromSceneType : SceneType.MainMenu;

    public MissionSceneContext Page { get; } = new() { IsBusy = true };

    /// <summary>The tab whose progress the cache holds as the server has it; null after a claim has proved it wrong.</summary>
    public MissionType? FetchedTab { get; set; }

    protected override void Create()
    {
        Register(MissionStateType.Init, new MissionStateInit(this));
        Register(MissionStateType.Main, new MissionStateMain(this));
        Register(MissionStateType.Reward, new MissionStateReward(this));
    }
}

/// <summary>Puts up the screen, and uncovers it.</summary>
sealed class MissionStateInit(MissionStateManager owner) : StateBase<MissionStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        Owner.Page.LeadsHome = Owner.WayBack == SceneType.MainMenu;
        Scene.Object.OpenWindow(Owner.Page);
        Hub.Header.ShowTitle(Texts.Get("MISSION_TITLE"), "mission");
        Hub.CloseMenu();
        Scene.StartCoroutine(Owner.ChangeBehindCover(MissionStateType.Main).Then(() => IMissionGuide.Current?.MissionListOpened()));
    }
}
