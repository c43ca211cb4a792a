namespace Quillmoor.Screens;

/// <summary>The dungeons of one tab.</summary>
public sealed partial class QuestDungeonListContext : Context
{
    public Action<DungeonType>? SelectTab;
    [EventMethod] public Action<DungeonContext>? SelectDungeon;
    [EventMethod] public Action? SelectBack;

    [PropertyName] public partial DungeonType CurrentDungeonType { get; set; } = DungeonType.Main;
    [PropertyName] public partial Collection<DungeonContext> Dungeons { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    /// <summary>Its children are the views of the dungeons.</summary>
    [PropertyName] public partial SceneObject? CellList { get; }

    /// <summary>Scrolls down to the dungeon that the player has come to, and the locked one below it.</summary>
    public void ScrollToRoadsEnd()
    {
        int reached = Dungeons.Count(cell => !cell.IsLock);
        if (CellList?.Children.Take(reached + 1).LastOrDefault() is { } last) CellList.GetInParents<ScrollView>()?.ScrollIntoView(last);
    }

    [EventMethod("SelectMain")] void OnSelectMain() => SelectTab.SafeInvoke(DungeonType.Main);

    [EventMethod("SelectEvent")] void OnSelectEvent() => SelectTab.SafeInvoke(DungeonType.Event);
}
