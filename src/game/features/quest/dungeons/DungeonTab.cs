namespace Quillmoor.Screens;

/// <summary>The tab of the dungeon list that the player has chosen last.</summary>
static class DungeonTab
{
    const string Key = "QuestDungeonType";

    public static DungeonType Chosen
    {
        get => Preferences.GetInt(Key) == (int)DungeonType.Event ? DungeonType.Event : DungeonType.Main;
        set => Preferences.SaveInt(Key, (int)value);
    }
}
