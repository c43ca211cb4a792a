namespace Quillmoor.Shell;

/// <summary>Every place of the game.</summary>
public enum SceneType
{
    None,
    Title,
    Login,
    MainMenu,
    Egg,
    Incubate,
    MonsterBox,
    Mission,
    Formation,
    Party,
    Notification,
    Profile,
    Dictionary,
    Ingame,
    Quest,
    Wallet,
    PvPMainMenu,
    Pvp,
    Gacha,
    Story = 20,
    Exchange,
    Friend,
    EventArenaTop,
    EventArena,
    DamageChallenge,
    StarBox,
}
