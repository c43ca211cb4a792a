namespace Quillmoor.Screens;

/// <summary><see cref="Info"/> and <see cref="Upgrade"/> are entered with the id of the player's formation.</summary>
enum FormationStateType { Init = 0, Select = 1, Info = 2, Upgrade = 3 }

/// <summary>The formation scene's states, and what they share.</summary>
sealed class FormationStateManager(SceneBase scene, SceneType fromSceneType)
    : StateManager<FormationStateManager, FormationStateType>(scene)
{
    public SceneType FromSceneType => fromSceneType;

    /// <summary>The page of one formation, which stays open under the question and the outcome of a try.</summary>
    public FormationUpgradeContext FormationUpgradeContext { get; set; } = new();

    protected override void Create()
    {
        Register(FormationStateType.Init, new FormationStateInit(this));
        Register(FormationStateType.Select, new FormationStateSelect(this));
        Register(FormationStateType.Info, new FormationStateInfo(this));
        Register(FormationStateType.Upgrade, new FormationStateUpgrade(this));
    }
}

/// <summary>Fetches the formations, which come with the parties.</summary>
sealed class FormationStateInit(FormationStateManager owner) : StateBase<FormationStateManager>(owner)
{
    protected override void OnEnter(object? argument) => Run(Arrive());

    IEnumerator Arrive()
    {
        Hub.CloseMenu();
        yield return MonsterPartyListApi.Of(MonsterPartyType.Quest).SendRequest();

        // The list fills behind the fade, so that the player never sees an empty screen.
        Hub.FadeController.FadeIn();
        Owner.ChangeState(FormationStateType.Select);
    }
}

/// <summary>All formations, to choose one from.</summary>
sealed class FormationStateSelect(FormationStateManager owner) : StateBase<FormationStateManager>(owner)
{
    FormationSelectContext page = new();

    protected override void OnEnter(object? argument)
    {
        Hub.Header.ShowTitle(Texts.Get("FORMATION_TITLE"), "formation");
        page = new() { SelectFormation = OnSelectFormation, SelectBack = () => WayBack.From(Owner.FromSceneType) };
        page.Fill();
        Show(page);
    }

    protected override void OnRefetched() => page.Fill();

    void OnSelectFormation(FormationSelectContentContext row)
    {
        if (row.IsLevelMax) return;
        SoundManager.Instance.PlaySE(SEType.ButtonSelect);
        Owner.ChangeState(FormationStateType.Info, row.UserFormationModel.id);
    }
}
