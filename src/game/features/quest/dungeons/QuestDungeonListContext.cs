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

    /// <summary>How far the list is scrolled.</summary>
    public Vector2 Position
    {
        get => CellList?.GetInParents<ScrollView>()?.Position ?? default;
        set => CellList?.GetInParents<ScrollView>()?.Position = value;
    }

    public void ScrollToRoadsEnd() => CellList?.ScrollToReached(Dungeons.Count(cell => !cell.IsLock));

    public void RiseInSight() => CellList?.RiseInSight(Dungeons);

    [EventMethod("SelectMain")] void OnSelectMain() => SelectTab.SafeInvoke(DungeonType.Main);

    [EventMethod("SelectEvent")] void OnSelectEvent() => SelectTab.SafeInvoke(DungeonType.Event);
}
