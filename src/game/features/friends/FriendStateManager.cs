namespace Quillmoor.Screens;

enum FriendStateType { Init = 0, List = 1, Leader = 2, LeaderSelect = 3 }

abstract class FriendState(FriendStateManager owner) : StateBase<FriendStateManager>(owner)
{
    protected static void ShowTitle([TextKey] string textKey) => Hub.Header.ShowTitle(Texts.Get(textKey), "friend");

    /// <summary>The popup about one monster, in place of the header.</summary>
    protected void ShowMonsterDetails(MonsterBoxMonsterMaterialDetailsContext details)
    {
        Hub.Header.Close();
        ShowOver(details).SelectClose = Hub.Header.Open;
    }
}

/// <summary>The friend scene's states, and what it was opened for.</summary>
sealed class FriendStateManager(SceneBase scene, FriendInitType entry) : StateManager<FriendStateManager, FriendStateType>(scene)
{
    /// <summary>Whoever comes from a lobby is looking for somebody to fight, and starts at the search.</summary>
    public FriendInitType InitType => entry is FriendInitType.FromPvp or FriendInitType.FromEventArena ? FriendInitType.Search : entry;

    public void Leave() => Hub.GoTo(entry switch
    {
        FriendInitType.FromPvp => SceneType.PvPMainMenu,
        FriendInitType.FromEventArena => SceneType.EventArenaTop,
        FriendInitType.List or FriendInitType.Request or FriendInitType.Search or FriendInitType.Leader => SceneType.MainMenu,
    });

    protected override void Create()
    {
        Register(FriendStateType.Init, new FriendStateInit(this));
        Register(FriendStateType.List, new FriendStateList(this));
        Register(FriendStateType.Leader, new FriendStateLeader(this));
        Register(FriendStateType.LeaderSelect, new FriendStateLeaderSelect(this));
    }
}

/// <summary>Uncovers the scene, and goes on to what the player has come for.</summary>
sealed class FriendStateInit(FriendStateManager owner) : FriendState(owner)
{
    protected override void OnEnter(object? argument)
    {
        ShowTitle(FriendTexts.ListTitle);
        Scene.StartCoroutine(Owner.ChangeBehindCover(Owner.InitType == FriendInitType.Leader ? FriendStateType.Leader : FriendStateType.List));
    }
}
