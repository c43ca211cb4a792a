namespace Quillmoor.Screens;

/// <summary>The dungeons of one tab.</summary>
public sealed partial class QuestDungeonListContext : Context
{
    public Action<DungeonType>? SelectTab;
    public Action<DungeonContext>? SelectDungeon;
    public Action? SelectBack;

    [PropertyName] public partial DungeonType CurrentDungeonType { get; set; } = DungeonType.Main;
    [PropertyName] public partial Collection<DungeonContext> Dungeons { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    [EventMethod("SelectMain")] void OnSelectMain() => SelectTab.SafeInvoke(DungeonType.Main);

    [EventMethod("SelectEvent")] void OnSelectEvent() => SelectTab.SafeInvoke(DungeonType.Event);

    [EventMethod("SelectDungeon")] void OnSelectDungeon(DungeonContext dungeon) => SelectDungeon.SafeInvoke(dungeon);

    [EventMethod("SelectBack")] void OnSelectBack() => SelectBack.SafeInvoke();
}
