namespace Quillmoor.Screens;

/// <summary>A dungeon's quests, and the way into one of them.</summary>
public sealed partial class QuestSceneContext : Context
{
    [EventMethod] public Action<QuestContext>? SelectQuest;
    [EventMethod] public Action? SelectBack;

    /// <summary>False while a quest's detail lies over the list.</summary>
    [PropertyName] public partial bool ShowHeader { get; set; }

    [PropertyName] public partial string Land { get; set; } = QuestLands.Neutral;

    /// <summary>Those who doze below the list: the two whom one meets first in this land.</summary>
    [PropertyName] public partial string LeftNapper { get; set; } = "";
    [PropertyName] public partial string RightNapper { get; set; } = "";

    [PropertyName] public partial Collection<Context> Quests { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    /// <summary>Its children are the views of the quests.</summary>
    [PropertyName] public partial SceneObject? CellList { get; }

    /// <summary>To the first quest that is not cleared, if there is one.</summary>
    public void ScrollToRoadsEnd()
    {
        int cleared = Quests.TakeWhile(cell => cell is not QuestContext { IsClear: false }).Count();
        if (cleared < Quests.Count) CellList?.ScrollToReached(cleared + 1);
        CellList?.RiseInSight(Quests);
    }
}
