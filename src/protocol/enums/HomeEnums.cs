namespace Quillmoor.Protocol;

/// <summary>The screens that can have an article of their own.</summary>
public enum FunctionIdType
{
    MainMenu = 1,
    PvpMainMenu = 2,
    AutoPlay = 3,
    EventArenaAutoPlay = 4,
}

/// <summary>Whom a login bonus is for.</summary>
public enum LoginBonusType
{
    Normal = 1,
    Comeback = 3,
    Rookie = 4,
}

/// <summary>What a mission counts.</summary>
public enum MissionActionType
{
    GrowMonster = 1,
    GiveBirthMonster = 2,
    FillMonsterBook = 3,
    SkillLevel = 4,
    Quest = 5,
    Arena = 6,
    OpenUrl = 9,

    // The server alone tells these apart.
    Evolve = 101,
    MakeStar = 102,
    UpgradeFormation = 103,
    Trade = 104,
    Draw = 105,
    HaveFriends = 106,
    LimitOver = 107,
    EventArena = 108,
    OpenProfile = 109,
    OpenWallet = 110,
}

/// <summary>The tab that a mission is listed in.</summary>
public enum MissionType
{
    Main = 1,
    Daily = 2,
    Limited = 3,
}

/// <summary>How far the player has come with a mission.</summary>
public enum UserMissionStatus
{
    NotAchieved = 1,
    Achieved = 2,
    ReceivedReward = 3,
}

/// <summary>The two tabs of the present box.</summary>
public enum ReceiveType
{
    NotReceived = 1,
    Received = 2,
}

/// <summary>The kinds of content that can be withheld from international players.</summary>
public enum StreamControlType
{
    Contentful = 1,
    EventQuest = 2,
    Gacha = 3,
    Exchange = 4,
    LoginBonus = 5,
    Mission = 6,
    MonsterBook = 8,
}
