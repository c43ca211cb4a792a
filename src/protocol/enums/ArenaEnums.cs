namespace Quillmoor.Protocol;

/// <summary>The league whose energy a potion restores.</summary>
public enum ArenaPotionType
{
    Season = 1,
    EventArena = 2,
}

/// <summary>The kinds of battle in the event arena.</summary>
public enum EventArenaBattleType
{
    RATE = 100,
    FRIEND = 101,
}

/// <summary>How things stand with the event arena, as its banners tell it.</summary>
public enum EventArenaOpening
{
    Disable = 0,
    Enable = 1,
    End = 2,
    Ready = 3,
}

/// <summary>Who stands behind a matched party.</summary>
public enum MatchingUserType
{
    Player = 1,
    NonPlayerCharacter = 2,
}

/// <summary>The kinds of season.</summary>
public enum PvPBattleSeasonType
{
    FREE = 1,
    EVENT = 2,
}

/// <summary>The kinds of match in a season.</summary>
public enum PvPBattleType
{
    FREE = 1,
    RATE = 2,
    FRIEND = 3,
}

/// <summary>How a battle against another player ended for the player.</summary>
public enum PvPResultType
{
    WON = 1,
    LOST = 2,
}
