using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

public enum NotificationType { NewsUpdate, NewsNotice, Notifications }

public sealed class UINotificationTypeConditionConverter : EnumConditionConverter<NotificationType>;

/// <summary>One page of the updates, of the notices, or of the player's own messages. Only the messages are fetched.</summary>
public abstract partial class NewsTabsContext : PagedContext
{
    readonly Component host;
    readonly ConnectingContext indicator;

    /// <param name="host">Runs the fetches.</param>
    /// <param name="indicator">The one that lies over this view.</param>
    protected NewsTabsContext(Component host, ConnectingContext indicator)
    {
        this.host = host;
        this.indicator = indicator;
        SelectPage = number => ShowTab(NotificationType, number);
        ShowTab(NotificationType.NewsUpdate, 1);
    }

    [PropertyName] public partial NotificationType NotificationType { get; set; }
    [PropertyName] public partial Collection<Context> Rows { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    // The home says only that something is unread, not on which tab.
    [PropertyName] public partial bool HasUnreadUpdates { get; set; }
    [PropertyName] public partial bool HasUnreadNotices { get; set; }

    /// <summary>Shows the same page from what the cache holds now. Whoever reads the news stays where they are.</summary>
    public void Refresh()
    {
        MarkTabs();
        if (IsBusy) return; // Messages are on their way, and the answers to two requests would stand below each other.
        if (NotificationType == NotificationType.Notifications) host.StartCoroutine(RenewMessages());
        else ShowNews(PageNum, Rows.Renew);
    }

    protected abstract void ChooseTab(NotificationType tab);

    protected abstract void Read(NewsListContentContext row);

    protected void ShowTab(NotificationType tab, int number)
    {
        Rows.Clear();
        NotificationType = tab;
        IsEmpty = false;
        MarkTabs();
        if (tab == NotificationType.Notifications) host.StartCoroutine(FetchMessages(number));
        else ShowNews(number, Rows.AddRange);
    }

    /// <summary>To be called again when an article has been read.</summary>
    protected void MarkTabs()
    {
        HasUnreadUpdates = News.HasUnreadUpdates;
        HasUnreadNotices = News.HasUnreadNotices;
    }

    [EventMethod] protected void SelectNewsUpdate() => Do(ChooseTab, NotificationType.NewsUpdate);

    [EventMethod] protected void SelectNewsNotice() => Do(ChooseTab, NotificationType.NewsNotice);

    [EventMethod] protected void SelectNotifications() => Do(ChooseTab, NotificationType.Notifications);

    void ShowNews(int number, Action<IEnumerable<Context>> fill)
    {
        if (NotificationType == NotificationType.NewsUpdate)
            Fill(News.GetNewsContentsOfUpdate(number).Select(RowOf), number, News.GetMaxPageNumOfUpdate(), fill);
        else
            Fill(News.GetNewsContentsOfNotice(number).Select(RowOf), number, News.GetMaxPageNumOfNotice(), fill);
    }

    IEnumerator FetchMessages(int number)
    {
        var messages = new UserNotificationListApi { Request = { pageNum = number } };
        IsBusy = true;
        using (new ConnectingScope(indicator)) yield return messages.SendRequest(cleanUp: () => IsBusy = false);

        if (messages.Succeeded) ShowMessages(messages.Answer, Rows.AddRange);
        else SetPage(1, 1);
    }

    IEnumerator RenewMessages()
    {
        int number = PageNum;
        var messages = new UserNotificationListApi { Request = { pageNum = number }, IsSilent = true };
        yield return messages.SendRequest();
        bool isStillThere = !IsBusy && NotificationType == NotificationType.Notifications && PageNum == number;
        if (messages.Succeeded && isStillThere) ShowMessages(messages.Answer, Rows.Renew);
    }

    void ShowMessages(UserNotificationListResponse page, Action<IEnumerable<Context>> fill) => Fill(
        page.userNotifications.Select(each => new NotificationListContentContext(each)), page.currentPageNum, page.maxPageNum, fill);

    void Fill(IEnumerable<Context> rows, int number, int last, Action<IEnumerable<Context>> fill)
    {
        SetPage(Math.Min(number, last), last);
        fill(rows);
        IsEmpty = Rows.Count == 0;
    }

    NewsListContentContext RowOf(NewsContentModel news) => NewsListContentContext.Of(news, Read);
}
