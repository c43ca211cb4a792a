namespace Quillmoor.Server;

/// <summary>What there is to read: news, the player's own messages, the help and the story.</summary>
sealed class ReadingEndpoints(Player player)
{
    const int MessagesOnAPage = 10;

    HomeTables Tables => player.Content.Home;

    [Get("/userNotification/newsContentList")]
    public UserNotificationNewsContentListResponse News() => player.News.Into(new UserNotificationNewsContentListResponse());

    [Post("/userNotification/readNewsContents")]
    public UserNotificationReadNewsContentResponse MarkRead(UserNotificationReadNewsContentRequest request)
    {
        player.News.MarkRead(request.newsContentIds);
        return new() { userNewsContents = player.News.Marks() };
    }

    [Get("/contentful/infoByNewsContentId")]
    public GetContentfulResponse Article(GetContentfulRequest request) =>
        new() { contentful = new PrizeArticle(player).Find(request.newsContentId) ?? player.News.Article(request.newsContentId) };

    [Get("/userNotification/list")]
    public UserNotificationListResponse Messages(UserNotificationListRequest request)
    {
        var page = player.Notifications.Reverse().Page(request.pageNum, MessagesOnAPage);
        return new() { userNotifications = page.Rows, currentPageNum = page.Number, maxPageNum = page.Last };
    }

    /// <summary>Clients show the highest priority first.</summary>
    [Get("/help/getMasterData")]
    public GetHelpResponse Help() => new()
    {
        helpCategories =
        [
            .. Tables.HelpChapters.Select((chapter, index) => new HelpCategoryModel
            {
                id = chapter.id,
                priority = Tables.HelpChapters.Table.Count - index,
                categoryText = player.Reads(chapter.titleJP, chapter.titleEN),
            }),
        ],
        helpTitles =
        [
            .. Tables.HelpPages.Select((page, index) => new HelpTitleModel
            {
                id = index + 1,
                categoryId = page.categoryId,
                priority = Tables.HelpPages.Count - index,
                title = player.Reads(page.titleJP, page.titleEN),
                description = player.Reads(page.textJP, page.textEN),
            }),
        ],
    };

    [Get("/tutorial/story")]
    public TutorialStoryResponse Story(TutorialStoryRequest request) =>
        new() { stories = [.. Tables.Stories.Where(page => page.groupId == request.groupId)] };
}
