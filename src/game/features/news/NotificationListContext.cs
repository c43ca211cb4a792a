namespace Quillmoor.Screens;

/// <summary>The news as a screen of their own, from the cache that the home has filled.</summary>
public sealed partial class NotificationListContext(Component host) : NewsTabsContext(host, Hub.Connecting)
{
    const int ScreenInReports = 1;

    public Action? SelectBack;

    /// <summary>Where that leads, so the button shows it: the player may have come from elsewhere.</summary>
    [PropertyName] public partial bool LeadsHome { get; set; }

    protected override void ChooseTab(NotificationType tab)
    {
        if (tab != NotificationType.Notifications) AnalyticsEvents.SelectGameNews();
        ShowTab(tab, 1);
    }

    protected override void Read(NewsListContentContext row)
    {
        AnalyticsEvents.SelectNewsContent(ScreenInReports, row.Id, row.IsNew, contentType: row.HasImage ? 0 : 1);
        Hub.OpenNewsContentDialog(row, _ => MarkTabs());
    }

    [EventMethod("SelectBack")] void OnSelectBack() => Do(SelectBack);
}
