namespace Quillmoor.Protocol;

/// <summary>The occasions on which a story is told.</summary>
public enum StoryGroup
{
    CreateAccount = 1,
}

/// <summary>The pages of the first tutorial.</summary>
public enum TutorialContent
{
    Intro = 1,
    WorldTree = 2,
    KindOfEggs = 3,
    NonTokenEgg = 4,
    TokenEgg = 5,
    ExpEgg = 6,
    Quest = 7,
    Mission = 8,
    Dictionary = 9,
    MonsterBox = 10,
}

/// <summary>The pages that explain ranked matches.</summary>
public enum PvPTutorialContent
{
    PvP_Intro = 1,
    PvP_Battle = 2,
    PvP_Free_Battle = 3,
    PvP_Rating = 4,
}
