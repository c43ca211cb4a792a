using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The pages of advice that the settings tie to the clear of a quest. Each version shows once on a device.</summary>
public static class QuestTips
{
    public static void TryShowQuestTips(int questId)
    {
        ShowOnce("quest_clear_tutorial_version_info", $"quest_clear_tutorial_assets_id{questId}_v", $"QuestTutorial-{questId}");

        // Auto-play uses up a quest's tip unseen, but this one is too important: it waits for a win that the player watches.
        if (!AutoPlayController.IsPlaying) ShowOnce("password_tips_version_info", "password_tips_assets_v", "PasswordTips");

        void ShowOnce(string versionsKey, string pagesKey, string seenKey)
        {
            if (!TipVersions.GetCurrentById(versionsKey).TryGetValue(questId, out int version)) return;
            string pages = Master.GetOperationConfigString($"{pagesKey}{version}");
            if (pages == "" || Preferences.GetInt(seenKey, int.MinValue) >= version) return;

            if (!AutoPlayController.IsPlaying) Hub.OpenTutorialDialog(pages.Split(','));
            Preferences.SetInt(seenKey, version);
            Preferences.Save();
        }
    }
}
