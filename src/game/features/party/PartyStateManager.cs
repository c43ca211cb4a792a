namespace Quillmoor.Screens;

public enum PartyStateType { Init = 0, Select = 1, PvPSelect = 2, Edit = 3, PvPEdit = 4, PvPMatching = 5, PvpPartySelect = 6 }

/// <summary>The party scene's states, and what they share.</summary>
public sealed class PartyStateManager(SceneBase scene, SceneType fromSceneType) : StateManager<PartyStateManager, PartyStateType>(scene)
{
    readonly string titleBelow = Hub.Header.Title, iconBelow = Hub.Header.IconAssetName;

    public SceneType FromSceneType => fromSceneType;

    /// <summary>The quest that the party is chosen for; null when the player has come from home.</summary>
    public QuestModel? Quest { get; } = fromSceneType == SceneType.Quest ? Caches.Quest.GetQuest(Caches.Quest.SelectedQuestId) : null;

    /// <summary>From 1. It is kept on a visit to the box or the formations, so that the player comes back to it.</summary>
    public int CurrentPartyNumber
    {
        get => QuestParties.ShownNumber;
        set => QuestParties.ShownNumber = value;
    }

    /// <summary>With the number, the party of ranked matches that the player has chosen to edit.</summary>
    public MonsterPartyType CurrentPvpPartyType { get; set; }
    public int CurrentPvpPartyNumber { get; set; }

    /// <summary>The editor's filter, which lasts as long as the scene. Its search and direction start afresh.</summary>
    public MonsterFilter FilterContext { get; set; } = new();

    public QuestPartySelectContext PartySelectContext { get; set; } = new();

    /// <summary>Goes back to the parties from a match that has not been paid for, with the way on still offered.</summary>
    public void CancelMatch()
    {
        Caches.Pvp.SetIsToPvpMatching(true);
        ChangeState(PartyStateType.PvPSelect);
    }

    /// <summary>Uncovers the scene that this one is laid over, under the title that it had.</summary>
    public void ReturnToSceneBelow()
    {
        Hub.Header.ShowTitle(titleBelow, iconBelow);
        Hub.SceneLoader.UnloadActiveScene(fromSceneType);
    }

    protected override void Create()
    {
        Register(PartyStateType.Init, new PartyStateInit(this));
        Register(PartyStateType.Select, new PartyStateSelect(this));
        Register(PartyStateType.Edit, new PartyStateEdit(this));
        Stage.Find<IPvpPartyStates>()?.RegisterWith(this);
    }
}
