namespace Quillmoor.Screens;

/// <summary>What the party has found in a won quest, and the ways on from it.</summary>
public sealed partial class IngameResultMonsterContext : Context
{
    [EventMethod] public Action? SelectQuest;
    [EventMethod] public Action? SelectRetry;
    [EventMethod] public Action? SelectOpenedDungeon;

    [PropertyName] public partial FindsContext Finds { get; set; } = new();

    /// <summary>The chances that this party had.</summary>
    [PropertyName] public partial Collection<QuestRewardSpecialDropContext> SpecialDrops { get; }

    [PropertyName] public partial bool IsShowSpecialDrop { get; set; }

    /// <summary>The panel of a run of battles lies over the foot of the page, and has these chances too.</summary>
    [PropertyName] public partial bool IsUnderRun { get; set; }

    /// <summary>A new land and a second row of finds leave the special drops little room.</summary>
    [PropertyName] public partial bool IsCrowded { get; set; }

    /// <summary>Some of the rewards have gone to the present box.</summary>
    [PropertyName] public partial bool HasPresent { get; set; }

    /// <summary>The name of a dungeon that can be entered from now on; mostly there is none.</summary>
    [PropertyName] public partial string OpenedDungeon { get; set; } = "";
    [PropertyName] public partial string OpenedDungeonAsset { get; set; } = "";

    /// <summary>The way on leads to another quest, not to the same again.</summary>
    [PropertyName] public partial bool HasNextQuest { get; set; }
}
