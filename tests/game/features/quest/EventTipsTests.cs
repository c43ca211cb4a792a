namespace Quillmoor.Tests;

public sealed class EventTipsTests : HubTest
{
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public void The_current_version_is_offered_once(int seen, int windows)
    {
        Preferences.SetInt("QuestEventTutorial", seen);
        Caches.Master.SetOperationConfigs(
        [
            new() { key = "quest_event_tutorial_version_info", value = "2,2029-01-01 00:00:00,3,2031-01-01 00:00:00" },
            new() { key = "quest_event_tutorial_assets_v2", value = "Quest" },
        ]);

        Hub.OpenTutorialDialog(TipPages.Events.TakeCurrent());
        Hub.OpenTutorialDialog(TipPages.Events.TakeCurrent());

        Assert.Equal(windows, Hub.OverContentParent.Children.Count);
    }
}
