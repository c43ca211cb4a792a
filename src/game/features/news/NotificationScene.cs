using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>All that there is to read. The news come from the cache that the home has filled, the messages from the server.</summary>
[Scene(SceneType.Notification)]
public sealed class NotificationScene : SceneBase
{
    const int ScreenInReports = 1;

    readonly NotificationListContext page = new();

    public override IEnumerator OnSceneEnter(object? argument)
    {
        var back = FromScene(argument) == SceneType.PvPMainMenu ? SceneType.PvPMainMenu : SceneType.MainMenu;
        page.OnSelectBack = () => Hub.GoTo(back);
        page.OnSelectTab = ChooseTab;
        page.OnSelectPage = number => Show(page.NotificationType, number);
        Show(NotificationType.NewsUpdate, 1);

        Object.OpenWindow(page);
        Hub.Header.ShowTitle(Texts.Get("NOTIFICATION_TITLE"), "notification");
        Hub.CloseMenu();
        yield return Hub.FadeController.FadeIn();
    }

    void ChooseTab(NotificationType tab)
    {
        if (tab != NotificationType.Notifications) AnalyticsEvents.SelectGameNews();
        Show(tab, 1);
    }

    void Show(NotificationType tab, int number)
    {
        page.Rows.Clear();
        (page.NotificationType, page.IsEmpty) = (tab, false);
        if (tab == NotificationType.NewsUpdate)
            Fill(News.GetNewsContentsOfUpdate(number).Select(RowOf), number, News.GetMaxPageNumOfUpdate());
        else if (tab == NotificationType.NewsNotice)
            Fill(News.GetNewsContentsOfNotice(number).Select(RowOf), number, News.GetMaxPageNumOfNotice());
        else
            StartCoroutine(FetchMessages(number));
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
        AnalyticsEvents.SelectNewsContent(ScreenInReports, row.Id, row.IsNew, contentType: row.ImageUrl == "" ? 1 : 0);
        Hub.OpenNewsContentDialog(row);
    }
}
