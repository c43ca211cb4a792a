namespace Quillmoor.Screens;

/// <summary>
/// What follows wherever a player comes upon the end of a quest: they are told once, and led to the dungeons. All of its pages are over with it,
/// also those that lie beneath.
/// </summary>
public static class EndedQuest
{
    public static void Leave() => Tell(GoToDungeons);

    public static void Tell(Action? onRead = null) =>
        Hub.OpenCommonDialog(new() { text = Texts.Get(PartyTexts.QuestEnded), selectOk = onRead });

    /// <summary>For a player who has been told already.</summary>
    public static void GoToDungeons()
    {
        Caches.Quest.UpdateQuestSelect(QuestFromType.MainMenu);
        Hub.GoTo(SceneType.Quest);
    }
}
