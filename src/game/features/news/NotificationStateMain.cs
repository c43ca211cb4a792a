using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Lists a tab, page by page. The news come from the cache that the home has filled, the messages from the server.</summary>
sealed class NotificationStateMain(NotificationStateManager owner) : StateBase<NotificationStateManager>(owner)
{
    const int ScreenInReports = 1;

    readonly NotificationListContext page = new();

    protected override void OnEnter(object? argument)
    {
        var back = Owner.FromSceneType == SceneType.PvPMainMenu ? SceneType.PvPMainMenu : SceneType.MainMenu;
        page.OnSelectBack = () => Hub.GoTo(back);
        page.OnSelectTab = ChooseTab;
        page.OnSelectPage = number => ShowTab(page.NotificationType, number);
        ShowTab(NotificationType.NewsUpdate, 1);
        Show(page);
    }

    void ChooseTab(NotificationType tab)
    {
        if (tab != NotificationType.Notifications) AnalyticsEvents.SelectGameNews();
        ShowTab(tab, 1);
    }

    void ShowTab(NotificationType tab, int number)
    {
        page.Rows.Clear();
        (page.NotificationType, page.IsEmpty) = (tab, false);
        if (tab == NotificationType.NewsUpdate)
            Fill(News.GetNewsContentsOfUpdate(number).Select(RowOf), number, News.GetMaxPageNumOfUpdate());
        else if (tab == NotificationType.NewsNotice)
            Fill(News.GetNewsContentsOfNotice(number).Select(RowOf), number, News.GetMaxPageNumOfNotice());
        else
            Run(FetchMessages(number));
    }

    IEnumerator FetchMessages(int number)
    {
        var messages = new UserNotificationListApi { Request = { pageNum = number } };
        yield return messages.SendConnecting(answer => Fill(
            answer.userNotifications.Select(each => new NotificationListContentContext(each)), answer.currentPageNum, answer.maxPageNum));
        if (!messages.Succeeded) page.SetPage(1, 1);
    }

    void Fill(IEnumerable<Context> rows, int number, int last)
    {
        page.SetPage(number, last);
        page.Rows.AddRange(rows);
        page.IsEmpty = page.Rows.Count == 0;
    }

    static NewsListContentContext RowOf(NewsContentModel news) => NewsListContentContext.Of(news, Read);

    static void Read(NewsListContentContext row)
    {
        AnalyticsEvents.SelectNewsContent(ScreenInReports, row.Id, row.IsNew, contentType: row.HasImage ? 0 : 1);
        Hub.OpenNewsContentDialog(row);
    }
}
