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

    [EventMethod("SelectMain")] void OnSelectMain() => SelectTab.SafeInvoke(DungeonType.Main);

    [EventMethod("SelectEvent")] void OnSelectEvent() => SelectTab.SafeInvoke(DungeonType.Event);
}
