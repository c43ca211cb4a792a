namespace Quillmoor.Screens;

/// <summary>The pages that explain event dungeons. Each version of them is offered once.</summary>
static class EventTips
{
    public const string SeenKey = "QuestEventTutorial";

    public static void TryShowFirstPlayTips()
    {
        int version = TipVersions.GetCurrent("quest_event_tutorial_version_info");
        if (Preferences.GetInt(SeenKey) >= version) return;

        string pages = Caches.Master.GetOperationConfigString($"quest_event_tutorial_assets_v{version}");
        if (pages != "") Hub.OpenTutorialDialog(pages.Split(','));
        Preferences.SaveInt(SeenKey, version);
    }
}
