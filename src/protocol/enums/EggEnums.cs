namespace Quillmoor.Protocol;

/// <summary>Whether an egg lies in an incubator.</summary>
public enum UserEggStatus
{
    None = 0,
    Incubationg = 1,
}

/// <summary>Where an egg came from.</summary>
public enum UserEggType
{
    None = 0,
    HATCH_NORMAL = 1,
    HATCH_COUNT = 2,
    QUEST = 3,
}

/// <summary>Whether an incubator holds an egg.</summary>
public enum UserMonsterIncubatorStatus
{
    Empry = 1,
    FULL = 2,
}
