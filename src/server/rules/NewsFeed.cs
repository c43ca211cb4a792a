namespace Quillmoor.Server;

/// <summary>The news in a player's language with their read marks, and the messages to them alone.</summary>
sealed class NewsFeed(Player player)
{
    const int PictureWidth = 1280;
    const int PictureHeight = 720;
    const int MessagesKept = 200;

    IEnumerable<NewsItem> Published =>
        player.Content.Home.News.Where(item => Period.Of(item.publishAt, item.withdrawAt).HasBegunAndNotEnded(player.Now));

    public bool HasUnread => Published.Any(IsUnread);

    public TAnswer Into<TAnswer>(TAnswer answer) where TAnswer : NewsResponse
    {
        // To a newcomer everything is new, and nothing of it will be news tomorrow.
        if (player.IsFirstDay)
            foreach (var item in Published) MarkRead(item);

        answer.newsContentsOfUpdate = Updates();
        answer.newsContentsOfNotice = Notices();
        answer.userNewsContents = Marks();
        return answer;
    }

    NewsContentOfUpdateModel[] Updates() =>
    [
        .. Published.Where(item => item.picture != "").Select(item => Fill(item, "update", new NewsContentOfUpdateModel
        {
            imageUrl = PictureOf(item),
            imageWidth = PictureWidth,
            imageHeight = PictureHeight,
        })),
    ];

    NewsContentOfNoticeModel[] Notices() =>
        [.. Published.Where(item => item.picture == "").Select(item => Fill(item, "notice", new NewsContentOfNoticeModel()))];

    public UserNewsContentModel[] Marks() =>
    [
        .. Published.Select(item =>
            new UserNewsContentModel { id = item.id, userId = (int)player.Id, newsContentId = item.newsContentId, isNew = IsUnread(item) }),
    ];

    public void MarkRead(IEnumerable<string> newsContentIds)
    {
        foreach (var item in Published.IntersectBy(newsContentIds, item => item.newsContentId)) MarkRead(item);
    }

    public ContentfulModel Article(string newsContentId)
    {
        var item = Published.FirstOrDefault(item => item.newsContentId == newsContentId) ?? throw Refusal.Invalid("There is no such news.");
        return new ContentfulModel
        {
            id = item.id,
            newsContentId = item.newsContentId,
            title = player.Reads(item.titleJP, item.titleEN),
            body = BodyOf(item),
            imageUrl = PictureOf(item),
            imageWidth = PictureWidth,
            imageHeight = PictureHeight,
        };
    }

    public void Notify(Bilingual message)
    {
        player.Notifications.Add(new UserNotificationModel
        {
            id = (ulong)player.Notifications.NewId(),
            userId = (int)player.Id,
            title = message.English,
            titleJP = message.Japanese,
            titleEN = message.English,
            createdAt = WireTime.Format(player.Now),
            updatedAt = WireTime.Format(player.Now),
        });
        foreach (var old in player.Notifications.SkipLast(MessagesKept)) player.Notifications.Remove(old);
    }

    bool IsUnread(NewsItem item) => !player.IsFirstDay && player.ReadNews.Find(item.id) is null;

    void MarkRead(NewsItem item) => player.ReadNews.FindOrAdd(item.id, () => new ReadMark { newsId = item.id });

    string BodyOf(NewsItem item) => player.World.FillAddresses(player.Reads(item.bodyJP, item.bodyEN));

    string PictureOf(NewsItem item) => item.picture == "" ? "" : player.World.StoreAddress + item.picture;

    TRow Fill<TRow>(NewsItem item, string contentType, TRow row) where TRow : NewsContentModel
    {
        row.id = item.newsContentId;
        row.contentType = contentType;
        row.displayPriority = item.displayPriority;
        row.showInPrd = true;
        row.title = player.Reads(item.titleJP, item.titleEN);
        row.body = BodyOf(item);
        row.publishAt = item.publishAt != "" ? item.publishAt : WireTime.Format(player.Profile.joinedAt);
        row.createdAt = row.publishAt;
        row.updatedAt = row.publishAt;
        return row;
    }
}
