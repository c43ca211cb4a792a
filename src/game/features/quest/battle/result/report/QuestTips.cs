namespace Quillmoor.Screens;

/// <summary>The pages of advice that the settings tie to the clear of a quest. They come on the way back, and cover no part of the victory.</summary>
public static class QuestTips
{
    /// <summary>Ends when the last has been read; at once if none is due.</summary>
    public static IEnumerator TryShowQuestTips(int questId)
    {
        var tips = new TipPages(
            "quest_clear_tutorial_version_info", $"quest_clear_tutorial_assets_id{questId}_v", $"QuestTutorial-{questId}");
        string[] pages = tips.TakeUnseen(questId);

        // Auto-play uses up a quest's tip unseen. The password's is too important: it waits for a win that the player watches.
        if (AutoPlayController.IsPlaying) yield break;
        if (Hub.OpenTutorialDialog(pages) is { } tip) yield return tip;
        if (Hub.OpenTutorialDialog(TipPages.Password.TakeUnseen(questId)) is { } warning) yield return warning;
    }
}
