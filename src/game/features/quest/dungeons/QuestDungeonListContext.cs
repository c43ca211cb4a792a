namespace Quillmoor.Screens;

/// <summary>The dungeons of one tab.</summary>
public sealed partial class QuestDungeonListContext : Context
{
    public Action<DungeonType>? OnSelectTab;
    public Action<DungeonContext>? OnSelectDungeon;
    public Action? OnSelectBack;

    [PropertyName] public partial DungeonType CurrentDungeonType { get; set; } = DungeonType.Main;
    [PropertyName] public partial Collection<DungeonContext> Dungeons { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    [EventMethod] void SelectMain() => OnSelectTab.SafeInvoke(DungeonType.Main);

    [EventMethod] void SelectEvent() => OnSelectTab.SafeInvoke(DungeonType.Event);

    [EventMethod] void SelectDungeon(DungeonContext dungeon) => OnSelectDungeon.SafeInvoke(dungeon);

    [EventMethod] void SelectBack() => OnSelectBack.SafeInvoke();
}
