namespace Quillmoor.Api;

/// <summary>The two lists of news, in pages with the newest first, and which of them the player has yet to read.</summary>
public sealed class NewsDataCache
{
    public const int COUNT_PER_PAGE = 10;

    readonly List<NewsContentOfUpdateModel> updates = [];
    readonly List<NewsContentOfNoticeModel> notices = [];
    readonly List<UserNewsContentModel> readMarks = [];
    bool hasNewNews;

    public void UpdateNewsContentsOfUpdate(NewsContentOfUpdateModel[] published) => Follow(updates, published);
    public void UpdateNewsContentsOfNotice(NewsContentOfNoticeModel[] published) => Follow(notices, published);
    public void UpdateUserNewsContents(UserNewsContentModel[] received) => readMarks.MergeAll(received, mark => mark.id);

    public NewsContentOfUpdateModel? GetNewsContentOfUpdate(string id) => updates.Find(news => news.id == id);
    [UnusedByGame] public NewsContentOfNoticeModel? GetNewsContentOfNotice(string id) => notices.Find(news => news.id == id);
    [UnusedByGame]
    public NewsContentModel? GetNewsContent(string id) => (NewsContentModel?)GetNewsContentOfUpdate(id) ?? GetNewsContentOfNotice(id);
    [UnusedByGame] public UserNewsContentModel? GetUserNewsContent(int id) => readMarks.Find(mark => mark.id == id);
    public UserNewsContentModel? GetUserNewsContentByNewsContentId(string id) => readMarks.Find(mark => mark.newsContentId == id);

    public int GetMaxPageNumOfUpdate() => PageCount(updates.Count);
    public int GetMaxPageNumOfNotice() => PageCount(notices.Count);
    public NewsContentOfUpdateModel[] GetNewsContentsOfUpdate(int pageNum) => Page(updates, pageNum);
    public NewsContentOfNoticeModel[] GetNewsContentsOfNotice(int pageNum) => Page(notices, pageNum);

    /// <summary>The unread news of both lists. News without a mark counts as read, or it could never be marked.</summary>
    public NewsContentModel[] GetNewNewsContents() =>
        [.. NewestFirst(updates.Concat<NewsContentModel>(notices).Where(IsUnread))];

    public bool HasNewNewsContentStrictly() => HasUnreadUpdates || HasUnreadNotices;

    public bool HasUnreadUpdates => updates.Exists(IsUnread);
    public bool HasUnreadNotices => notices.Exists(IsUnread);

    /// <summary>What the server said at the end of the last quest; the lists themselves may be older.</summary>
    public bool HasNewNewsContentWithFlag() => hasNewNews;

    public void UpdateHasNewNewsContentFlag(bool hasNew) => hasNewNews = hasNew;

    bool IsUnread(NewsContentModel news) => GetUserNewsContentByNewsContentId(news.id) is { isNew: true };

    static void Follow<T>(List<T> held, T[] published) where T : NewsContentModel, IUpdatable<T>
    {
        held.RemoveAll(news => !Array.Exists(published, other => other.id == news.id));
        held.MergeAll(published, news => news.id);
    }

    static int PageCount(int newsCount) => Math.Max(newsCount - 1, 0) / COUNT_PER_PAGE + 1;

    static T[] Page<T>(List<T> news, int pageNum) where T : NewsContentModel
    {
        int pagesBefore = Math.Clamp(pageNum, 1, PageCount(news.Count)) - 1;
        return [.. NewestFirst(news).Skip(pagesBefore * COUNT_PER_PAGE).Take(COUNT_PER_PAGE)];
    }

    static IEnumerable<T> NewestFirst<T>(IEnumerable<T> news) where T : NewsContentModel =>
        news.OrderByDescending(each => WireTime.Parse(each.publishAt)).ThenByDescending(each => each.displayPriority);
}
