namespace Quillmoor.Screens;

public enum QuestStateType { Init, DungeonList, Main, Detail }

/// <summary>The quest menu's states, and what they share.</summary>
public sealed class QuestStateManager(SceneBase scene) : StateManager<QuestStateManager, QuestStateType>(scene)
{
    /// <summary>The dungeon whose quests are listed.</summary>
    public int DungeonId
    {
        get;
        set => Caches.Quest.SelectedDungeonId = field = value;
    }

    /// <summary>Set while the quest list lies beneath a detail, to be shown again as it was.</summary>
    public bool ToStateDetail { get; set; }

    /// <summary>Set on a way back that ends at the party's screen, which the next detail lays over itself.</summary>
    public bool ToParty { get; set; }

    public static void ShowTitle() => Hub.Header.ShowTitle(Texts.Get("QUEST_TITLE"), "quest");

    public static void GoHome()
    {
        Caches.Quest.UpdateQuestSelect(QuestFromType.MainMenu);
        Hub.GoTo(SceneType.MainMenu, seconds: FadeController.ShortSeconds);
    }

    /// <summary>Leaves for a scene whose way back leads to the selected quest.</summary>
    public static void Visit(SceneType other)
    {
        Caches.Quest.UpdateQuestSelect(QuestFromType.QuestDetail);
        Hub.GoTo(other, SceneType.Quest, FadeController.ShortSeconds);
    }

    public static void AddPartyScene() => Hub.SceneLoader.AddScene(SceneType.Party, SceneType.Quest);

    protected override void Create()
    {
        Register(QuestStateType.Init, new QuestStateInit(this));
        Register(QuestStateType.DungeonList, new QuestStateDungeonList(this));
        Register(QuestStateType.Main, new QuestStateMain(this));
        Register(QuestStateType.Detail, new QuestStateDetail(this));
    }
}
