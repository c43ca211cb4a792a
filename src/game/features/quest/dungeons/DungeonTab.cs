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

    /// <summary>Asks which tab an unknown dungeon is in: a battle taken up again after a restart comes before any list.</summary>
    public static IEnumerator Find(int dungeonId)
    {
        foreach (var tab in new[] { DungeonType.Main, DungeonType.Event })
        {
            if (Caches.Master.GetDungeon(dungeonId) is not null) yield break;
            Chosen = tab;
            yield return new DungeonActiveListApi { Request = { type = tab } }.SendRequest();
        }
    }
}
