namespace Quillmoor.Screens;

/// <summary>A dungeon's quests, and the way into one of them.</summary>
public sealed partial class QuestSceneContext : Context
{
    public Action<QuestContext>? OnSelectQuest;
    public Action? OnSelectBack;

    /// <summary>False while a quest's detail lies over the list.</summary>
    [PropertyName] public partial bool IsInFront { get; set; }

    [PropertyName] public partial string Land { get; set; } = QuestLands.Neutral;
    [PropertyName] public partial Collection<Context> Quests { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    [EventMethod] void SelectQuest(QuestContext quest) => OnSelectQuest.SafeInvoke(quest);

    [EventMethod] void SelectBack() => OnSelectBack.SafeInvoke();
}
