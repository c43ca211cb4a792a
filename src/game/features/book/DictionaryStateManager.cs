namespace Quillmoor.Screens;

enum DictionaryStateType { Init = 0, List = 1, Detail = 2 }

/// <summary>The monster book's states, and the list that lies under all of them.</summary>
sealed class DictionaryStateManager(SceneBase scene, SceneType fromSceneType)
    : StateManager<DictionaryStateManager, DictionaryStateType>(scene)
{
    public SceneType FromSceneType => fromSceneType;

    /// <summary>Its tab, page, order, filter and search last as long as the scene.</summary>
    public DictionaryContext DictionaryContext { get; } = new(scene) { ControlHeader = true };

    protected override void Create()
    {
        Register(DictionaryStateType.Init, new DictionaryStateInit(this));
        Register(DictionaryStateType.List, new DictionaryStateList(this));
        Register(DictionaryStateType.Detail, new DictionaryStateDetail(this));
    }
}

/// <summary>Fetches what the player has met, and uncovers the first page.</summary>
sealed class DictionaryStateInit(DictionaryStateManager owner) : StateBase<DictionaryStateManager>(owner)
{
    protected override void OnEnter(object? argument) => Run(Arrive());

    IEnumerator Arrive()
    {
        Hub.CloseMenu();
        Scene.Object.OpenWindow(Owner.DictionaryContext);
        yield return Owner.DictionaryContext.GetMonsterBookList();

        Hub.Header.ShowTitle(Texts.Get("DICTIONARY_TITLE"), "library");
        yield return Hub.FadeController.FadeIn();
        Owner.ChangeState(DictionaryStateType.List);
    }
}

/// <summary>The player leafs through the book. In the other states the list leads nowhere.</summary>
sealed class DictionaryStateList(DictionaryStateManager owner) : StateBase<DictionaryStateManager>(owner)
{
    DictionaryContext List => Owner.DictionaryContext;

    protected override void OnEnter(object? argument)
    {
        Hub.Header.Open();
        List.SelectMonster = cell => Owner.ChangeState(DictionaryStateType.Detail, cell);
        List.SelectBack = () => Hub.GoTo(Owner.FromSceneType == SceneType.PvPMainMenu ? SceneType.PvPMainMenu : SceneType.MainMenu);
        List.SelectMission = () => Hub.GoTo(SceneType.Mission);
    }

    protected override void OnExit()
    {
        List.SelectMonster = null;
        List.SelectBack = null;
        List.SelectMission = null;
    }
}

/// <summary>The page of the cell that is the state's argument.</summary>
sealed class DictionaryStateDetail(DictionaryStateManager owner) : StateBase<DictionaryStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        var cell = Expect<DictionaryMonsterContext>(argument);
        Hub.Header.Close();
        Show(new DictionaryMonsterDetailContext(cell) { SelectBack = () => Owner.ChangeState(DictionaryStateType.List) });
    }
}
