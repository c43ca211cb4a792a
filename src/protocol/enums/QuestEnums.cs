namespace Quillmoor.Protocol;

/// <summary>The tab under which a dungeon is listed.</summary>
public enum DungeonType
{
    Main = 1,
    Event = 2,
}

/// <summary>How a quest ended.</summary>
public enum QuestResultType
{
    WON = 1,
    LOST = 2,
}

/// <summary>Whether a wave always comes or only with luck.</summary>
public enum QuestWaveType
{
    Normal = 1,
    Rare = 2,
}
