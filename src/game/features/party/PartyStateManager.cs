namespace Quillmoor.Screens;

public enum PartyStateType { Init = 0, Select = 1, Edit = 3 }

/// <summary>The party scene's states, and what they share.</summary>
public sealed class PartyStateManager(SceneBase scene, SceneType fromSceneType) : StateManager<PartyStateManager, PartyStateType>(scene)
{
    public SceneType FromSceneType => fromSceneType;

    /// <summary>The quest that the party is chosen for; none when the player has come from home.</summary>
    public QuestModel? Quest { get; } = fromSceneType == SceneType.Quest ? Caches.Quest.GetQuest(Caches.Quest.SelectedQuestId) : null;

    /// <summary>From 1.</summary>
    public int CurrentPartyNumber
    {
        get => QuestParties.ChosenNumber;
        set => QuestParties.ChosenNumber = value;
    }

    /// <summary>The editor's filter, which lasts as long as the scene. Its search and direction start afresh.</summary>
    public MonsterFilter FilterContext { get; set; } = new();

    public QuestPartySelectContext PartySelectContext { get; set; } = new();

    /// <summary>None until the editor is opened.</summary>
    public QuestPartyEditContext? PartyEditContext { get; set; }

    protected override void Create()
    {
        Register(PartyStateType.Init, new PartyStateInit(this));
        Register(PartyStateType.Select, new PartyStateSelect(this));
        Register(PartyStateType.Edit, new PartyStateEdit(this));
    }
}
