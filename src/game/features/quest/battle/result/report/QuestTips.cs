namespace Quillmoor.Screens;

/// <summary>The pages of advice that the settings tie to the clear of a quest.</summary>
public static class QuestTips
{
    public static void TryShowQuestTips(int questId)
    {
        var tips = new TipPages(
            "quest_clear_tutorial_version_info", $"quest_clear_tutorial_assets_id{questId}_v", $"QuestTutorial-{questId}");
        string[] pages = tips.TakeUnseen(questId);

        // Auto-play uses up a quest's tip unseen. The password's is too important: it waits for a win that the player watches.
        if (AutoPlayController.IsPlaying) return;
        Hub.OpenTutorialDialog(pages);
        Hub.OpenTutorialDialog(TipPages.Password.TakeUnseen(questId));
    }
}
